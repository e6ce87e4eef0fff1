/*
 * Sells and gives out tickets where purchases go through a shopping cart. Launching a game only
 * opens its popup; the game inside then asks for each ticket, and `serveGame` passes the request
 * to `getFreeTicket` or `buyTicket` and posts the result back into the same popup, or closes it if
 * there is none. `RevealManager` holds the game and ticket in hand, `served` the popups being
 * answered, and `cartDeleteDefer` the open question about the cart. Exclusion, money and the limit
 * on unfinished games are checked at the launch and again for each paid ticket, because they can
 * change in between.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';
import { TaskRetryManager } from 'site/core/utils/managers/TaskRetryManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { asPayment } from 'site/core/utils/session/payment';
import { Session } from 'site/core/utils/session/Session';
import { persistent } from 'site/core/utils/storage/storage';
import { EinstantRevealSummary } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { type EinstantWager, EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { EinstantGamesServiceManager as games } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { buyInVenue } from 'site/game/common/utils/protocol/buyInVenue';
import { WagerPurchaseProtocolFactory } from 'site/game/common/utils/protocol/WagerPurchaseProtocolFactory';
import { tellIfExcluded } from 'site/game/common/utils/purchase/buyer';
import { wasPlaced } from 'site/game/common/utils/purchase/orders';
import { texts } from 'site/nls/i18n';
import { refreshAfterGame } from '../launch/afterGame';
import { heldGame, launchGame } from '../launch/launchGame';
import { tellError } from '../launch/tellPlayer';
import { type EinstantPopupView, openGame } from '../views/EinstantPopupView';
import { alone, buyAs } from './BaseEinstantsPurchaseManager';
import type { EinstantsPurchaseManager } from './EinstantsPurchaseManager';
import { isSame } from './sameGame';

/** As the game has built it. */
type GameWager = Partial<EinstantWager>;

/** The games that wait for an answer: each gets one ticket at a time. */
const served = new WeakSet<EinstantPopupView>();
/**
 * Resolves the latest question about the cart. An answer that comes twice changes nothing, since a
 * promise settles once.
 */
let cartDeleteDefer: ((isAllowed: boolean) => void) | undefined;

/** In a venue a game asks the app for each ticket, which goes through the cart to the terminal. */
export const EinstantsShoppingCartPurchaseManager: EinstantsPurchaseManager = {
  // Anonymous players may buy here as well as fully registered ones. The manager is passed along
  // so that the purchase can start afresh after a sign-in.
  buyWager() {
    const { FULL, ANONYMOUS } = MobileConfig.registrationLevels;
    return alone(() => buyAs([FULL, ANONYMOUS], EinstantsShoppingCartPurchaseManager, openForMoney));
  },
  tryWager: () => alone(() => open('TRY')),
  launchUnfinishedGame: () => alone(() => launchGame(EinstantsShoppingCartPurchaseManager, true)),

  // Answers true or rejects, but never answers false.
  async hasPermission() {
    await (await WagerPurchaseProtocolFactory.getProtocol()).hasPermission();
    return true;
  },
  initializeProtocol: async () => (await WagerPurchaseProtocolFactory.getProtocol()).initialize(),

  refreshCartCount: () => MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT),
  answerCartPurge: (isAllowed) => cartDeleteDefer?.(isAllowed),
  placeTryWager: (wager) => serveGame(wager, getFreeTicket),
  prepareShoppingCartAndDoBuyWagerPurchase: (wager) => serveGame(wager, buyTicket),
};

async function openForMoney() {
  if (tellIfExcluded()) return;
  const unfinished = await countUnfinished();
  // Refuses at the limit itself: with a limit of 3, two unfinished games pass and three don't.
  // While the limit is unknown the comparison with NaN is false, and the launch goes on.
  if (unfinished && unfinished >= unfinishedLimit()) return tellError(texts.eInstantUnfishedGamePopupMessage);
  // A card or enough money will do. The account is reloaded only for a player without a card, and
  // a game that has no price yet counts as costing 0.
  if (!(await hasCardForPayment()) && (await lacks(heldGame().price)))
    return offerWayToPay('#gameOverPopup', '#player/managePayments/addCard');
  // Both handlers stand in one `then`, so that a failure of `open` isn't reported as one of
  // Bluetooth.
  await EinstantsShoppingCartPurchaseManager.initializeProtocol().then(
    () => open('BUY'),
    () => tellError(texts.cannotEnableBle),
  );
}

/**
 * A new ticket that carries nothing but its type replaces the one in hand, so the launch can't
 * pick up data of an earlier game.
 */
function open(wagerType: 'TRY' | 'BUY') {
  RevealManager.setIsTryMode(wagerType === 'TRY');
  RevealManager.setTicket(new EinstantWagerModel({ wagerType }));
  RevealManager.setSuspendedWO(false);
  return launchGame(EinstantsShoppingCartPurchaseManager);
}

/** A game that gets no ticket would wait for ever, so it is closed. */
async function serveGame(
  asked: GameWager,
  getTicket: (wager: GameWager, frame: EinstantPopupView) => Promise<EinstantWagerModel | undefined>,
) {
  const frame = openGame();
  // A repeated request gets no answer of its own; the one under way will reach the game. The popup
  // is marked before the first await, so even two requests in direct succession yield one ticket.
  if (!frame || served.has(frame)) return;
  served.add(frame);
  try {
    // The flag is taken back on success and on failure alike, before the popup gets its message or
    // is closed.
    const ticket = await getTicket(prepareReveal(asked), frame).finally(() => {
      frame.awaitsTicket = false;
    });
    if (ticket) frame.post({ message: 'placeWagerResponse', wager: ticket.toJSON() });
    else frame.close();
  } catch (error) {
    frame.close();
    tellError(failureText(error));
  } finally {
    // From here on the same popup can ask for its next ticket.
    served.delete(frame);
  }
}

/** Takes over what the player has chosen in the game. */
function prepareReveal(wager: GameWager): GameWager {
  const { spots, amount, wagerType } = wager;
  const { versionId, availablePrices = [] } = heldGame();
  // The amount becomes the price only where the game offers several: with prices of 100 and 500
  // and an amount of 500, `buyTicket` then checks the balance against 500. With a single price the
  // held one stays.
  RevealManager.getReveal()?.set({ ...(spots && { spots }), ...(availablePrices.length > 1 && { price: amount }) });
  RevealManager.setTicket(new EinstantWagerModel({ wagerType }));
  // The version of the game in hand replaces whatever the game sent; `awaitTicket` later finds the
  // ticket by it.
  return { ...wager, revealVersionId: Number(versionId) };
}

async function getFreeTicket() {
  try {
    return (await games.placeEinstanceWager(new EinstantRevealSummary(heldGame()), true)).model;
  } catch (error) {
    // Only the limit on free tickets has a text of its own; any other failure gets the general
    // one.
    const isAtLimit = error instanceof ServiceError && error.code === 'TRY_WAGER_LIMIT_EXCEED_ERROR';
    throw new ErrorForPlayer(isAtLimit ? texts.instantGameTryLimitReachedMessage : texts.tryTicketFailed);
  }
}

/** Whatever can stand in the way is asked before the cart loses anything. */
async function buyTicket(wager: GameWager, frame: EinstantPopupView) {
  if (!Session.isAuthenticated()) throw new ErrorForPlayer(texts.sessionTimeout);
  if (tellIfExcluded()) return undefined;
  // No ticket comes back from here, so `serveGame` closes the popup while the player is shown the
  // way to pay.
  if (await lacks(heldGame().price ?? wager.amount)) return offerWayToPay('#noFundPopup', '#player/depositAmount');
  // Here the limit itself still passes: with a limit of 3, three unfinished games are allowed and
  // four are not. An unknown limit is NaN and refuses every count, unlike at the launch.
  const isWithinLimit = (await countUnfinished()) <= unfinishedLimit();
  if (!isWithinLimit) throw new ErrorForPlayer(texts.eInstantUnfishedGamePopupMessage);
  const cart = await ShoppingCartManager.getCart();
  if (cart.get('items').length && !(await mayPurgeCart(frame))) return undefined;
  // Must be read before paying, or the new ticket couldn't be told from unplayed ones of the same
  // game.
  const { model: older } = await games.getEinstanceUnattemptedWagers();

  const prepareCart = async () => {
    // The game ends when the app is put aside, also for the phone's question about Bluetooth.
    if (openGame() !== frame) return undefined;
    // Stays set through payment and hand-over, until `serveGame` takes it back.
    frame.awaitsTicket = true;
    // Emptying comes right before adding, so the order consists of this one ticket.
    const cartId = await ShoppingCartManager.clearAllItemFromCart();
    await games.addEinstantWagerToCart(cartId, wager);
    return cartId;
  };
  const order = await asPayment(() => whileWaiting(buyInVenue(prepareCart)), true);
  if (!order) return undefined;
  if (!order.items.every(wasPlaced)) throw new ErrorForPlayer(texts.cartReciptFailedWagerMsgNew);
  loader('show', texts.orderProcessingText);
  // The order has been placed by now, so a failure from here on concerns the delivery and not the
  // payment.
  const ticket = await whileWaiting(awaitTicket(wager, older.models));
  // A game that has ended during the hand-over leaves its ticket to the lobby.
  if (openGame() !== frame) void refreshAfterGame();
  return ticket;
}

/**
 * The game puts the question to the player, and its reply arrives through `answerCartPurge`. Until
 * then the purchase rests and the popup counts as being served.
 */
function mayPurgeCart(frame: EinstantPopupView) {
  frame.post({ message: 'confirmCartPurge' });
  return new Promise<boolean>((resolve) => {
    cartDeleteDefer = resolve;
  });
}

/** The games' servers hear of an order a little later. */
function awaitTicket({ revealVersionId }: GameWager, older: EinstantWagerModel[]) {
  const known = older.map((ticket) => ticket.get('externalTransactionId'));
  // With ticket A known from before and A and B listed now, both of the same version, only B
  // qualifies.
  const isBought = ({ attributes: ticket }: EinstantWagerModel) =>
    isSame(ticket.revealVersionId, revealVersionId) && !known.includes(ticket.externalTransactionId);
  return TaskRetryManager.runWithRetry({
    label: 'EinstantsShoppingCartPurchaseManager._doWagerPurchaseWithPopulatedCart',
    async retryLogicFunction() {
      const ticket = (await games.getEinstanceUnattemptedWagers(true)).model.find(isBought);
      // An error is what makes the helper try again, so a list without the ticket is treated like
      // a failed request.
      if (!ticket) throw new Error('The ticket is not there yet');
      return ticket;
    },
    retryLimit: 7,
    timeBetweenAttempts: 500,
    timeBetweenAttemptsMultiplier: 1.5,
  }).catch(() => {
    // Says that the ticket is paid for, so that the player doesn't take the failure for a purchase
    // that never happened.
    throw new ErrorForPlayer(`${texts.gameTicketFailed} ${texts.gameTicketIsPaid}`);
  });
}

const countUnfinished = async () => (await games.getEinstanceUnfinishedWagers()).model.length;

/** No number before the first catalogue has named it. */
const unfinishedLimit = () => Number(persistent.get('unfinished_wager_count') ?? Number.NaN);

/**
 * Cards that can't be read count as none; the balance then decides, and the launch doesn't fail.
 */
const hasCardForPayment = () =>
  services.getPlayerCards().then(
    ({ model: cards }) => cards.some((card) => card.get('type') === 'CREDIT_DEBIT_ACCOUNT'),
    () => false,
  );

/** By the account as it is now: a game may just have won or cost something. */
async function lacks(price: number | string = 0) {
  await Session.loadPlayerAccount();
  // An exact balance is enough: 1000 covers a price of 1000, and 999 doesn't. An unknown balance
  // counts as 0.
  return (Session.getPlayerData()?.balance ?? 0) < Number(price);
}

/** A voucher can't be topped up. */
function offerWayToPay(guestsPopup: '#gameOverPopup' | '#noFundPopup', paymentPage: string): undefined {
  if (Session.anonymousVoucherLogin) UserBalanceManager.openGameOverPopup(guestsPopup);
  else UserBalanceManager.openAddCardPopup(paymentPage, texts.goToPaymentSourceAddCardText);
}
