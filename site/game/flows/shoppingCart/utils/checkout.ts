/*
 * Takes the cart from the tap on checkout to a paid order. `checkout` sees to the sign-in and the
 * player's consent, with a confirmation first where age verification is on, and `doCheckout` then
 * gives `payThenShow` the steps to pay, show the receipt or tell a failure. Before paying, the
 * cart is read again and must have the same `contentOf` as the one on the screen. That comparison
 * also leads to an earlier try that was paid after all.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { persistent } from 'site/core/utils/storage/storage';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import type { CartItem, ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { buyInVenue, requireDrawGames } from 'site/game/common/utils/protocol/buyInVenue';
import { checkoutCart } from 'site/game/common/utils/protocol/HttpWagerPurchaseProtocol';
import { findOrder } from 'site/game/common/utils/protocol/OrderHistoryUtils';
import { agreesToDraws, announcedDraws, playsAsAnnounced } from 'site/game/common/utils/purchase/announcedDraws';
import { hasBuyersAccount, requireSignIn } from 'site/game/common/utils/purchase/buyer';
import { confirmPurchase } from 'site/game/common/utils/purchase/confirmPurchase';
import { payThenShow, tellPurchaseFailure } from 'site/game/common/utils/purchase/payThenShow';
import { sendOrderStatistics } from 'site/game/common/utils/purchase/statistics';
import { firstDrawOf } from 'site/game/common/utils/wager/firstDrawOf';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { calculateAmount, isEInstant } from './cartCharge';
import { PaymentManager } from './PaymentManager';

const { EVENTS } = MessageBus;

/** Buys the cart as the player sees it. After a failure it may be another, and `refresh` shows it anew. */
export async function checkout(shown: ShoppingCartModel, refresh: () => unknown) {
  // Worked out from the cart on the screen, so the confirmation and the later balance check use
  // the same figures.
  const charge = calculateAmount(shown.get('items'));
  if (!MobileConfig.ageVerificationEnabled) {
    // The order matters: the question about draws comes only after a successful sign-in. No
    // `canPay` is passed, so the default lets the payment go on without a balance check.
    if ((await requireSignIn()) && (await agreesToItsDraws(shown))) await doCheckout(shown, refresh);
    return;
  }
  confirmPurchase({
    amount: charge.money,
    cartPoints: charge.points,
    async confirmationCallback() {
      // A sign-in may bring more into the cart, so the player confirms again after it.
      if (!(await requireSignIn())) return;
      if (Session.getACL().draw_games === 0 && !hasBuyersAccount())
        MessageBus.publish(EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP);
      else if (await agreesToItsDraws(shown))
        await doCheckout(shown, refresh, () => UserBalanceManager.canPay(charge, PaymentManager.offerWayToPay));
    },
  });
}

/** Asks once: from then on the player knows of the new draws. */
async function agreesToItsDraws(shown: ShoppingCartModel): Promise<boolean> {
  const tickets = announcedDraws.of(shown.get('items'));
  // True for an empty list as well, so a cart without announced draws raises no question.
  if (tickets.every(playsAsAnnounced)) return true;
  // An earlier try, of which the player heard nothing, may have paid it in time.
  const cart = await whilePlayerStays(ShoppingCartManager.getCart().catch(() => shown));
  // True without having asked: `pay` makes the same comparison and then either finds the earlier
  // order or reports the change.
  if (contentOf(cart) !== contentOf(shown)) return true;
  if (!(await whilePlayerStays(agreesToDraws(tickets)))) return false;
  // Stores the draw just agreed to, so that the next try finds the tickets as announced. A wager
  // without a first draw keeps the one it had.
  announcedDraws.keep(tickets.map(({ wager, draw }) => ({ wager, draw: firstDrawOf(wager) ?? draw })));
  return true;
}

function doCheckout(shown: ShoppingCartModel, refresh: () => unknown, canPay = async () => true) {
  const cartId = shown.get('id') ?? '';
  return payThenShow({
    receipt: MobileConfig.terminalWagerMode ? 'terminalWagerCartReceipt' : 'cartReceipt',
    async pay(): Promise<Order | undefined> {
      // Runs before the cart is read, so that the comparison and the payment work on what this
      // step leaves behind.
      await ShoppingCartManager.addFreeTicketsIfNeeded();
      const cart = await ShoppingCartManager.getCart();
      if (contentOf(cart) !== contentOf(shown)) {
        // An earlier try, of which the player heard nothing, may have paid it.
        const order = cart.id === cartId ? undefined : await findOrder(cartId);
        if (!order) throw new ErrorForPlayer(texts.buying.cartChanged);
        return order;
      }
      // Asked only once the cart is known to be the one shown, because `charge` was worked out
      // from that one. A refusal ends without an order and without an error.
      if (!(await whilePlayerStays(canPay()))) return undefined;
      if (MobileConfig.terminalWagerMode) return leaveForTerminal();
      if (!MobileConfig.venuo) return checkoutCart(cart).catch(unlessChanged(cart));
      // Has to pass before the purchase in the venue starts, as it throws for items that the
      // player may not buy.
      await requireAccess(cart.get('items'));
      return buyInVenue(async () => cartId);
    },
    show(order) {
      ShoppingCartManager.setOrder(order);
      sendOrderStatistics(order);
      return '#cartReceipt';
    },
    // The player is told first, then the cart is read and drawn again, since the failure may have
    // come from a change in it.
    tellFailure(error) {
      tellPurchaseFailure(error);
      refresh();
    },
  });
}

/** The platform refuses a cart that has changed on another phone, but not in words that say so. */
const unlessChanged = (sent: ShoppingCartModel) => async (refusal: unknown) => {
  // Only a refusal is worth another reading. For other failures, or when that reading fails, the
  // sent cart is compared with itself and the original error is thrown on.
  const cart = outcomeOf(refusal) === 'refused' ? await ShoppingCartManager.getCart().catch(() => sent) : sent;
  throw contentOf(cart) === contentOf(sent) ? refusal : new ErrorForPlayer(texts.buying.cartChanged);
};

/**
 * A text to compare carts by: the cart's id, the item ids in their order and the total. Two items
 * that cost 2 and 3 give a total of 5; if the second now costs 4, the total is 6 and the texts
 * differ.
 */
const contentOf = (cart: ShoppingCartModel) =>
  JSON.stringify([cart.id, cart.get('items').map(({ id }) => id), calculateAmount(cart.get('items'))]);

/**
 * Nothing is paid here. The undefined result gives `pay` no order, and the receipt route shows the
 * cart as a code.
 */
function leaveForTerminal() {
  MessageBus.publish(EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
  NavigationUtils.redirect('#terminalWagerCartReceipt');
  return undefined;
}

async function requireAccess(items: CartItem[]) {
  const instants = items.filter(isEInstant).length;
  // One item that isn't an e-instant is enough to require access to draw games.
  if (instants < items.length) requireDrawGames();
  if (!instants) return;
  if (Session.getACL().eInstants === false) throw new ErrorForPlayer(texts.activateAccount);
  const { model: unattempted } = await services.getEinstanceUnattemptedWagers();
  // A missing limit counts as 0, which refuses every instant ticket.
  const limit = Number(persistent.get('unattempted_wager_count') ?? 0);
  // Tickets already waiting and those in the cart count together. With 3 waiting and 2 in the
  // cart, a limit of 5 lets them pass, while a limit of 4 throws and names the 4.
  if (unattempted.length + instants > limit)
    throw new ErrorForPlayer(format(texts.eInstantUnattemptedGamePopupMessage, limit));
}
