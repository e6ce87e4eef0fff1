/*
 * Shows the details of one order and puts a chosen item of it into the cart again. readDetails
 * keeps the items of the order in a field while describeOrder turns them into cards, and addToCart
 * later finds the clicked one there by its id. It then rebuilds the purchase for the game as it
 * can be played now.
 */
import type { DomEvent } from 'site/core/framework';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { OrderItem } from 'site/externalServices/qz/models/OrderModel';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { boughtIn } from 'site/game/common/utils/purchase/orders';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { playableGameOf, sameSubscription, sameWager } from 'site/game/common/utils/wager/orderAgain';
import { putIntoCart } from 'site/game/common/utils/wager/putIntoCart';
import { texts } from 'site/nls/i18n';
import { detailsHeader, factSheet } from '../utils/facts';
import { HISTORY } from '../utils/HistoryUtils';
import { describeOrder } from '../utils/orderFacts';
import { HistoryDetailView } from './HistoryDetailView';

/** What one cart held and what became of it; its wagers and subscriptions can go into the cart again. */
export class OrderDetailView extends HistoryDetailView {
  /**
   * Empty until the order has arrived, so that addToCart finds nothing before then.
   */
  declare private items: OrderItem[];

  override events() {
    return { 'click [data-qz-selector=addToCart]': (event: DomEvent) => this.carryOut(() => this.addToCart(event)) };
  }

  override header() {
    return detailsHeader('orderDetailsTitle', `${HISTORY}/orders`);
  }

  override async readDetails(id: string) {
    const items: OrderItem[] = [];
    // A late reply for another order fills a list of its own.
    this.items = items;
    // describeOrder needs the games' configuration as well as the order, and the two are read side
    // by side.
    const [{ model: order }] = await Promise.all([services.getOrder(id), GameConfigurationLoader.whenLoaded()]);
    items.push(...(order.get('items') ?? []));
    return describeOrder(items).map(factSheet);
  }

  private async addToCart({ currentTarget }: DomEvent) {
    // The data attribute is text, so the id is compared as text too.
    const item = this.items.find(({ id }) => String(id) === currentTarget.dataset.item);
    const bought = item && boughtIn(item);
    // An item that isn't found and one without a wager or subscription end in the same message.
    if (!bought) throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
    const game = await playableGameOf(bought.wager);
    const subscription = bought.subscription ? sameSubscription(bought.subscription, game) : new SubscriptionModel();
    // The wager of the rebuilt subscription goes first; where there is none, the bought wager is
    // rebuilt for the game.
    const wager = subscription.get('wager') ?? sameWager(bought.wager, game);
    const finished = { game, wager, subscription, quantity: 1, isEditing: false };
    await this.leadTo(putIntoCart(finished, texts.shoppingCartMaxReached));
  }
}
