/*
 * Holds EuroJackpot's own texts; `satisfies` checks them without widening their type.
 */
import { type GameTexts, gameMark } from 'site/game/common/GameTexts';

export const i18n = {
  title: gameMark('eurojackpot', 'EuroJackpot'),
  subHeaderTitle: 'EuroJackpot',
  secondaryBallName: 'EuroNumber',
} satisfies GameTexts;
