/*
 * Shows the histories as tabs, each with a filter bar above an endless list. handlePageChange
 * takes the tab from the route, and renderItems builds the two parts for the active tab and keeps
 * them in partsOfTab until the next call removes them. The filter reports its choice through
 * onChange, which makes the list load from the tab.
 */
import type { Elements } from 'site/core/framework';
import TabsPageTmpl from 'site/core/templates/TabsPageTmpl.html';
import { pageVisit } from 'site/core/views/pageVisit';
import { TabsView } from 'site/core/views/TabsView';
import { EndlessList } from 'site/core/widgets/EndlessList';
import type { HistoryFilters } from 'site/externalServices/qz/services/v1/TransactionsServiceManager';
import { texts } from 'site/nls/i18n';
import { refreshBalance } from 'site/packages/player/tillvane/utils/afterCashier';
import { MyTransactionFilterWidget } from '../filter/MyTransactionFilterWidget';
import { chosenSpan } from '../filter/MyTransactionsFilterManager';
import { GameHistoryTab } from '../tabs/GameHistoryTab';
import type { HistoryItem, HistoryTab } from '../tabs/HistoryTab';
import { OrderHistoryTab } from '../tabs/OrderHistoryTab';
import { RewardsClubTab } from '../tabs/RewardsClubTab';
import { TransactionHistoryTab } from '../tabs/TransactionHistoryTab';
import NothingTmpl from '../templates/NothingTmpl.html';
import { HISTORY } from '../utils/HistoryUtils';
import './history.css';

const FIRST_TAB = 'transactions';

/** The player's four histories. */
export class MyTransactionsView extends TabsView {
  declare activeTab: HistoryTab;
  declare private tabInRoute: string;
  /**
   * Kept so that the next renderItems can remove them.
   */
  declare private partsOfTab: { remove(): unknown }[] | undefined;

  override get viewName() {
    return 'myAccount';
  }

  override get className() {
    return 'history';
  }

  override screenTabs() {
    return [TransactionHistoryTab(), OrderHistoryTab(), GameHistoryTab(), RewardsClubTab()];
  }

  override async handlePageChange(tab = FIRST_TAB) {
    // Set before the page is drawn, since renderItems compares the active tab with it. A route
    // without a tab counts as the first one.
    this.tabInRoute = tab;
    // Not awaited, so the tabs don't wait for the balance.
    void refreshBalance();
    await super.handlePageChange(tab);
  }

  override updateTitle() {
    document.title = texts.pageTitles[HISTORY];
  }

  override render() {
    return this.renderPanels({ backUrl: '#myAccount' })
      .renderTemplate(TabsPageTmpl, { title: texts.myTransactions.title })
      .renderTabs();
  }

  override renderItems(content: Elements) {
    const tab = this.activeTab;
    // So that the phone's own way back from a row's details finds the tab again.
    if (tab.id !== this.tabInRoute) pageVisit.keepAt(`${HISTORY}/${tab.id}`);
    // Remembered so that drawing the same tab again doesn't write the address anew.
    this.tabInRoute = tab.id;

    // The parts of the tab before go first, before their elements are replaced by the two new
    // ones; on the first call there are none.
    for (const part of this.partsOfTab ?? []) part.remove();
    const [bar, el] = content.addClass('stack').html('<div></div><div></div>').children().get();
    const list = new EndlessList<HistoryItem>({
      el,
      drawItem: ({ markup }: HistoryItem) => markup,
      dateOf: ({ date }: HistoryItem) => date,
      empty: NothingTmpl({ text: texts.myTransactions.noHistoryResult }),
    });
    // The constant holds on to the tab that the filter was made for, even if another becomes
    // active. The span of days is read anew on each load, so a changed choice takes effect.
    const onChange = (searchItems: HistoryFilters) =>
      list.show(() => tab.getHistoryData({ ...chosenSpan(), searchItems }, this));
    // The list is added before the filter, whose changes it has to show.
    this.partsOfTab = [
      this.addPart(list),
      this.addPart(new MyTransactionFilterWidget({ el: bar, tab, onChange })).render(),
    ];
  }
}
