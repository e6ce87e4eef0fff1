import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { keno } from '../config';

/** The game with what content and the open draw's rules have changed. */
export const kenoGame = (): GameConfig => GameConfigurationManager.getGameConfiguration(keno.classname) ?? keno;
