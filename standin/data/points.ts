/*
 * Builds a loyalty history from a fixed table, dating each row back in days from the start time so
 * that the entries have the same age at every start. The type derived from the sign is set before
 * the row is spread, so a row's own type wins.
 */
import type { LoyaltyTransaction } from 'site/externalServices/qz/services/v2/LoyaltyServiceManager';
import { DAY } from './durations';

/**
 * Expired points are negative too and would come out as REDEEMED without their own type. The
 * generated rows come in pairs: indexes 0 and 1 are 7 days old, 20 and 21 are 17. Ids follow the
 * position here, from 1 to 27, not the age.
 */
const HISTORY = [
  { daysAgo: 1, amount: 20, comment: 'Powerball wager', product: 'DRAW_GAMES', externalId: 'I1-4410-982-17' },
  { daysAgo: 4, amount: 50, comment: 'Birthday gift', product: 'CLUB', externalId: 'C1-0001-118-02' },
  { daysAgo: 12, amount: -300, comment: 'Free Cash 5 ticket', product: 'CLUB', externalId: 'C1-0001-090-44' },
  { daysAgo: 40, amount: 10, comment: 'Pick-3 wager', product: 'DRAW_GAMES', externalId: 'I1-4398-120-71' },
  {
    daysAgo: 2,
    amount: -15,
    comment: 'Points ran out',
    product: 'CLUB',
    externalId: 'C1-0001-120-09',
    type: 'EXPIRED',
  },
  ...Array.from({ length: 22 }, (_, index) => ({
    daysAgo: 7 + Math.floor(index / 2),
    amount: 5,
    comment: 'Cash 5 wager',
    product: 'DRAW_GAMES',
    externalId: `I1-4402-300-${10 + index}`,
  })),
];

/** What earned a player points before the start, or cost some. */
export const createPointsHistory = (startedAt: number): LoyaltyTransaction[] =>
  HISTORY.map(({ daysAgo, ...entry }, index) => ({
    type: entry.amount > 0 ? 'EARNED' : 'REDEEMED',
    ...entry,
    id: index + 1,
    originator: 'LOYALTY',
    transactionDate: startedAt - daysAgo * DAY,
  }));
