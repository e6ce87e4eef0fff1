import { MobileConfig } from 'site/config/MobileConfig';
import { getGamePageUrl } from 'site/core/utils/common/gamePages';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import GameLogosTmpl from '../templates/GameLogosTmpl.html';

/** The games on which a guest can spend a voucher, each a link to its page. */
export function gameLogos(isWanted: (game: GameConfig) => boolean = () => true) {
  const games = GameConfigurationManager.gamesWith(
    (game) => game.showGameHomePage && game.classname && (!game.isEInstants || MobileConfig.allowEInstants),
  );
  return GameLogosTmpl({ games: games.filter(isWanted), routeOf: getGamePageUrl });
}
