import { BaseCarouselPopupView } from 'site/core/views/BaseCarouselPopupView';
import HowToPlayCarouselPopupTmpl from '../templates/HowToPlayCarouselPopupTmpl.html';

/** The steps of a game, one at a time. */
export class HowToPlayCarouselPopup extends BaseCarouselPopupView {
  override get popupType() {
    return 'how-to-play';
  }

  override getTemplate() {
    return HowToPlayCarouselPopupTmpl;
  }
}
