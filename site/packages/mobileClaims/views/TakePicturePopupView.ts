/*
 * Each button carries its answer in `data-qz-selector`; a click closes the popup and hands that
 * string to the `actionCallback` option.
 */
import type { DomEvent } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import TakePicturePopupTmpl from '../templates/TakePicturePopupTmpl.html';

/** Asks where a photo comes from, and tells its `actionCallback`. */
export class TakePicturePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click .button': this.choose };
  }

  override getTemplate() {
    return TakePicturePopupTmpl;
  }

  private choose({ currentTarget }: DomEvent) {
    // Closed before the callback runs, so this call can't close what the callback opens.
    this.close();
    this.options.actionCallback(currentTarget.dataset.qzSelector);
  }
}
