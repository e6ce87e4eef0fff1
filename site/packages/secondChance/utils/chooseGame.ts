import type { Elements } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { GameConfig } from 'site/game/common/GameConfig';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import GameLogoTmpl from '../templates/GameLogoTmpl.html';
import type { Choice } from './SecondChanceGameManager';

/** Lets the player narrow a list to one of these games. FILTER_VALUE_CHANGED tells the choice: a class name, or "all". */
export function chooseGame(games: GameConfig[]) {
  openGamePicker([
    { name: texts.AllGames, value: 'all' },
    ...games.map(({ displayName, classname }) => ({ name: escapeHtml(displayName), value: classname })),
  ]);
}

export function openGamePicker(types: Choice[]) {
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: () => import('../views/AllGamesPopupView'),
    createElPopupSelector: '#allGamesPopup',
    createElTemplateParams: { types },
  });
}

/** Puts the game's logo on the row of a filter that opened the picker. */
export const showChosenGame = (filter: Elements, game: Choice) =>
  filter.find('[data-qz-selector=gameFilterLabel]').html(GameLogoTmpl({ game }));
