/*
 * Draws the popup for a returning guest's larger balance, adding the unfiltered game logos and the
 * inherited choices to the opener's data.
 */
import type { Fields } from 'site/core/framework';
import AnonymousBigBalancePopupTmpl from '../templates/AnonymousBigBalancePopupTmpl.html';
import { AnonymousBasePopupView } from './AnonymousBasePopupView';
import { gameLogos } from './gameLogos';

export class AnonymousBigBalancePopup extends AnonymousBasePopupView {
  override getTemplate() {
    return (data: Fields) => AnonymousBigBalancePopupTmpl({ ...data, games: gameLogos(), choices: this.choices });
  }
}
