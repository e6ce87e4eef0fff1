/*
 * Fills one player's purchase lists with subscriptions, orders and movements dated backwards from
 * the world's start. The entry point copies two lists, runs three helpers in a fixed order, puts
 * the copies back and then sorts. Subscriptions come before orders because order items quote an
 * entry of the subscription list. The helpers share the player's lists and read them while filling
 * them: the length of the order list sets the next order's time, and the first ticket serves as a
 * model for later ones.
 */
import type { Order, OrderItem, WagerPromotion } from 'site/externalServices/qz/models/OrderModel';
import type { SubscriptionRecord } from 'site/externalServices/qz/models/SubscriptionModel';
import type { Wager, WagerRecord } from 'site/externalServices/qz/models/Wager';
import { costOf, recordMoney, recordSubscription, recordWager } from '../purchase';
import type { World } from '../world';
import { draftWager } from './draftWager';
import { DAY } from './durations';
import type { Player } from './players';
import type { Ticket } from './purchases';

const QUICK_PICK = { quickpick: true, quickPickCount: 5, secondaryQuickPickCount: 1 };

/**
 * The seed shifts all five main numbers alike, so they stay distinct and rise to 68 at most, and
 * the extra number runs from 1 to 26. Seed 3 gives 4, 19, 31, 40, 47 and 4.
 */
const powerball = (seed: number, more?: Partial<WagerRecord>) =>
  draftWager('Powerball', [[[1, 16, 28, 37, 44].map((number) => number + (seed % 25)), [1 + (seed % 26)]]], more);

/**
 * The bet type sits on the board, so the board is handed over complete and the list of rows stays
 * empty.
 */
function digits() {
  const board = { betType: 'STR', primarySelections: [7, 1, 4], quickPickCount: 0, quickpick: false };
  return draftWager('Pick 3', [], { stake: 100, price: 100, drawNames: ['EVENING'], boards: [board] });
}

/** Gives a player's histories second pages and a row of every kind. None of it is kept as a ticket or a recent play. */
export function addLongHistory(world: World, player: Player) {
  const { purchases } = player;
  // These are copies of the arrays, not references, so entries that the three helpers add to the
  // player's own lists can't get into them. Putting them back below drops those entries and keeps
  // what was there before.
  const [wagers, storedTickets] = [[...purchases.wagers], [...player.storedTickets]];
  addSubscriptions(world, player);
  addOrders(world, player);
  addOddMovements(world, player);
  purchases.wagers = wagers;
  player.storedTickets = storedTickets;

  // Sorting has to come last: the helpers append entries in the order of their own steps, not by
  // date. The newest comes first in all three lists.
  purchases.tickets.sort((one, other) => other.transactionDate - one.transactionDate);
  purchases.money.sort((one, other) => other.transactionDate - one.transactionDate);
  purchases.subscriptions.sort((one, other) => Number(other.created) - Number(one.created));
}

function addSubscriptions(world: World, player: Player) {
  // The spread order decides: the extra fields replace the defaults, but the wager is written
  // last, with its status and rows emptied. The status of the subscription is set on the record
  // that comes back.
  const subscribe = (days: number, wager: WagerRecord, status: string, more?: Partial<SubscriptionRecord>) => {
    const sent = { name: '1', description: null, autoRenew: false, autoTopUp: false, subscriptionDuration: 13 };
    const record = { ...sent, drawDays: ['Saturday'], ...more, wager: { ...wager, status: null, rows: [] } };
    recordSubscription(world, player, record, world.startedAt - days * DAY).status = status;
  };
  const goesOn = { autoRenew: true, drawDays: ['Monday', 'Wednesday', 'Friday'] };
  subscribe(31, digits(), 'PAUSED', { ...goesOn, description: 'Our birthdays' });
  subscribe(32, draftWager('Blinkwin', [[[4, 19, 33, 62]]], { stake: 100 }), 'ACTIVE', { ...goesOn, autoTopUp: true });
  subscribe(33, draftWager('Pick 6', [[[2, 9, 17, 25, 38, 41]]]), 'PAUSED', { renewalStatus: 'IN_PROGRESS' });
  subscribe(70, draftWager('Mega Millions', [[[8, 20, 31, 52, 66], [4]]], { stake: 500 }), 'CANCELLED');
  subscribe(80, powerball(0), 'CANCELLED_INVALID_PAYMENT');
  // Seventeen ended subscriptions, ten days apart: the first is 90 days old, the last 250.
  for (let count = 1; count <= 17; count++) subscribe(80 + 10 * count, powerball(count), 'FINISHED');
}

function addOrders(world: World, player: Player) {
  const { orders } = player.purchases;
  // Worked out anew at each call. With no orders in the list it gives 2.2 days before the start,
  // with five 7.2 days, so each further order is a day older.
  const time = () => world.startedAt - (orders.length + 2.2) * DAY;
  const item = (type: string, status: string, data: object, amount: number): OrderItem => ({
    id: `7730${world.nextId()}`,
    type,
    status,
    data: JSON.stringify(data),
    payment: { amount },
  });
  // Runs while the arguments for an order are put together, before that order is pushed, so wager
  // and order get the same time. The amount paid can be given apart from the cost, as for the
  // discount below.
  const bought = (wager: WagerRecord, promotion?: WagerPromotion, paid = costOf(wager).money) =>
    item('WAGER', 'SUCCESS', { ...recordWager(world, player, wager, { time: time() }), promotion }, paid);
  // Nothing is recorded here; the drafted wager itself becomes the item's data, at its own price.
  const unbought = (status: string, wager: WagerRecord) => item('WAGER', status, wager, Number(wager.price));
  // Takes the last subscription as the list stands now, before it is sorted. The item holds it as
  // text, so later changes to the subscription don't show; an empty list gives empty data.
  const subscription = (status: string) =>
    item('SUBSCRIPTION', status, player.purchases.subscriptions.at(-1) ?? {}, 5200);
  const einstant = (status: string) => {
    const game = { revealName: 'Lantern Night', revealId: 104, revealVersionId: 2 };
    return item('EINSTANT_WAGER', status, { ...game, amount: 300, clientWagerId: `C9F2${world.nextId()}` }, 300);
  };
  // The money is the sum of the items, while points are passed in. An order paid partly with
  // points has no price, only its two payments.
  const order = (status: string, items: OrderItem[], points = 0) => {
    const id = `4102${world.nextId()}`;
    const money = items.reduce((sum, { payment }) => sum + payment.amount, 0);
    const payments: Order['payments'] = [
      { source: { name: 'MONEY' }, amount: money },
      { source: { name: 'POINTS' }, amount: points },
    ];
    const price = points ? undefined : money;
    orders.push({ id, uuid: `O${id}`, status, items, totals: [], payments, price, timestampCreate: time() });
  };

  const picked = powerball(3, { price: 300, requestId: 'bought-before' });
  // The multiplier goes on the boards after the wager has been drafted, which is why the price of
  // 300 is given by hand above.
  picked.boards = picked.boards.map((board) => ({ ...board, ...QUICK_PICK, multiplier: true }));
  const free: Partial<Wager> = { ...powerball(5), status: 'SUCCESS' };
  const discount = { prizeType: 'DISCOUNT', description: 'Spring offer', prize: { discountPrize: { amount: 1 } } };
  const coupon = {
    prizeType: 'COUPON_PRIZE',
    description: 'A coffee',
    prize: { couponPrize: { coupounNumber: 88412 } },
  };
  order('PARTIAL_SUCCESS', [
    unbought('REFUNDED', powerball(1)),
    subscription('FAILED'),
    bought(picked),
    einstant('SUCCESS'),
    einstant('FAILED'),
  ]);
  order('SUCCESS', [bought(powerball(2)), bought(powerball(4, { paymentType: 'POINTS', paymentAmount: 200 }))], 200);
  order('VOIDED', [unbought('REFUNDED', powerball(6))]);
  order('SUCCESS', [subscription('SUCCESS'), bought(powerball(7), { prizeType: 'FREE_TICKET', freeTickets: free })]);
  order('SUCCESS', [bought(powerball(8), discount, 100), bought(powerball(9), coupon)]);
  order('PENDING', [unbought('PENDING', powerball(10))]);
  order('FAILED', [unbought('FAILED', powerball(11))]);
  order('TO_VOID', [unbought('PENDING', powerball(12))]);
  // Ends because each order lengthens the list. A length that divides by three gives a digits
  // game, any other a Powerball wager with the length as its seed.
  while (orders.length < 26) order('SUCCESS', [bought(orders.length % 3 ? powerball(orders.length) : digits())]);
}

/** A wager that was cancelled, an e-instant game with its prize, and points. */
function addOddMovements(world: World, player: Player) {
  const { tickets } = player.purchases;
  const ago = (days: number) => world.startedAt - days * DAY;
  const wager = recordWager(world, player, powerball(13), { time: ago(16.5) });
  // Read straight after the wager is recorded and taken for its ticket, so nothing may add to the
  // tickets between the two steps.
  const cancelled = tickets[0] as Ticket;
  // Copies the cancelled wager's ticket under a new id and time. The given fields come last, so
  // they can replace even the new transaction id.
  const follow = (time: number, more: Partial<Ticket>) => {
    const id = world.nextId();
    const times = { transactionDate: time, transactionTimeUTC: time, transactionTimeLocal: time };
    tickets.push({ ...cancelled, id, uuid: `I6-20481133-${id}-12`, globalTransId: `G${id}`, ...times, ...more });
  };
  const { globalTransId } = cancelled;
  // Keeps the transaction id of the wager, which ties the cancellation to it; the refund names the
  // same id as its parent.
  follow(ago(16.4), { lotteryTransactionType: 'CANCELLATION', parsedType: 'Cancelled wager', globalTransId });
  const refund = { amount: Number(wager.price), type: 'REFUND', comment: wager.gameName };
  recordMoney(world, player, { ...refund, parentId: globalTransId, time: ago(16.4) });

  // Each string holds a name, the bracket that closes the opening tag, and a value. 'grid-id>12'
  // thus becomes an element called balance:grid-id that contains 12; the closing tag takes the
  // part before the bracket.
  const game = ['grid-id>12', 'reveal>Lantern Night', 'skin-id>104', 'skin-ver>2', 'estimated-jackpot>1250000'];
  const body = `<ticket>${game.map((field) => `<balance:${field}</balance:${field.split('>')[0]}>`).join('')}</ticket>`;
  const einstant = { product: 19, body, parsedType: 'e-Instant game' };
  follow(ago(18.5), { ...einstant, transactionAmount: 300 });
  follow(ago(18.4), { ...einstant, transactionAmount: 1500, lotteryTransactionType: 'VALIDATION' });

  // Goes straight into the money list with its own originator. A negative amount is points spent.
  const points = (days: number, amount: number, type: string, comment: string, more?: object) => {
    const movement = { id: world.nextId(), originator: 'LOYALTY', transactionDate: ago(days), amount, type, comment };
    player.purchases.money.push({ ...movement, ...more });
  };
  points(3, -200, 'REDEEMED', 'Powerball voucher', { product: 'VOUCHER', externalId: 'VOU_PAY_RW-40118' });
  points(4, 50, 'EARNED', 'Birthday gift');
}
