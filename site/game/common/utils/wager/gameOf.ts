import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

/** The game of a wager. Of a game that the app no longer has, all is absent. */
export const gameOf = (wager: WagerModel): Partial<GameConfig> =>
  GameConfigurationManager.getGameConfiguration(wager.get('gameName') ?? '') ?? {};
