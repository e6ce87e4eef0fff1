/*
 * Checks, prices and records what players buy from the pretend lottery platform. Recording is
 * separate from the rest: recordWager and recordSubscription neither check nor charge, so a caller
 * must first go through checkWager, costOf, objectionTo and charge. The recorders change the
 * player in place and put new entries at the front of the histories. A prize is later built from
 * the ticket that recordWager left, found by the wager's id.
 */
import type { SubscriptionRecord } from 'site/externalServices/qz/models/SubscriptionModel';
import type { Wager, WagerRecord } from 'site/externalServices/qz/models/Wager';
import { drawOf, lastClosedNumber } from './data/draws';
import { findGame, type Game } from './data/games';
import type { Player } from './data/players';
import { serialNumberOf } from './data/serialNumber';
import { ticketXml, winXml } from './data/ticketXml';
import { digestOf } from './digest';
import { refuse } from './refuse';
import type { World } from './world';

/**
 * The registration level whose players may not buy at all.
 */
const LIGHT = 5;

/** The tickets that a purchase for so many cents earns. */
export const freeTicketsFor = (money: number) => (money >= 3000 ? [{ gameName: 'Cash 5', boards: [{}] }] : []);

/** Refuses a wager that no player could buy. */
export function checkWager(wager: WagerRecord): Game {
  const game = findGame(wager.gameName ?? '');
  // The checks here count on refuse not returning; otherwise a failed one would run on to the end
  // and give the game.
  if (!game?.rules) return refuse(400, 'GAME_NOT_ACTIVE');
  const { boards, price, stake, duration } = wager;
  if (wager.digest !== digestOf(wager)) refuse(400, 'DIGEST_INVALID');
  if (!boards.length || boards.length > game.rules.maxBoards || !boards.every((board) => fits(board, game))) {
    refuse(400, 'BOARDS_INVALID');
  }
  // A game without bet types accepts whatever betType the boards name.
  const bets = game.rules.betTypes ?? [];
  if (bets.length && !boards.every(({ betType }) => bets.some(({ id }) => id === betType))) {
    refuse(400, 'BET_TYPE_INVALID');
  }
  // A lower bound, not an exact price: a stake of 200 on 2 boards for 3 draws needs at least 1200,
  // and more is accepted. A duration of 0 or none counts as 1.
  if (!Number.isInteger(price) || Number(price) < Number(stake) * boards.length * (duration || 1)) {
    refuse(400, 'PRICE_INVALID');
  }
  return game;
}

function fits({ primarySelections = [], secondarySelections = [] }: WagerRecord['boards'][number], { rules }: Game) {
  if (!rules) return false;
  // An empty list passes, which a game without secondary numbers needs, since its range falls back
  // to 0 to 0. Numbers sent as text are compared by value.
  const inRange = (numbers: (number | string)[], low = 0, high = 0) =>
    numbers.every((number) => Number(number) >= low && Number(number) <= high);
  // System bets may pick more than the usual number: a maximum of 5 with system types of 6 and 8
  // picks allows up to 8. Fewer are accepted down to one, but the secondary numbers must match
  // their count exactly.
  const most = Math.max(rules.maxPrimarySelections, ...(rules.systemBetTypes ?? []).map(({ picks }) => picks));
  return (
    primarySelections.length > 0 &&
    primarySelections.length <= most &&
    secondarySelections.length === (rules.minSecondarySelections ?? 0) &&
    inRange(primarySelections, rules.primarySelectionsLowNumber, rules.primarySelectionsHighNumber) &&
    inRange(secondarySelections, rules.secondarySelectionsLowNumber, rules.secondarySelectionsHighNumber)
  );
}

interface Cost {
  /** In cents. */
  money: number;
  points: number;
}

/**
 * A wager is paid in money or in points, and the other part is 0. Give draws only when the price
 * is for a single draw: 200 cents for 4 draws make 800.
 */
export const costOf = ({ price, paymentType, paymentAmount }: WagerRecord, draws = 1): Cost =>
  paymentType === 'POINTS'
    ? { money: 0, points: draws * Number(paymentAmount) }
    : { money: draws * Number(price), points: 0 };

/** Why this player can't buy for so much; nothing if they can. */
export function objectionTo(player: Player, { money, points }: Cost): string | undefined {
  // Ends the request with a 403, while the other reasons are returned for the caller to deal with.
  if (player.profile.registrationLevel === LIGHT) refuse(403, 'INVALID_ROLE');
  if (player.selfExcluded) return 'PLAYER_IS_SELF_EXCLUDED';
  // What is left may be used up exactly. A limit without valueLeft counts as 0 and stops a
  // purchase that costs money, but not one in points.
  const reached = player.spendingLimits.find(
    ({ type, status, valueLeft }) => /^Reserve \w+ Game$/.test(type) && status === 'ACTIVE' && (valueLeft ?? 0) < money,
  );
  // The second word names the period: Reserve Daily Game gives DAILY_SPENDING_LIMIT_EXCEEDED.
  if (reached) return `${reached.type.split(' ')[1]?.toUpperCase()}_SPENDING_LIMIT_EXCEEDED`;
  const { wallet, points: pointsLeft } = player.account.balances ?? {};
  // A missing balance counts as 0, and one equal to the cost is enough.
  return (wallet?.balance ?? 0) < money || (pointsLeft?.balance ?? 0) < points ? 'INSUFFICIENT_BALANCE' : undefined;
}

/** Takes the money, presents first. */
export function charge(player: Player, { money, points }: Cost) {
  const balances = player.account.balances ?? {};
  // Takes at most what the pocket holds and gives back what it took, so no balance falls below
  // zero here. A missing pocket gives 0.
  const take = (pocket: string, amount: number) => {
    const balance = balances[pocket];
    const taken = Math.min(balance?.balance ?? 0, amount);
    if (balance) balance.balance -= taken;
    return taken;
  };
  // The same money also leaves the three pockets below, which keeps wallet in step with them.
  take('wallet', money);
  take('points', points);
  // Each pocket pays what the earlier ones left open: of 500 with 200 in bonusPocket and 100 in
  // gamingPocket, winningPocket pays the last 200. If they don't suffice, the remainder is
  // ignored, so objectionTo has to be asked beforehand.
  ['bonusPocket', 'gamingPocket', 'winningPocket'].reduce((left, pocket) => left - take(pocket, left), money);
  for (const limit of player.spendingLimits) {
    // Limits are lowered whether active or not, though objectionTo looks only at active ones.
    // Nothing stops at zero here.
    if (/^Reserve \w+ Game$/.test(limit.type)) limit.valueLeft = (limit.valueLeft ?? 0) - money;
  }
}

/**
 * With an earlier time a wager can be written into the past: its draws are those that were open
 * then. A subscriptionId of 0 means that there is none.
 */
interface Circumstances {
  time?: number;
  subscriptionId?: number | string;
}

/** Writes a wager into the player's histories and gives it as the platform keeps it. */
export function recordWager(
  world: World,
  player: Player,
  sent: WagerRecord,
  { time = world.clock.now(), subscriptionId = 0 }: Circumstances = {},
): Wager {
  // The cast holds only for a game that findGame knows, which checkWager makes sure of.
  const game = findGame(sent.gameName ?? '') as Game;
  const drawIds = drawsOf(game, sent, time);
  // With a single draw both are the same number.
  const [firstDraw, lastDraw] = [drawIds.at(0), drawIds.at(-1)] as [number, number];
  const timeOf = (number: number) => drawOf(game, number, { now: time, startedAt: world.startedAt }).drawTime ?? 0;
  const id = world.nextId();
  const serialNumber = serialNumberOf(game.productId, id);
  const wager: Wager = {
    ...sent,
    id,
    status: 'PLACED',
    error: null,
    serialNumber,
    drawId: firstDraw,
    drawIds,
    drawStartDate: timeOf(firstDraw),
    drawEndDate: timeOf(lastDraw),
    transactionTime: time,
    rows: [],
  };
  // The price sent covers the whole duration already, so costOf isn't told the number of draws.
  const { money, points } = costOf(sent);
  const ticket = {
    id,
    uuid: `W${id}`,
    globalTransId: `G${id}`,
    product: game.productId,
    transactionDate: time,
    transactionTimeUTC: time,
    transactionTimeLocal: time,
    startDrawNumber: firstDraw,
    endDrawNumber: lastDraw,
    subscriptionId,
  };
  // The history holds the same object that the caller gets, so a later change to its status or
  // rows shows in both.
  player.purchases.wagers.unshift(wager);
  // The stored ticket is a copy without rows and drawId, and its webCode repeats the serial
  // number.
  const { rows: _rows, drawId: _first, ...kept } = { ...wager, id, correlationId: `C${id}`, webCode: serialNumber };
  const subscribed = subscriptionId ? { type: 'SUBSCRIPTION', subscriptionId } : {};
  player.storedTickets.unshift({ serialNumber, ticketType: 'DIGITAL', wager: { ...kept, ...subscribed } });
  player.purchases.tickets.unshift({
    ...ticket,
    lotteryTransactionType: 'WAGER',
    parsedType: 'Draw game wager',
    transactionAmount: money,
    transactionPointAmount: points,
    body: ticketXml(sent, serialNumber, {
      firstDraw: timeOf(firstDraw),
      lastDraw: timeOf(lastDraw),
      draws: drawIds.length,
    }),
  });
  // costOf leaves either money or points at 0, so a wager appears in the history of the one that
  // paid for it. Only the entry is written here; the balance is the business of charge.
  if (money) {
    recordMoney(world, player, {
      amount: -money,
      type: 'WAGER',
      comment: game.name,
      parentId: ticket.globalTransId,
      time,
    });
  }
  if (points) recordPointsSpent(world, player, points, `${game.name} wager`, time);
  return wager;
}

/** The draws that a wager takes part in. */
function drawsOf(game: Game, { duration, drawNames }: WagerRecord, time: number): number[] {
  const wanted = drawNames?.length ? drawNames : game.drawNames;
  // The duration applies to each named draw: 7 with two names makes 14 draws.
  const count = (duration || 1) * (drawNames?.length || 1);
  const found: number[] = [];
  // Begins with the first draw that is still open. It ends only when enough are found, so the
  // names must include one that the game has.
  for (let number = lastClosedNumber(game, time) + 1; found.length < count; number++) {
    // Numbers go through the day's times in turn: with two times, draw 5 has the first name and
    // draw 6 the second. In a game without names each draw counts.
    const name = game.drawNames?.[(number - 1) % game.times.length];
    if (!name || !wanted || wanted.includes(name)) found.push(number);
  }
  return found;
}

/** A prize for a wager that has been drawn; `draw` counts from its first. One that is to be claimed isn't paid. */
export function recordPrize(
  world: World,
  player: Player,
  wager: Wager,
  amount: number,
  division: string,
  { draw = 0, type = 'VALIDATION' }: { draw?: number; type?: 'VALIDATION' | 'CLAIM' } = {},
) {
  // Prize tickets get ids of their own, so this finds the purchase itself. If there is none,
  // nothing is written.
  const paid = player.purchases.tickets.find(({ id }) => id === wager.id);
  if (!paid) return;
  // With drawIds 10, 11 and 12, a draw of 2 means number 12.
  const drawId = wager.drawIds?.[draw] ?? 0;
  const moment = { now: world.clock.now(), startedAt: world.startedAt };
  // The prize is dated one minute after its draw, not at the present time.
  const time = (drawOf(findGame(wager.gameName ?? '') as Game, drawId, moment).drawTime ?? 0) + 60_000;
  const id = world.nextId();
  // Begins as a copy of the purchase, so product and subscription carry over, and wonBy points
  // back to it. The overriding fields must come after the spread.
  player.purchases.tickets.unshift({
    ...paid,
    id,
    uuid: `W${id}`,
    globalTransId: `G${id}`,
    wonBy: paid.globalTransId,
    lotteryTransactionType: type,
    parsedType: 'Prize',
    startDrawNumber: drawId,
    transactionAmount: amount,
    transactionPointAmount: 0,
    transactionDate: time,
    transactionTimeUTC: time,
    transactionTimeLocal: time,
    body: winXml(division, drawId),
  });
  if (type === 'CLAIM') return;
  // Writes the movement only; the player's balances stay as they are.
  recordMoney(world, player, { amount, type: 'PRIZE', comment: wager.gameName, parentId: paid.globalTransId, time });
}

interface Movement {
  /**
   * In cents, and negative for money that leaves the player.
   */
  amount: number;
  type: string;
  comment?: string | null;
  parentId?: string;
  time?: number;
}

/**
 * time is taken out of the movement because the entry calls it transactionDate.
 */
export function recordMoney(world: World, player: Player, { time = world.clock.now(), ...movement }: Movement) {
  const id = world.nextId();
  // New entries go to the front whatever their time, so a past must be recorded from its oldest
  // entry on to stay in order.
  player.purchases.money.unshift({
    id,
    transactionDate: time,
    originator: 'DRAW_GAMES',
    product: null,
    externalId: `M${id}`,
    ...movement,
  });
}

export function recordPointsSpent(
  world: World,
  player: Player,
  points: number,
  comment: string,
  time = world.clock.now(),
) {
  // Counted from the player's own history, the first being 1. The ids stay unique as long as no
  // entry is removed.
  const id = player.pointsHistory.length + 1;
  player.pointsHistory.unshift({
    id,
    transactionDate: time,
    type: 'REDEEMED',
    originator: 'LOYALTY',
    amount: -points,
    comment,
    product: 'DRAW_GAMES',
    externalId: `P${id}`,
  });
}

/** Starts a subscription, which is paid and played as one wager for all its draws. */
export function recordSubscription(
  world: World,
  player: Player,
  sent: SubscriptionRecord,
  time = world.clock.now(),
): SubscriptionRecord {
  // Taken before the wager is recorded, which has to refer to it.
  const id = world.nextId();
  const duration = sent.subscriptionDuration ?? 1;
  const { price, paymentAmount } = sent.wager;
  // The wager sent holds the price of one part: 10 draws at 200 are recorded as one ticket for
  // 2000. A paymentAmount that is missing or 0 is passed on unchanged.
  const played = recordWager(
    world,
    player,
    {
      ...sent.wager,
      duration,
      price: duration * Number(price),
      paymentAmount: paymentAmount && duration * Number(paymentAmount),
    },
    { time, subscriptionId: id },
  );
  const game = findGame(sent.wager.gameName ?? '') as Game;
  const moment = { now: time, startedAt: world.startedAt };
  const drawTimes = (played.drawIds ?? []).map((number) => drawOf(game, number, moment).drawTime ?? 0);
  // The subscription shows the duration and price as they were sent, not multiplied. This is a
  // copy, so the wager in the history keeps the total.
  const wager = { ...played, duration: sent.wager.duration, price, paymentAmount };
  // wager comes after the spread of sent, so that the played one, with its id and draws, replaces
  // the one sent.
  const subscription = { ...sent, id, status: 'ACTIVE', created: time, drawTimes, parentId: null, wager };
  player.purchases.subscriptions.unshift(subscription);
  return subscription;
}
