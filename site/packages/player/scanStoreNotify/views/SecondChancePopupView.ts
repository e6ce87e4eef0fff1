import type { EventCallback } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import SecondChancePopupTmpl from '../templates/SecondChancePopupTmpl.html';

/** Offers the second chance before a ticket is deleted. Its buttons close it and call `onEnter` and `onDelete`. */
export class SecondChancePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return SecondChancePopupTmpl;
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz-selector=playForSecondChance]': () => this.answer(this.options.onEnter),
      'click [data-qz-selector=deleteTicket]': () => this.answer(this.options.onDelete),
    };
  }

  private answer(chosen: () => unknown) {
    this.close();
    chosen();
  }
}
