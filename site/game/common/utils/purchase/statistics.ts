/*
 * Reports purchases to the analytics, either a single one made without the cart or a whole order.
 * Both ways open a transaction, add items that carry its id and finish with `ecommerce-send`, in
 * that order. What the player chose is read by `choicesOf`, and `addItem` fills in the fields that
 * an item lacks.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import { type Bought, boughtIn, wasPlaced } from './orders';

// What the analytics hear of a purchase.

export function sendShoppingStatistics(bought: Bought) {
  const { wager, subscription } = bought;
  // A subscription is reported under its own id, while game, price and currency still come from
  // its wager.
  const { id } = subscription ?? wager;
  const paymentType = wager.get('paymentType') ?? 'USD';
  // Cents become dollars, points stay as they are: 600 cents are sent as 6, 200 points as 200.
  const price = (wager.get('price') ?? 0) / (paymentType === 'POINTS' ? 1 : 100);
  SiteAnalyticsManager.execute('games-buy_now', { game: wager.get('gameName') });
  SiteAnalyticsManager.execute('ecommerce-addTransaction', { transactionId: id, price });
  addItem({ ...choicesOf(bought), paymentType, transactionId: id, item_price: price, sku: id, category: 'no-cart' });
  SiteAnalyticsManager.execute('ecommerce-send');
}

export function sendOrderStatistics({ id: transactionId, payments = [], items }: Order) {
  // An order without payments has a price of `null`, which keeps it apart from one whose payments
  // add up to 0.
  const price = payments.length ? payments.reduce((sum, { amount }) => sum + amount, 0) / 100 : null;
  SiteAnalyticsManager.execute('ecommerce-addTransaction', { transactionId, price });
  const ofOrder = { transactionId, category: 'cart' };
  for (const item of items.filter(wasPlaced)) {
    // `bought` is `false` for other types, so `boughtIn` is never asked about a discount.
    const bought = ['WAGER', 'SUBSCRIPTION'].includes(item.type) && boughtIn(item);
    if (bought)
      addItem({ ...choicesOf(bought), ...ofOrder, item_price: (bought.wager.get('price') ?? 0) / 100, sku: item.id });
    if (item.type === 'DISCOUNT') {
      // Sent without its sign: an amount of -100 cents becomes 1.
      const item_price = Math.abs(item.payment.amount) / 100;
      addItem({ ...ofOrder, gameName: 'DISCOUNT', sku: 'DISCOUNT', item_price, item_quantity: 1 });
    }
  }
  SiteAnalyticsManager.execute('ecommerce-send');
}

function choicesOf({ wager, subscription }: Bought) {
  // A subscription's own duration goes before that of its wager, and the same number serves as
  // quantity and as count of draws.
  const draws = subscription?.get('subscriptionDuration') ?? wager.get('duration');
  return {
    gameName: wager.get('gameName'),
    item_quantity: draws,
    QuickPick: Number(!!wager.get('boards')[0]?.quickpick),
    [subscription ? 'NumberOfDrawSubscriptions' : 'NumberOfDraws']: draws,
    OptForContinuousPlay: Number(!!subscription?.get('autoRenew')),
    PlayMegaplier: Number(!!wager.get('multiplier')),
  };
}

/**
 * The zeros come first, so whatever the item brings replaces them. A discount has no choices and
 * keeps them all.
 */
const addItem = (item: Record<string, unknown>) =>
  SiteAnalyticsManager.execute('ecommerce-addWagerItem', {
    QuickPick: 0,
    NumberOfDraws: 0,
    NumberOfDrawSubscriptions: 0,
    OptForContinuousPlay: 0,
    PlayMegaplier: 0,
    playStyle: 0,
    drawSelection: 0,
    ...item,
  });
