import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import { texts } from 'site/nls/i18n';
import { WagerPurchaseProtocolFactory } from './WagerPurchaseProtocolFactory';

/**
 * The `pay` of a purchase in a venue. `prepareCart` gives the id of the cart with all that is to be bought; it runs only
 * when the protocol is ready, so that a phone without Bluetooth loses nothing from its cart. Without an id nothing is bought.
 */
export async function buyInVenue(prepareCart: () => Promise<string | undefined>): Promise<Order | undefined> {
  const protocol = await WagerPurchaseProtocolFactory.getProtocol().catch(failWith(texts.cannotEnableBle));
  await whilePlayerStays(protocol.initialize().catch(failWith(texts.cannotEnableBle)));
  await whilePlayerStays(protocol.hasPermission().catch(failWith(texts.pleaseGrantPermissions)));
  const cartId = await prepareCart();
  if (cartId === undefined) return undefined;
  return protocol.doWagerPurchase(cartId).catch((error) => {
    if (error instanceof ErrorForPlayer) throw error;
    return failWith(texts.errorSubmittingBleWager)(error);
  });
}

export function requireDrawGames() {
  if (Session.getACL().draw_games === 0) throw new ErrorForPlayer(texts.acl_not_authorized_message);
}

const failWith =
  (text: string) =>
  (cause: unknown): never => {
    console.warn('[purchase] the protocol failed', cause);
    throw new ErrorForPlayer(text);
  };
