/*
 * Takes one count from the player and hands it back to whoever opened the popup. A change of the
 * ticked count enables the confirm button, and confirming passes the count to `closeCallback`.
 */
import type { Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { countTap } from 'site/game/common/utils/countTap';
import SpotsPickerPopupTmpl from '../templates/SpotsPickerPopupTmpl.html';

/** Asks how many numbers the quick pick draws. Opened with the counts as `values`, and the `game`. */
export class SpotsPickerPopupView extends BasePopupView {
  declare options: { closeCallback(count: number): void } & Fields;

  override get popupType() {
    return 'plain-white';
  }

  override events() {
    return {
      'change [name=numberOfSpots]': () => this.enableButton(this.$('[data-qz-selector=confirm]')),
      'click [data-qz-selector=confirm]': this.confirm,
    };
  }

  override getTemplate() {
    return SpotsPickerPopupTmpl;
  }

  confirm() {
    // The count is read while the popup is still open; `closeCallback` comes last, after the popup
    // was told to close.
    const count = Number(this.$('[name=numberOfSpots]:checked').val());
    countTap(this.templateParams.game, 'quickpick spots number', 'confirm');
    this.close(undefined, false);
    this.options.closeCallback(count);
  }
}
