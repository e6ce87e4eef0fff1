/*
 * Lists the player's balance and winnings, each with a title and a note. The amounts come in cents
 * from the session's player data, which may be missing, and the page change is handed to
 * showAmounts.
 */
import { currencyCentsToDollarsFormatted, inDollars } from 'site/core/utils/common/money';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import WalletBalanceTmpl from '../templates/WalletBalanceTmpl.html';
import { showAmounts } from '../utils/showAmounts';

export class WalletBalanceView extends BaseView {
  override handlePageChange() {
    return showAmounts(this);
  }

  override render() {
    const { balance, winningAmount } = Session.playerData ?? {};
    const items = [
      { title: texts.balance, amount: shown(balance), note: texts.wallet.balanceNote },
      { title: texts.cashout, amount: shown(winningAmount), note: texts.wallet.cashoutNote },
    ];
    return this.renderPanels({ showNav: true, showShoppingCart: true }).renderTemplate(WalletBalanceTmpl, { items });
  }
}

/**
 * Whoever is not signed in sees zero, whatever data the session holds. For a signed-in player the
 * cents can still be undefined, and the formatter gets them as they are.
 */
const shown = (cents?: number) =>
  Session.isAuthenticated() ? `${texts.currencySymbol} ${currencyCentsToDollarsFormatted(cents)}` : inDollars(0);
