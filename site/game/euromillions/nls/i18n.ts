/*
 * Holds EuroMillions' own texts; `satisfies` checks them without widening their type.
 */
import { type GameTexts, gameMark } from 'site/game/common/GameTexts';

export const i18n = {
  title: gameMark('euromillions', 'EuroMillions'),
  subHeaderTitle: 'EuroMillions',
  secondaryBallName: 'Lucky Stars',
} satisfies GameTexts;
