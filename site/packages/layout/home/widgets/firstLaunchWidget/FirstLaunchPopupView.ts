/*
 * Gives the base carousel popup its type and template, and closes it on a tap on the "got it"
 * button.
 */
import { BaseCarouselPopupView } from 'site/core/views/BaseCarouselPopupView';
import FirstLaunchPopupTmpl from './FirstLaunchPopupTmpl.html';

export class FirstLaunchPopupView extends BaseCarouselPopupView {
  override get popupType() {
    return 'how-to-play';
  }

  override events() {
    return { 'click [data-qz-selector=gotIt]': this.closePopup };
  }

  override getTemplate() {
    return FirstLaunchPopupTmpl;
  }
}
