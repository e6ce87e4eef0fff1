import type { Fields } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { Session } from 'site/core/utils/session/Session';
import { RevealManager } from '../managers/RevealManager';
import GameOverPopupTmpl from '../templates/GameOverPopupTmpl.html';
import { GuestPopupView } from './GuestPopupView';

/** A voucher's money is used up, or, opened as "#noFundPopup", doesn't do for what the player wants to buy. */
export class GameOverPopupView extends GuestPopupView {
  override initialize() {
    RevealManager.resetManager();
  }

  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    const hasNoFunds = this.options.createElPopupSelector === '#noFundPopup';
    return (data: Fields = {}) => GameOverPopupTmpl({ ...data, hasNoFunds, choices: this.choices });
  }

  protected leaveVoucher() {
    NavigationUtils.redirect('#');
    return Session.logout();
  }
}
