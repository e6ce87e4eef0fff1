/*
 * Turns a player's ticket back into something to play. The two wizard entries and the cart share
 * createWagerModel, which loads the game's rules before it rebuilds the wager. The wizard path
 * leaves the wager and the subscription in WagerManager and redirects last, so that state is in
 * place before the route changes. The playslip skips all this and makes its code straight from the
 * stored wager.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { whileOnPage } from 'site/core/views/pageVisit';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { isFastDraw } from 'site/game/common/fastDrawGame';
import type { WizardType } from 'site/game/common/GameConfig';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { generateQCode } from 'site/game/common/utils/wager/handOff';
import { completeWager, playAgain } from 'site/game/common/utils/wager/newWager';
import { putIntoCart } from 'site/game/common/utils/wager/putIntoCart';
import { subscribe } from 'site/game/common/utils/wager/subscribing';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/i18n';
import type { TicketInDraw } from './ScanStoreNotifyManager';
import { asPlayed } from './storedWager';

/** Where a wizard is entered with a ticket's numbers. */
const STEPS: Record<WizardType, { once: string; subscription: string }> = {
  drawBasedGames: { once: '3/quickpick/create', subscription: '2/quickpick/create' },
  pickGames: { once: '3/build', subscription: '4/build' },
  kenoGames: { once: '2/build', subscription: '2/build' },
  bubblixGames: { once: '2/quickpick/create', subscription: '2/quickpick/create' },
};

/** The ticket's boards, stake, draws and options, as an ordinary wager at today's price. */
async function createWagerModel({ ticket, game }: TicketInDraw): Promise<WagerModel> {
  // Stops before any rules are loaded. openWizard relies on it too, as STEPS has no entry for a
  // game without a wizard type.
  if (!game.wizardType) throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
  await GameConfigurationLoader.requireRules([game]);
  const { wager: stored, draws = [] } = ticket.attributes;
  const played = asPlayed(stored);
  // A single draw with a name keeps that name; several draws, none, or one without a name become
  // "All".
  if (game.isZNT) played.set('drawNames', [(draws.length === 1 && draws[0]?.get('name')) || 'All']);
  const wager = playAgain(played, game);
  // The stored stake is put on after playAgain, and the wager is then completed with it. A fast
  // draw game, or a ticket with no stake or a stake of 0, keeps what playAgain gave.
  return stored.stake && !isFastDraw(game) ? completeWager(wager.set('stake', stored.stake), game) : wager;
}

export const reBuyNow = (item: TicketInDraw) => openWizard(item, 'once');
export const copySubscription = (item: TicketInDraw) => openWizard(item, 'subscription');

/** Gives the route to go on to. */
export async function addToCart(item: TicketInDraw) {
  const wager = await createWagerModel(item);
  const finished = { game: item.game, wager, subscription: new SubscriptionModel(), quantity: 1, isEditing: false };
  return putIntoCart(finished, texts.shoppingCartMaxReached);
}

export function showPlayslip({ ticket }: TicketInDraw) {
  generateQCode(asPlayed(ticket.get('wager')), 'pastDraw');
}

async function openWizard(item: TicketInDraw, kind: 'once' | 'subscription') {
  // Awaited before anything is stored, so a ticket that can't be rebuilt leaves the wager in
  // WagerManager as it was.
  WagerManager.putWagerModel(await whileOnPage(createWagerModel(item)));
  FavoritesManager.resetState();
  // Replaces what an earlier visit left: without it, buying once after copying a subscription
  // could still count as a subscription.
  WagerManager.putSubscriptionModel(new SubscriptionModel());
  if (kind === 'subscription') subscribe();
  const { classname, wizardType } = item.game;
  // The cast holds because createWagerModel has thrown for a game without a wizard type. For
  // example, "pck3" entered with "once" gives #game/pck3/wizard/3/build.
  NavigationUtils.redirect(`#game/${classname}/wizard/${STEPS[wizardType as WizardType][kind]}`);
}
