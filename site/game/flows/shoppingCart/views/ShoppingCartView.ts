/*
 * Shows the cart's items with their total and lets the player edit, delete, pay by points, get
 * playslips or check out. `loadData` is where `cart`, `failure` and `loyaltyPoints` are set,
 * `render` draws from them, and `refresh` does one after the other. Deleting and choosing points
 * go through `change`, which refreshes after success and failure alike. Handlers find their item
 * by the card's id in the cart that is currently shown, and `checkout` receives that same cart to
 * compare with the platform's.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { type CartItem, ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { passesThrough, ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { countOf } from 'site/game/common/utils/countOf';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { isQPRow } from 'site/game/common/utils/wager/boards';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { generateQCode } from 'site/game/common/utils/wager/handOff';
import { chargeOf } from 'site/game/common/utils/wager/prices';
import { playslipOf } from 'site/game/common/utils/wager/subscribing';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { cardIdAt, formatPoints, wagerCard } from 'site/game/common/utils/wager/wagerCard';
import { ShowQCodeCarouselPopupView } from 'site/game/common/views/ShowQCodeCarouselPopupView';
import { TicketsView } from 'site/game/common/views/TicketsView';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import CartItemActionsTmpl from '../templates/CartItemActionsTmpl.html';
import EInstantItemTmpl from '../templates/EInstantItemTmpl.html';
import ShoppingCartTmpl from '../templates/ShoppingCartTmpl.html';
import { calculateAmount, isEInstant, wagerIn } from '../utils/cartCharge';
import { checkout } from '../utils/checkout';

const { EVENTS } = MessageBus;

/** What lies in the cart, to be changed and paid; where nothing is sold, the same as playslips for a retailer. */
export class ShoppingCartView extends TicketsView {
  /**
   * After a failed reading this is an empty model, so that `items` and `render` work without a
   * special case.
   */
  declare private cart: ShoppingCartModel;
  declare private loyaltyPoints: number;
  /** Why the cart isn't known, as markup. */
  declare private failure: string | undefined;
  /**
   * Marks the `loadData` call that began last. Only its identity counts; the object stays empty.
   */
  declare private latestReading: object;

  override get viewName() {
    return 'shoppingCartView';
  }

  override events() {
    return {
      ...super.events(),
      'click [data-qz-selector=editTicket]': this.editTicket,
      'click [data-trigger=deleteWager]': this.deleteWager,
      'click [data-qz-selector=showPlayslipPopupForWager]': this.generateQCode,
      'click [data-qz-selector=showPlayslipPopupForCart]': this.generateQCodeForCart,
      'change [data-qz-selector=useLoyaltyPoints]': this.useLoyaltyPoints,
      'click [data-qz-selector=checkout]': () => checkout(this.cart, () => this.refresh()),
      'click [data-qz-selector=tryAgain]': () => this.carryOut(() => this.refresh()),
    };
  }

  override messageBusEventHandlers() {
    return {
      ...this.atSignIn(this.refresh),
      [EVENTS.CART_REPLACED]: this.refresh,
    };
  }

  override async handlePageChange() {
    WagerManager.deleteWagerModel();
    WagerManager.deleteSubscriptionModel();
    loader('show', texts.shoppingCartProgress.shoppingCartIsBeingLoaded);
    await whileWaiting(this.loadData());
    await this.changePage();
    NavigationManager.reset();
    NavigationManager.setLoginSuccessfulUrl(NavigationUtils.getCurrentRoute());
    NavigationManager.setRegistrationSuccessfulUrl('#player/managePayments/addCard');
  }

  override render() {
    const { enablePlayslip, maximumShoppingCartItems, ageVerificationEnabled } = MobileConfig;
    const { money, points } = calculateAmount(this.items);
    // After a failure the count is left undefined, because the empty model would claim 0 items.
    this.renderPanels({
      title: enablePlayslip ? texts.digitalPlayslip : texts.shoppingCart,
      showNav: true,
      cartItemCount: this.failure ? undefined : this.items.length,
    });
    // The total is in points only when no money is due. Money 0 and points 500 show the points;
    // money 2 and points 500 show the dollars with the points beside them; with both at 0, zero
    // dollars are shown.
    return this.renderTemplate(ShoppingCartTmpl, {
      failure: this.failure,
      cards: this.items.map((item) => this.cardOf(item)).join(''),
      freeTickets: (this.cart.get('cartPromotion')?.wagers ?? []).map(({ gameName, boards }) => ({
        game: GameConfigurationManager.getGameConfiguration(gameName ?? '') ?? { displayName: gameName },
        plays: countOf(boards.length, 'onePlay', 'plays'),
        info: format(texts.freeTicketDetailsInfo, gameName),
      })),
      hasRoom: this.items.length < maximumShoppingCartItems,
      offersPlayslip: ageVerificationEnabled && !this.items.some(isEInstant),
      total: money || !points ? inDollars(money) : formatPoints(points),
      pointsBesides: money && points && formatPoints(points),
    });
  }

  async refresh() {
    await this.whileShown(this.loadData());
    this.render();
  }

  override wagerOf(cardId: string | undefined) {
    const item = this.itemOf(cardId);
    return item && wagerIn(item);
  }

  editTicket(event: DomEvent) {
    const item = this.itemOf(cardIdAt(event));
    const wager = item && wagerIn(item);
    if (!wager) return;
    // This wager comes from the cart, so the state of a favorite must not linger when the wizard
    // opens.
    FavoritesManager.resetState();
    WagerManager.edit(wager, '#cart');
    // A subscription is put there in both cases, a fresh one if the item has none, so that none
    // from an earlier edit is left.
    WagerManager.putSubscriptionModel(item.subscription ?? new SubscriptionModel());
    // A single row that isn't a quick pick opens the wizard as `handpicked`.
    const pickMethod = wager.get('rows').every(isQPRow) ? 'quickpick' : 'handpicked';
    NavigationUtils.redirect(`#game/${gameOf(wager).classname}/wizard/2/${pickMethod}/edit`);
  }

  async deleteWager(event: DomEvent) {
    const item = this.itemOf(cardIdAt(event));
    if (!item) return;
    // Kept before the removal, because the second report needs it when the item is already gone.
    const gameName = wagerIn(item)?.get('gameName');
    const { deleteCartHeader: header, deleteCartConfirm: body } = texts;
    SiteAnalyticsManager.execute('ecommerce_cart-delete', { gameName });
    // `replace` with a text changes only the first match and heeds case, hence "Cart" for the
    // header and "cart" for the body. A text without that word stays as it is.
    const question = MobileConfig.enablePlayslip
      ? { header: header.replace('Cart', 'Digital Playslip'), body: body.replace('cart', 'digital playslip') }
      : { header, body, cancelButtonLabel: texts.decline };
    if (!(await this.askToConfirm(question))) return;
    const isDeleted = await this.change(() => ShoppingCartManager.removeItem(item));
    // The first report tells of the tap, this one only of a removal that went through.
    if (isDeleted) SiteAnalyticsManager.execute('ecommerce_cart-confirm-delete', { gameName });
  }

  generateQCode(event: DomEvent) {
    this.showPlayslip(this.itemOf(cardIdAt(event)));
  }

  generateQCodeForCart() {
    if (MobileConfig.allowMultiWagerQRCode) this.showPlayslip(this.items[0]);
    else MessageBus.publish(EVENTS.OPEN_POPUP, { popupClass: ShowQCodeCarouselPopupView });
  }

  useLoyaltyPoints(event: DomEvent) {
    const item = this.itemOf(cardIdAt(event));
    if (!item?.wager) return undefined;
    // The wager's price in money is used as its number of points, one for one. An unticked box
    // gives undefined, which takes the points off the item again.
    const points = (event.currentTarget as HTMLInputElement).checked ? chargeOf(item.wager).money : undefined;
    // Taking points off needs no check. Otherwise the balance must cover this wager and the points
    // already in the cart: a price of 2 with 3 points on other items asks for 5. If it doesn't,
    // nothing is updated, and the refresh in `change` draws the box as the cart has it.
    return this.change(async () => {
      const mayChange =
        !points || (await UserBalanceManager.canPay({ points: points + calculateAmount(this.items).points }));
      if (mayChange) await ShoppingCartManager.updatePaymentType(item, points);
    });
  }

  private get items() {
    return this.cart.get('items');
  }

  private itemOf(cardId: string | undefined) {
    return this.items.find(({ id }) => String(id) === cardId);
  }

  /** Never fails: a cart that can't be read is shown as that, not as an empty one. */
  private async loadData() {
    // A new object for each call. If a second reading begins while the first is under way, the
    // first no longer matches `latestReading`, and its answer is dropped even if it arrives last.
    const reading = {};
    this.latestReading = reading;
    // Started before the cart is read and awaited after it, so the two run side by side. With
    // rewards switched off this is false, which becomes 0 below.
    const points = MobileConfig.allowRewards && UserBalanceManager.readPoints();
    const read = await readCart().then(
      (cart) => ({ cart, failure: undefined }),
      (error) => ({ cart: new ShoppingCartModel(), failure: failureText(error) }),
    );
    const loyaltyPoints = (await points) || 0;
    // Cart, failure and points are set together, so the screen doesn't mix two readings. `failure`
    // is copied even when undefined, which clears the message of an earlier failure.
    if (this.latestReading === reading) Object.assign(this, read, { loyaltyPoints });
  }

  /** Whatever the answer, the screen then shows what the platform has. */
  private change(work: () => Promise<void>) {
    // `finally` refreshes after success and failure alike and passes the failure of `work` on to
    // `carryOut`, so the caller still learns whether the change went through.
    return this.carryOut(() => work().finally(() => this.refresh()), this.$(':input:enabled'));
  }

  private showPlayslip(item: CartItem | undefined) {
    const { subscription, wager } = item ?? {};
    // The wager is cloned because `originSource` is set on it below, and the one in the cart must
    // not carry that mark.
    const played = subscription ? playslipOf(subscription) : wager?.clone();
    if (played) generateQCode(played.set('originSource', subscription ? 'sub' : 'wager'));
  }

  private cardOf(item: CartItem) {
    const { id, subscription, description: name, amount } = item;
    // Comes before the search for a wager, since an item without one would otherwise end as an
    // empty string.
    if (isEInstant(item)) return EInstantItemTmpl({ texts, id, name, cost: inDollars(amount ?? 0), isInCart: true });
    const wager = wagerIn(item);
    if (!wager) return '';
    // Charged without the duration that `calculateAmount` passes for a subscription, so these are
    // not the figures of the total there.
    const { money, points } = chargeOf(wager);
    const mayUsePoints = !subscription && !gameOf(wager).isKeno && !Session.anonymousVoucherLogin;
    // An item already paid by points keeps the choice, so that it can be undone. Otherwise the
    // points must cover the price: a wager of 2 is offered with 2 points but not with 1.
    const offersPoints = mayUsePoints && (points > 0 || (money > 0 && this.loyaltyPoints >= money));
    return wagerCard({
      id,
      wager,
      subscription,
      details: [{ label: texts.ticketNumber, value: id }],
      actions: CartItemActionsTmpl({ texts, id, offersPoints, usesPoints: points > 0 }),
      tools: subscription ? ['delete'] : ['favorite', 'delete'],
    });
  }
}

/** After the rules, which tell a wager's options; the cart can be paid without them. */
async function readCart() {
  await GameConfigurationLoader.loadGameRuleSets().catch((error) => console.warn('[cart] shown without rules', error));
  const cart = await ShoppingCartManager.getCart();
  // Where `venuo` is set, items that `passesThrough` picks out are removed before the cart is
  // shown.
  const leftOver = MobileConfig.venuo ? cart.get('items').filter(passesThrough) : [];
  if (!leftOver.length) return cart;
  // One failed removal fails the whole reading, which `loadData` then shows as a failure. After
  // success the cart is read once more, as `cart` still holds the removed items.
  await Promise.all(leftOver.map(ShoppingCartManager.removeItem));
  return ShoppingCartManager.getCart();
}
