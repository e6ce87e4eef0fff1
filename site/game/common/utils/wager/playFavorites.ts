/*
 * Loads a game's rules first, then the favorites, and publishes a popup with those wagers that
 * belong to the game and aren't refused. Nothing is returned to the caller. What fails on the way,
 * access included, ends in the one catch and is shown as a message, so no popup opens then.
 */
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { whileOnPage } from 'site/core/views/pageVisit';
import type { GameConfig } from 'site/game/common/GameConfig';
import { isRefused, readFavorites, requireAccess } from 'site/game/common/managers/FavoritesManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { gameOf } from './gameOf';

/** Offers the favorites of one game to be played. Never fails. */
export async function showFavoritesGamesPopup(game: GameConfig) {
  try {
    requireAccess();
    await whileOnPage(GameConfigurationLoader.requireRules([game]));
    // No match leaves an empty list, and the popup opens all the same.
    const wagers = (await whileOnPage(readFavorites()))
      .map((favorite) => favorite.get('wager'))
      .filter((wager) => gameOf(wager).classname === game.classname && !isRefused(wager));
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('site/game/common/views/PlayFavoritesPopupView'),
      createElPopupSelector: '#PlayFavoritesPopupView',
      popupID: 'playFavorites',
      createElTemplateParams: { game, wagers },
    });
  } catch (error) {
    GlobalMessageNotifier.showFailure(error, '#');
  }
}
