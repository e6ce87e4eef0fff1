/*
 * Shows the player's balance in dollars. `showAmounts` decides when `render` runs: with a known
 * balance before the new reading ends and again after it, otherwise only once the account has been
 * read.
 */
import { inDollars } from 'site/core/utils/common/money';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import BalanceTmpl from '../templates/BalanceTmpl.html';
import { showAmounts } from '../utils/showAmounts';

export class BalanceView extends BaseView {
  override handlePageChange() {
    return showAmounts(this);
  }

  override render() {
    this.renderPanels({ title: texts.defaultTitle, showNav: true });
    return this.renderTemplate(BalanceTmpl, { balance: inDollars(Session.playerData?.balance) });
  }
}
