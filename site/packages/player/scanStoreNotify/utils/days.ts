/*
 * Sorts tickets, one item for each of their draws, into upcoming and past days for display.
 * Grouping keeps the order that inTheirDraws delivers, so the past days are turned round
 * afterwards while the items within a day stay as they were.
 */
import { dayjs } from 'site/core/utils/common/dayjs';
import type { PlayerTicketModel } from 'site/externalServices/qz/models/PlayerTicketModel';
import { texts } from 'site/nls/i18n';
import { inTheirDraws, isClosed, isUpcoming, type TicketInDraw } from './ScanStoreNotifyManager';

export const DAY_PATTERN = 'dddd, D MMMM';

/** A calendar day where the phone is. */
export interface DayGroup {
  /** Its start, in milliseconds. */
  day: number;
  prettyDayName: string;
  list: TicketInDraw[];
}

/** Both lists begin with the day that is nearest to today. */
export function getParsedUpcomingAndPastWagers(tickets: PlayerTicketModel[]) {
  const all = inTheirDraws(tickets);
  // A draw that is neither upcoming nor closed, such as a pending one, falls out of both lists.
  return {
    upcomingWagers: byDay(all.filter(({ draw }) => isUpcoming(draw))),
    pastWagers: byDay(all.filter(({ draw }) => isClosed(draw))).reverse(),
  };
}

function byDay(items: TicketInDraw[]): DayGroup[] {
  const groups = new Map<number, DayGroup>();
  for (const item of items) {
    const start = dayjs(item.draw.get('drawTime')).startOf('day');
    const day = start.valueOf();
    const prettyDayName = start.isSame(dayjs(), 'day') ? texts.today : start.format(DAY_PATTERN);
    // Setting a key again keeps its place in the Map, so a day stands where its first item put it.
    groups.set(day, { day, prettyDayName, list: [...(groups.get(day)?.list ?? []), item] });
  }
  return [...groups.values()];
}
