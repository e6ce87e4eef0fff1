/*
 * Draws the home of the rewards pages, with the player's standing and the tiles that lead to the
 * other pages. The standing is read before the page changes, because render isn't asynchronous and
 * spreads it straight into the template.
 */
import { formatNumber } from 'site/core/utils/common/money';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { Loyalty } from 'site/externalServices/qz/services/v2/LoyaltyServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import RewardsHomeTmpl from '../templates/RewardsHomeTmpl.html';
import { RewardsPageView } from './RewardsPageView';

/** Each by the name that both its route and its text have, unless the text has its own. */
const TILES = [
  { page: 'loyaltyHistory', icon: 'history' },
  { page: 'webEntry', icon: 'scan' },
  { page: 'createVouchers', icon: 'plus' },
  { page: 'viewVouchers', icon: 'ticket' },
  { page: 'inviteFriend', icon: 'users', text: 'inviteAFriend' },
  { page: 'voucherValidation', icon: 'check-circle' },
];

export class RewardsHomeView extends RewardsPageView {
  declare private standing: Loyalty;

  override get failureUrl() {
    return '#myAccount';
  }

  /**
   * A player who isn't registered is stopped by the throw, before the standing is kept or the page
   * changed. The standing has to be set ahead of changePage, as render does no reading of its own.
   */
  override async handlePageChange() {
    const { model } = await services.getPoints();
    if (model.get('status') === 'NOT_REGISTERED') throw new ErrorForPlayer(texts.rewards.notRegisteredForRewards);
    this.standing = model.attributes;
    await this.changePage();
  }

  override render() {
    this.renderPanels({ showNav: true });
    return this.renderTemplate(RewardsHomeTmpl, { ...this.standing, tiles: TILES, formatNumber });
  }
}
