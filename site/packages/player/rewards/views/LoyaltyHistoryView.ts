/*
 * Lists a player's loyalty transactions, narrowed by a date range and a transaction type.
 * Rendering sets the starting filters, adds the filter bar and the list, and then loads. Each
 * later choice passes only what changed to the same load, which merges it into the shared filters
 * and has the list read again. The dates go to the service with the request, while the type is
 * applied to the reply.
 */
import type { DomEvent } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { EndlessList, inPages } from 'site/core/widgets/EndlessList';
import { FilterBar } from 'site/core/widgets/FilterBar';
import type { LoyaltyTransaction } from 'site/externalServices/qz/services/v2/LoyaltyServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import type { Days } from 'site/packages/player/myTransactions/filter/MyTransactionsFilterManager';
import { loyaltyItem } from 'site/packages/player/myTransactions/tabs/RewardsClubTab';
import { CustomDatePopupView } from 'site/packages/player/myTransactions/views/CustomDatePopupView';
import FilteredListTmpl from '../templates/FilteredListTmpl.html';
import LoyaltyHistoryFilterTmpl from '../templates/LoyaltyHistoryFilterTmpl.html';
import NoHistoryTmpl from '../templates/NoHistoryTmpl.html';
import { lastDays, listedTransactions, spanOf } from '../utils/loyaltyHistory';
import { RewardsPageView } from './RewardsPageView';
import 'site/packages/player/myTransactions/views/history.css';

const PER_PAGE = 10;

export class LoyaltyHistoryView extends RewardsPageView {
  declare private filters: { dateRange: string; days: Days; transactionType: string };
  declare private list: EndlessList<LoyaltyTransaction>;

  override events() {
    return { 'click [data-range]': this.chooseRange, 'change [name=transactionType]': this.chooseType };
  }

  override render() {
    // Set anew on each render, so a page that is drawn again starts from 30 days and all types.
    this.filters = { dateRange: 'last30Days', days: lastDays(30), transactionType: 'All' };
    this.drawPage(FilteredListTmpl, { title: texts.rewards.loyaltyHistory });
    const filters = { label: texts.filter, panel: this.compileTemplate(LoyaltyHistoryFilterTmpl) };
    this.addPart(new FilterBar({ el: this.$('[data-qz-selector=filters]')[0], filters })).render();
    this.list = this.addPart(
      new EndlessList<LoyaltyTransaction>({
        el: this.$('[data-qz-selector=list]')[0],
        drawItem: (transaction: LoyaltyTransaction) => loyaltyItem(transaction).markup,
        dateOf: ({ transactionDate }: LoyaltyTransaction) => transactionDate,
        empty: NoHistoryTmpl({ texts }),
      }),
    );
    // Has to come last: load marks the range pills in the drawn page and calls show on the list
    // made just above.
    this.load();
    return this;
  }

  private chooseRange({ currentTarget }: DomEvent) {
    const { range: dateRange, days } = currentTarget.dataset;
    // A pill that carries a number of days loads at once. Without one, the dates are asked for in
    // a popup, and neither the filters nor the pressed pill change until its callback delivers
    // them.
    if (days) return this.load({ dateRange, days: lastDays(Number(days)) });
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: CustomDatePopupView,
      days: this.filters.dateRange === dateRange ? this.filters.days : {},
      callBackDateRange: (chosen: Days) => this.load({ dateRange, days: chosen }),
    });
  }

  private chooseType({ currentTarget }: DomEvent) {
    this.load({ transactionType: (currentTarget as HTMLSelectElement).value });
  }

  private load(changes: Partial<LoyaltyHistoryView['filters']> = {}) {
    // Changes the shared filters in place: with only { transactionType }, the range and its days
    // stay as they were. The constants belong to this call, so the reading below keeps its own
    // choice even if another follows before the reply.
    const { dateRange, days, transactionType } = Object.assign(this.filters, changes);
    for (const pill of this.$('[data-range]').get())
      pill.setAttribute('aria-pressed', String(pill.dataset.range === dateRange));
    void this.list.show(async () => {
      const { model } = await services.getPlayerLoyaltyHistory(...spanOf(days));
      const transactions = model.map(({ attributes }) => attributes);
      return inPages(listedTransactions(transactions, transactionType), PER_PAGE);
    });
  }
}
