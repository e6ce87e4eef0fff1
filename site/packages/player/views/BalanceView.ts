import { inDollars } from 'site/core/utils/common/money';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import BalanceTmpl from '../templates/BalanceTmpl.html';
import { requireAmounts } from '../utils/requireAmounts';

export class BalanceView extends BaseView {
  override async handlePageChange() {
    await requireAmounts();
    await this.changePage();
  }

  override render() {
    this.renderPanels({ title: texts.defaultTitle, showNav: true });
    return this.renderTemplate(BalanceTmpl, { balance: inDollars(Session.playerData?.balance) });
  }
}
