/*
 * Fills the small-balance template with the opener's data and the inherited choices; unlike its
 * big-balance sibling, it passes no game logos.
 */
import type { Fields } from 'site/core/framework';
import AnonymousSmallBalancePopupTmpl from '../templates/AnonymousSmallBalancePopupTmpl.html';
import { AnonymousBasePopupView } from './AnonymousBasePopupView';

export class AnonymousSmallBalancePopup extends AnonymousBasePopupView {
  override getTemplate() {
    return (data: Fields) => AnonymousSmallBalancePopupTmpl({ ...data, choices: this.choices });
  }
}
