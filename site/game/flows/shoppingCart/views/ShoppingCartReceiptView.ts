/*
 * Shows the order that a checkout left in `ShoppingCartManager`. `handlePageChange` takes it,
 * turns its wagers into cards and clears the cart before the page changes. E-instants and
 * discounts get no card; `render` picks them from the items by type. `items` and `cards` have to
 * be set before drawing, because the title, the template and the handlers read them.
 */
import type { DomEvent } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { awaitScript } from 'site/core/utils/loader/awaitScript';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { SocialSharingWidget } from 'site/core/widgets/SocialSharingWidget';
import { type EinstantWager, EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import type { OrderItem } from 'site/externalServices/qz/models/OrderModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import ThanksTmpl from 'site/game/common/templates/ThanksTmpl.html';
import { boughtIn, dataOf, wasPlaced } from 'site/game/common/utils/purchase/orders';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { cardIdAt, sharedValuesOf, type WagerCard, wagerCard } from 'site/game/common/utils/wager/wagerCard';
import { TicketsView } from 'site/game/common/views/TicketsView';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import EInstantItemTmpl from '../templates/EInstantItemTmpl.html';
import ShoppingCartReceiptTmpl from '../templates/ShoppingCartReceiptTmpl.html';
import { isEInstant } from '../utils/cartCharge';

/**
 * Also decides which items get a card: a type that isn't listed gets none, while a free wager gets
 * one without tools.
 */
const TOOLS: Record<string, WagerCard['tools']> = {
  WAGER: ['share', 'favorite'],
  SUBSCRIPTION: ['share'],
  FREE_WAGER: [],
};

/** What a cart has bought, once. Without an order it leads home. */
export class ShoppingCartReceiptView extends TicketsView {
  declare private items: OrderItem[];
  declare private cards: WagerCard[];

  override get viewName() {
    return 'shoppingCartReceiptView';
  }

  override events() {
    return { ...super.events(), 'click [data-qz-selector=unattempted-game]': this.openUnattemptedGame };
  }

  override async handlePageChange() {
    const order = ShoppingCartManager.takeOrder();
    // The route runs again when the network comes back.
    if (!order) return this.el.isConnected ? undefined : NavigationUtils.replace('#');
    this.items = order.items;
    this.cards = order.items.flatMap(toCard);
    // Not awaited, so the receipt doesn't wait for it. The cards are already built from the order
    // and need nothing from the cart.
    void ShoppingCartManager.clear();
    NavigationManager.reset();
    await this.changePage();
    // One item that wasn't placed is enough for the alert, which is shown only after the page has
    // changed.
    if (!this.items.every(wasPlaced))
      this.showAlert(texts.cartReciptFailedWagerMsgNew, texts.failureCallbackGenericTitle);
    // The widget asks by index among the shareable cards, so the others must be left out first.
    // For a wager, a free wager and a subscription, all placed, index 1 is the subscription.
    const shared = this.cards.filter(({ tools }) => tools?.includes('share'));
    void SocialSharingWidget.addTo(this, 'CartReceiptPage', (index) => {
      const { wager } = shared[index] as WagerCard;
      return sharedValuesOf(wager, gameOf(wager).classname ?? '');
    });
  }

  override updateTitle() {
    document.title = this.title;
  }

  override render() {
    // Failed e-instants and discounts are left out of the receipt, whereas a failed wager still
    // has its card from `toCard`.
    const placed = this.items.filter(wasPlaced);
    this.renderPanels({ title: this.title, showNav: true });
    return this.renderTemplate(ShoppingCartReceiptTmpl, {
      thanks: this.hasBought && ThanksTmpl({ texts, route: '#player/mytransactions', label: texts.transactionHistory }),
      cards: this.cards.map(wagerCard).join(''),
      instants: placed
        .filter(isEInstant)
        .map((item) => {
          const game = dataOf<EinstantWager>(item);
          return EInstantItemTmpl({ texts, id: item.id, name: game?.revealName, cost: inDollars(game?.amount ?? 0) });
        })
        .join(''),
      discounts: placed
        .filter(({ type }) => type === 'DISCOUNT')
        .map(({ payment }) => format(texts.buying.discount, inDollars(Math.abs(payment.amount)))),
    });
  }

  override wagerOf(cardId: string | undefined) {
    return this.cards.find(({ id }) => String(id) === cardId)?.wager;
  }

  openUnattemptedGame(event: DomEvent) {
    // The card id from the page is text, hence the comparison as strings. An item that isn't found
    // or has no data ends the tap without effect.
    const item = this.items.find(({ id }) => String(id) === cardIdAt(event));
    const bought = item && dataOf<EinstantWager>(item);
    if (!bought) return;
    void this.carryOut(async () => {
      const { model: waiting } = await this.whileShown(services.getEinstanceUnattemptedWagers());
      // The waiting ticket is preferred as the platform has it now. If none has the same
      // `revealId`, a model is made from the data in the order.
      const ticket = waiting.find((each) => each.get('revealId') === bought.revealId) ?? new EinstantWagerModel(bought);
      const { EinstantsActionManager } = await this.whileShown(
        awaitScript(import('site/game/einstants/utils/EinstantsActionManager')),
      );
      await EinstantsActionManager.openUnattemptedGame(ticket);
    });
  }

  private get hasBought() {
    // A discount alone is no purchase: if the wagers failed and only a discount was placed, the
    // title is that of the cart and no thanks are shown.
    return this.items.some((item) => item.type !== 'DISCOUNT' && wasPlaced(item));
  }

  private get title() {
    return this.hasBought ? texts.thankYou : texts.shoppingCart;
  }
}

/**
 * Gives a list of one card or none, so that `flatMap` drops the items that have no card.
 */
function toCard(item: OrderItem): WagerCard[] {
  const tools = TOOLS[item.type];
  const bought = tools && boughtIn(item);
  if (!bought) return [];
  const card = { ...bought, id: item.id, details: [{ label: texts.ticketNumber, value: item.id }] };
  // A failed wager says so in place of its cost and gets no `tools`, which also keeps it out of
  // sharing.
  if (!wasPlaced(item)) return [{ ...card, cost: texts.buying.notPlaced }];
  return [{ ...card, tools, cost: item.type === 'FREE_WAGER' ? texts.freeTicket : undefined }];
}
