/*
 * Lists the values of a `Choice` in a popup and passes the tapped one to its `choose`. The choice
 * does the storing; `afterChoice` lets the opener react.
 */
import type { DomEvent, Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import type { Choice } from 'site/game/common/WagerOption';
import ChoicePopupTmpl from '../templates/ChoicePopupTmpl.html';

/** All values of a choice; a tap chooses one and closes the popup. */
export class ChoicePopupView extends BasePopupView {
  declare options: { choice: Choice; afterChoice(): void } & Fields;

  override get popupType() {
    return 'choice';
  }

  override events() {
    return { 'click [data-index]': this.choose };
  }

  override getTemplate() {
    return ChoicePopupTmpl;
  }

  choose({ currentTarget }: DomEvent) {
    const { choice, afterChoice } = this.options;
    // The index is the position in `choice.values`; one that fits no value gives undefined.
    const value = choice.values[Number(currentTarget.dataset.index)]?.value;
    // The popup closes whatever was tapped, but an unknown value changes nothing. `afterChoice`
    // comes last, so the opener finds the new value in place.
    this.close(undefined, false);
    if (value === undefined) return;
    choice.choose(value);
    afterChoice();
  }
}
