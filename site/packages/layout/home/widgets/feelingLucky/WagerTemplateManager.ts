/*
 * Turns an amount into quick-pick wagers and puts them in the cart. The cart is read first,
 * because its free room goes to the platform along with the amount. Each template that comes back
 * becomes a wager, one after another, and a single call adds them together.
 */
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { WagerTemplate } from 'site/externalServices/qz/services/v1/QuickPickServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { createWager } from 'site/game/common/utils/wager/newWager';
import { fillWithQuickPicks, requireGame } from 'site/game/common/utils/wager/quickPicks';
import { texts } from 'site/nls/i18n';

/** Makes wagers of what the platform proposes for an amount. */
export const WagerTemplateManager = {
  /** All of them or none. */
  async addWagersToCart(amount: number) {
    const cart = await ShoppingCartManager.getCart();
    const room = ShoppingCartManager.roomIn(cart);
    // A full cart ends it before the platform is asked for anything.
    if (room <= 0) throw new ErrorForPlayer(texts.shoppingCartMaxReached);
    const { wagerTemplates = [] } = (await services.getGameTemplates(amount, room)).body;
    if (!wagerTemplates.length) throw new ErrorForPlayer(texts.generalError);
    // Gathered here first, so that an error in any one of them is thrown before the cart is
    // touched.
    const wagers: WagerModel[] = [];
    // The platform picks for one wager at a time.
    for (const template of wagerTemplates) wagers.push(await generateWagerModel(template));
    await ShoppingCartManager.addToCart(wagers, cart.get('items'));
    MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT);
  },
};

async function generateWagerModel(template: WagerTemplate) {
  const { gameName, multiplier, betType, drawName, addonWagerTemplates, numberOfBoards } = template;
  const game = await requireGame(gameName);
  const wager = createWager(game).set({ duration: 1, multiplier });
  if (betType) wager.set({ betType });
  if (drawName) wager.set('drawNames', [drawName]);
  // Only the presence of add-on templates counts; what they contain isn't read.
  if (addonWagerTemplates?.length) wager.setSimpleFendrelAddOnWager(game);
  // The numbers are picked after the bet type and draw have been set, and the filled wager is what
  // goes to the platform last.
  await fillWithQuickPicks(wager, game, numberOfBoards);
  return services.setWager(wager, game);
}
