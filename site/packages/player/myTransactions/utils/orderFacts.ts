/*
 * Turns the items of an order into fact sheets for its page of details. describeOrder sends each
 * item through entriesOf, which picks a builder by the item's type. A wager passes through
 * ticketsOf first, since one item can stand for a paid ticket and the free ones that came with it.
 * The builders for wagers and subscriptions choose their facts by success or failure and hand them
 * to entryOf, which adds the game, the boards and the foot. Games are looked up on the spot, so
 * OrderDetailView waits for their configuration before it calls in here.
 */
import { getMaskedId } from 'site/core/utils/common/identifiers';
import { inDollars } from 'site/core/utils/common/money';
import { asWord } from 'site/core/utils/common/words';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';
import type { OrderItem, WagerPromotion } from 'site/externalServices/qz/models/OrderModel';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { boughtIn, dataOf, wasPlaced } from 'site/game/common/utils/purchase/orders';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { drawsOf } from 'site/game/common/utils/wager/prices';
import { WagerUtils } from 'site/game/common/utils/wager/WagerUtils';
import { addOnsOf } from 'site/game/common/utils/wager/wagerDetails';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import OrderEntryFootTmpl from '../templates/OrderEntryFootTmpl.html';
import type { Fact, FactSheet, Facts } from './facts';
import { inPoints, yesOrNo } from './HistoryUtils';

/**
 * The flag travels with the sheet so that describeOrder can sort by it.
 */
type Entry = FactSheet & { hasFailed: boolean };

/** A wager of an order, or the free ticket that came with one. */
interface Ticket {
  /**
   * Free tickets share the item of the wager they came with, and so its id in the foot.
   */
  item: OrderItem;
  wager: WagerModel;
  status: string;
  hasFailed: boolean;
  /** What was paid, where that is known. */
  actualPrice?: number;
  /**
   * Taken off the paid ticket when free ones stand beside it, so that the note appears under those
   * alone.
   */
  promotion?: WagerPromotion;
}

/** A sheet for each thing that an order held: first what was bought, then what failed. */
export function describeOrder(items: OrderItem[]): FactSheet[] {
  // False counts as 0 and true as 1, and the sort is stable, so the items keep their order within
  // both groups: A failed, B bought, C bought gives B, C, A.
  return items.flatMap(entriesOf).sort((one, other) => Number(one.hasFailed) - Number(other.hasFailed));
}

function entriesOf(item: OrderItem): Entry[] {
  if (item.type === 'EINSTANT_WAGER') return [einstantEntry(item)];
  const bought = ['WAGER', 'SUBSCRIPTION'].includes(item.type) && boughtIn(item);
  // An item of another type, or one in which boughtIn finds nothing, gives no sheet.
  if (!bought) return [];
  const { wager, subscription } = bought;
  return subscription ? [subscriptionEntry(item, wager, subscription)] : ticketsOf(item, wager).map(wagerEntry);
}

function ticketsOf(item: OrderItem, wager: WagerModel): Ticket[] {
  const hasFailed = !wasPlaced(item);
  // A placed item with a status other than SUCCESS is shown as RETRYING, while a failed one keeps
  // the status it came with.
  const status = hasFailed || item.status === 'SUCCESS' ? String(item.status) : 'RETRYING';
  const promotion = dataOf<{ promotion?: WagerPromotion }>(item)?.promotion;
  // A payment of 0 becomes undefined, which sends wagerEntry back to the wager's own price. That
  // leaves an actualPrice of 0 to free tickets and full discounts, and promotionNote relies on it.
  const paid: Ticket = { item, wager, status, hasFailed, promotion, actualPrice: item.payment?.amount || undefined };
  if (promotion?.prizeType === 'DISCOUNT') {
    // The discount is in dollars and prices are in cents. Rounding removes the floating point
    // error: 1.15 gives 114.99999999999999 and then 115, so a price of 500 becomes 385.
    const discount = Math.round(100 * (promotion.prize?.discountPrize?.amount ?? 0));
    return [{ ...paid, actualPrice: (wager.get('price') ?? 0) - discount }];
  }
  if (promotion?.prizeType !== 'FREE_TICKET' || !promotion.freeTickets) return [paid];
  // A single record and a list of them both end up as a flat list.
  const free = [promotion.freeTickets].flat().map((record): Ticket => {
    const ticket = new WagerModel(record, { parse: true }).populateRowsFromBoards();
    // A free ticket's own status goes before that of the item. It fails together with its item, or
    // alone when its own status is FAILED.
    const own = ticket.get('status');
    return {
      item,
      wager: ticket,
      status: own ?? status,
      hasFailed: hasFailed || own === 'FAILED',
      promotion,
      actualPrice: 0,
    };
  });
  // With an empty list of free tickets the paid one is left alone, without a note.
  return [...free, { ...paid, promotion: undefined }];
}

function wagerEntry(ticket: Ticket): Entry {
  const { item, wager, status, hasFailed, actualPrice } = ticket;
  const { price, paymentType, addonPlayed } = wager.attributes;
  // An actualPrice of 0 is kept here, so a free ticket shows 0 and not the price of its wager.
  const paid = actualPrice ?? price;
  // A failed wager shows two amounts where they differ, as 500 and 385 after a discount. If they
  // are equal or the second is unknown, the price stands alone.
  const asked = [price, ...(actualPrice === undefined || actualPrice === price ? [] : [actualPrice])];
  const facts: Facts = hasFailed
    ? [
        [texts.price, asked.map((cents) => inDollars(cents)).join(' ')],
        [texts.type, texts.typeWager],
        failure(status),
        ...betFacts(wager),
        [texts.cartNumberOfDraws, drawsOf(wager)],
        ...multiplierFacts(wager),
      ]
    : [
        [texts.price, paymentType === 'POINTS' ? inPoints(wager.get('paymentAmount') ?? paid) : inDollars(paid)],
        [texts.type, texts.typeWager],
        ...betFacts(wager),
        [texts.cartPurchaseID, getMaskedId(item.id)],
        [texts.cartNumberOfDraws, drawsOf(wager)],
        ...multiplierFacts(wager, texts.multiplier),
        [texts.status, status],
        addonPlayed && [texts.addOn, inDollars(wager.getFendrelStake())],
      ];
  return entryOf(item, wager, facts, hasFailed, promotionNote(ticket));
}

function subscriptionEntry(item: OrderItem, wager: WagerModel, subscription: SubscriptionModel): Entry {
  // This is stricter than for a wager: whatever isn't SUCCESS has failed, so nothing is shown as
  // RETRYING, and the status line reads FAILED whatever the item says.
  const hasFailed = item.status !== 'SUCCESS';
  // The wager of a subscription travels as that of one draw.
  const draws = subscription.get('subscriptionDuration') ?? subscription.get('duration') ?? wager.get('duration');
  // If this gives no text, the number of draws is shown without brackets.
  const weeks = WagerUtils.createSubscriptionText(draws, subscription.getGameName());
  const facts: Facts = [
    [texts.price, inDollars(hasFailed ? wager.get('price') : item.payment?.amount)],
    [texts.type, texts.typeSubscription],
    [texts.subscriptionId, subscription.id],
    hasFailed && failure('FAILED'),
    ...betFacts(wager),
    !hasFailed && [texts.cartPurchaseID, getMaskedId(item.id)],
    [texts.cartNumberOfDraws, weeks ? `${draws} (${weeks})` : draws],
    [texts.cartContinuousPlay, yesOrNo(subscription.get('autoRenew'))],
    ...multiplierFacts(wager),
    !hasFailed && [texts.status, asWord(item.status)],
  ];
  return entryOf(item, wager, facts, hasFailed);
}

function einstantEntry(item: OrderItem): Entry {
  // An item without data still gets its sheet: names and ids are then undefined, which factSheet
  // shows as empty values.
  const { revealName, amount, clientWagerId, revealId, revealVersionId } = dataOf<EinstantWager>(item) ?? {};
  const hasFailed = !wasPlaced(item);
  return {
    hasFailed,
    facts: [
      [texts.gameName, revealName],
      [texts.amount, inDollars(amount)],
      hasFailed && failure(String(item.status)),
      [texts.clientWagerId, getMaskedId(clientWagerId ?? '')],
      [texts.revealId, revealId],
      [texts.revealVersion, revealVersionId],
    ],
  };
}

/** What wagers and subscriptions have around their own facts. */
function entryOf(item: OrderItem, wager: WagerModel, facts: Facts, hasFailed: boolean, note?: string): Entry {
  // Without rows there is neither a count nor a block of numbers. A failed entry with rows shows
  // the numbers but not the count.
  const count = wager.get('rows').length;
  return {
    hasFailed,
    facts: [
      [texts.gameName, gameOf(wager).displayName ?? wager.get('gameName')],
      ...facts,
      !hasFailed && count > 0 && [texts.boards, count],
    ],
    numbers: count ? { label: texts.numbers, boards: WagerUtils.generateBoards(wager, { marks: 'board' }) } : undefined,
    foot: OrderEntryFootTmpl({ texts, note, hasFailed, itemId: item.id }),
  };
}

const failure = (status: string): Fact => [texts.status, status, { look: 'is-failed' }];

function betFacts(wager: WagerModel): Facts {
  const { betType, drawNames, drawWeeks } = wager.attributes;
  // The stake gives a line only above 0, and factSheet drops the false that stands in its place
  // otherwise.
  const stake = WagerUtils.calculateStake(wager);
  return [
    betType && [texts.playStyle, WagerUtils.getBetTypeLabel(wager, betType) ?? betType],
    drawNames?.length ? [texts.drawSelection, drawNames.join(', ')] : undefined,
    stake > 0 && [texts.drawCost, inDollars(stake)],
    !!drawWeeks && [texts.advancePlay, drawWeeks],
  ];
}

/** Only in games that have a name for their multiplier, which is the label unless another is given. Keno has three. */
function multiplierFacts(wager: WagerModel, label?: string): Facts {
  const { isKeno, i18n } = gameOf(wager);
  // A given label has no effect for Keno, where each add-on brings its own.
  if (isKeno) return addOnsOf(wager).map((addOn) => [addOn.label, yesOrNo(addOn.isOn)]);
  return i18n?.megaplier ? [[label ?? i18n.megaplier, yesOrNo(wager.get('multiplier'))]] : [];
}

/** As markup. */
function promotionNote({ promotion, actualPrice, hasFailed }: Ticket): string | undefined {
  if (!promotion) return undefined;
  // A failed ticket gets a note only if a free ticket was requested and the price paid is known.
  if (hasFailed) return promotion.freeTicketRequest && actualPrice !== undefined ? texts.promotionFailed : undefined;
  const { prizeType, prize } = promotion;
  const applied = texts.promotionApplied + escapeHtml(promotion.description ?? '');
  // The note is built as markup, so the description and the number are escaped before they go in.
  // A missing number leaves just the text before it.
  const numbered = (text: string, number: string | number = '') => `${applied}.${text}${escapeHtml(String(number))}`;
  if (prizeType === 'COUPON_PRIZE') return numbered(texts.couponNumber, prize?.couponPrize?.coupounNumber);
  // Besides free tickets, a discount over the whole price ends here, as 200 cents less 2 dollars
  // is 0. It has to be caught before the last line, which would leave out the words for a free
  // ticket.
  if (actualPrice === 0) return promotion.description ? applied : applied + texts.freeTicket;
  if (prizeType === 'VOUCHER_PRIZE') return numbered(texts.YOUR_VOUCHER_NUMBER, prize?.voucherPrize?.voucherNbr);
  // Other types of prize get the general text without the promotion's description.
  return prizeType === 'DISCOUNT' || prizeType === 'CASH_PRIZE' ? applied : texts.promotionApplied;
}
