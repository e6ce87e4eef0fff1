import type { BaseView } from 'site/core/views/BaseView';
import type { ScreenTab } from 'site/core/views/TabsView';
import { inPages, type ListPage } from 'site/core/widgets/EndlessList';
import type { HistoryFilters } from 'site/externalServices/qz/services/v1/TransactionsServiceManager';
import { inChosenOrder } from '../filter/MyTransactionsFilterManager';
import HistoryRowTmpl from '../templates/HistoryRowTmpl.html';

const PER_PAGE = 20;

interface HistoryQuery {
  from: Date;
  to: Date;
  searchItems: HistoryFilters;
}

export interface HistoryItem {
  /** Orders the list, and heads its days. */
  date: number;
  markup: string;
}

export interface HistoryTab extends ScreenTab {
  /** What its list can be narrowed to, besides the days. */
  types?: { name: string }[];
  hasGames?: boolean;
  getHistoryData(query: HistoryQuery, screen: BaseView): Promise<ListPage<HistoryItem>>;
}

/** All plain text. */
interface Row {
  title: string;
  badge?: string | false;
  notes: string[];
  amounts: string[];
  look: 'amount-debit' | 'amount-credit' | 'amount-cancel';
  /** Of its details. */
  address?: string;
}

export const historyItem = (date: number, row: Row): HistoryItem => ({ date, markup: HistoryRowTmpl(row) });

/** An odd record without a date has no place among the days. */
const listed = (items: HistoryItem[]) => inChosenOrder(items.filter(({ date }) => date));

/** For a history that comes whole. */
export const pagedHere = (items: HistoryItem[]) => inPages(listed(items), PER_PAGE);

/** For one that comes page by page, counted from 1: the chosen order holds within each. */
export async function pagedByPlatform(
  read: (page: number) => Promise<{ items: HistoryItem[]; nextPageUrl?: string }>,
  page = 1,
): Promise<ListPage<HistoryItem>> {
  const { items, nextPageUrl } = await read(page);
  return { items: listed(items), next: nextPageUrl ? () => pagedByPlatform(read, page + 1) : undefined };
}
