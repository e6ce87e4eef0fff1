import { MobileConfig } from 'site/config/MobileConfig';
import { generateUUID } from 'site/core/utils/common/identifiers';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';
import type { ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { cartIsFull, ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { texts } from 'site/nls/i18n';

/** As the platform's cart knows the games' supplier. */
const SUPPLIER = 'Wubbet';

/** For how many more tickets the cart has room; fails where the player can add none. */
export async function roomForTickets() {
  if (Session.isAuthenticated() && Session.getACL().eInstants === false)
    throw new ErrorForPlayer(texts.activateAccount);
  return requireRoom(await ShoppingCartManager.getCart(), 1);
}

/**
 * Puts tickets of one price, in cents, into the cart, and gives how many there are: those that were saved before a failure
 * stay there.
 */
export async function addToCart(game: EinstantReveal, amount: number, count: number): Promise<number> {
  const { venuo } = MobileConfig;
  const cart = await ShoppingCartManager.getCart();
  requireRoom(cart, count);
  if (venuo && Session.anonymousVoucherLogin) requireFunds(cart, amount * count);
  const cartId = await ShoppingCartManager.createCart();
  const save = () => EinstantGamesServiceManager.addEinstantWagerToCart(cartId, ticketOf(game, amount));
  try {
    await (venuo ? inTurn : atOnce)(save, count);
    return count;
  } catch {
    const added = await countSince(cart);
    if (added > 0) return Math.min(added, count);
    throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
  } finally {
    MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT);
  }
}

const ticketOf = (game: EinstantReveal, amount: number): Partial<EinstantWager> => ({
  amount,
  channel: 'Mobile',
  currency: 'USD',
  organizationName: SUPPLIER,
  productId: game.productId,
  revealId: Number(game.id),
  revealName: game.name,
  revealVersionId: Number(game.versionId),
  // What is no number travels as null.
  ...(MobileConfig.venuo && { spots: Number.parseInt(String(game.defaultNumberOfSpots), 10) }),
  subChannel: 'handheld terminal',
  wagerType: 'BUY',
  clientWagerId: generateUUID(),
});

async function inTurn(save: () => Promise<unknown>, count: number) {
  for (let saved = 0; saved < count; saved++) await save();
}

/** A failure waits for the rest, so that the cart is counted when nothing is on its way. */
async function atOnce(save: () => Promise<unknown>, count: number) {
  const saves = Array.from({ length: count }, save);
  await Promise.allSettled(saves);
  await Promise.all(saves);
}

/** A ticket whose answer got lost is there all the same. */
async function countSince(earlier: ShoppingCartModel) {
  const cart = await ShoppingCartManager.getCart().catch(() => {
    throw new ErrorForPlayer(texts.addingUnconfirmed);
  });
  return ShoppingCartManager.roomIn(earlier) - ShoppingCartManager.roomIn(cart);
}

function requireRoom(cart: ShoppingCartModel, count: number) {
  const room = ShoppingCartManager.roomIn(cart);
  if (room < count) throw new ErrorForPlayer(cartIsFull());
  return room;
}

/** A voucher can't be topped up. */
function requireFunds(cart: ShoppingCartModel, more: number) {
  const total = cart
    .get('items')
    .reduce((sum, { wager, subscription }) => sum + ((wager ?? subscription?.get('wager'))?.get('price') ?? 0), more);
  if (total > (Session.getPlayerData()?.balance ?? 0)) throw new ErrorForPlayer(texts.notEnoughFunds);
}
