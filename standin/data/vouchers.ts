/*
 * Builds the starting set of three kinds of voucher: venue codes with a balance, reward vouchers
 * worth loyalty points, and gifts of money between players. The factories return new objects at
 * each call, so a caller may change its set without touching another's. The two that take
 * `startedAt` count their dates from it, which keeps the ages of the entries the same whatever the
 * starting time. In both, a local helper fills in the usual fields and `more` replaces some of
 * them.
 */
import type { VoucherState } from 'site/externalServices/qz/models/AnonymousVoucherModel';
import type { DrawGamesVoucher } from 'site/externalServices/qz/models/DrawGamesVoucherModel';
import type { GiftVoucher } from 'site/externalServices/qz/models/YondleVoucherModel';
import { draftWager } from './draftWager';
import { DAY } from './durations';
import { LEE, ROBIN, SAM } from './playerIds';

interface VenueVoucher {
  code: string;
  state: VoucherState;
  /** In cents. */
  balance: number;
}

/** Sold to guests, who sign in by the code. */
export const createVenueVouchers = (): VenueVoucher[] => [
  { code: '7204418800', state: 'ACTIVE', balance: 2000 },
  { code: '7204418801', state: 'ACTIVE', balance: 500 },
  { code: '7204418802', state: 'NOT_PAID', balance: 1000 },
  { code: '7204418803', state: 'EXPIRED', balance: 0 },
  { code: '7204418804', state: 'ACTIVE', balance: 99 },
  { code: '7204418805', state: 'ACTIVE', balance: 49 },
];

/** The owner is a player's id; a voucher without one goes to whoever enters its code. */
export type RewardVoucher = DrawGamesVoucher & { owner?: number };

/**
 * By default a voucher was issued 3 days before `startedAt` and runs out 87 days after it, 90 days
 * in all; the expired one is moved to 120 and 30 days before, again 90 apart. `voucherState` is
 * not worked out from the dates, so change the two together.
 */
export function createRewardVouchers(startedAt: number): RewardVoucher[] {
  const voucher = (voucherCode: string, points: number, more: Partial<RewardVoucher>): RewardVoucher => ({
    voucherCode,
    voucherType: 'FIXED_GAME_VOUCHER',
    voucherValueType: 'LOYALTY',
    voucherPaymentType: 'LOYALTY',
    voucherValue: points,
    voucherDetail: null,
    voucherState: 'ACTIVE',
    issueDate: startedAt - 3 * DAY,
    expirationDate: startedAt + 87 * DAY,
    ...more,
  });
  const powerball = draftWager('Powerball', [[[10, 21, 34, 50, 66], [14]]]);
  return [
    voucher('RW-40118', 200, { owner: SAM, voucherDetail: { '@class': 'VoucherDetailFixedGame', wager: powerball } }),
    voucher('RW-40087', 100, {
      owner: SAM,
      voucherType: 'FREE_PLAY_VOUCHER',
      voucherState: 'EXPIRED',
      issueDate: startedAt - 120 * DAY,
      expirationDate: startedAt - 30 * DAY,
    }),
    voucher('RW-40200', 100, { voucherType: 'FREE_PLAY_VOUCHER' }),
  ];
}

/** Players are known by their ids; a gift has no owner until somebody enters its code. */
export type Gift = GiftVoucher & { creatorId: number; ownerId?: number };

/**
 * `more` is spread last and only one level deep: a `giftReceiver` given there replaces the whole
 * default, so it has to bring all its fields. The creator's shown name follows from `creatorId`,
 * with Robin's for every id but SAM; a gift from a third player must bring its own `gift`.
 */
export function createGifts(startedAt: number): Gift[] {
  const gift = (code: string, cents: number, creatorId: number, more: Partial<Gift>): Gift => ({
    code,
    type: 'GIFT_VOUCHER',
    state: 'ACTIVE',
    voucherValue: { value: cents, valueType: 'MONEY' },
    voucherPayment: { paymentType: 'MONEY' },
    gift: { creator: creatorId === SAM ? 'Sam Whitlock' : 'Robin Castell' },
    giftReceiver: { name: 'Sam', email: 'sam@example.com', phoneNumber: null, message: 'For the next big draw!' },
    issueTime: startedAt - DAY,
    creatorId,
    ...more,
  });
  return [
    gift('GV-7KQ2M', 1000, ROBIN, { state: 'CONFIRMED', ownerId: SAM }),
    gift('GV-3XW8D', 500, SAM, {
      state: 'VALIDATED',
      ownerId: LEE,
      giftReceiver: { name: 'Lee', email: 'lee@example.com', phoneNumber: null, message: 'Happy birthday' },
      issueTime: startedAt - 20 * DAY,
    }),
    gift('GV-9HT4R', 2500, ROBIN, { giftReceiver: { name: 'A friend', email: null, phoneNumber: null, message: '' } }),
  ];
}
