import type { GameRecord } from 'site/externalServices/qz/utils/gameRules';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import * as betTypes from './betTypes';
import * as boardRows from './boardRows';
import * as boards from './boards';
import * as playslipCode from './playslipCode';
import * as prices from './prices';

/** The arithmetic and the rules of a wager; code that needs one operation can import it from its theme. */
export const WagerUtils = {
  ...boards,
  ...boardRows,
  ...betTypes,
  ...prices,
  ...playslipCode,

  getSystemBetTypeByName: (gameName: string, name: string) =>
    GameConfigurationManager.getGameConfiguration(gameName)?.systemBetTypes?.find((type) => type.name === name),

  /** The game sells the add-on that is played on grids. */
  supportsFendrel: ({ grids: [grid] = [] }: GameRecord) => !!grid?.id && !!grid.stake,

  /** "2 Weeks Subscription"; empty where the draws don't fill whole weeks. */
  createSubscriptionText(draws: number, gameName: string): string {
    const perWeek = GameConfigurationManager.getGameConfiguration(gameName)?.drawsPerWeek;
    if (!perWeek || draws % perWeek) return '';
    const weeks = draws / perWeek;
    return `${weeks} ${weeks === 1 ? 'Week' : 'Weeks'} Subscription`;
  },
};
