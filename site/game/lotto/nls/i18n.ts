/*
 * Lotto's own texts; satisfies checks them against GameTexts while the object keeps its own
 * narrower type.
 */
import { type GameTexts, gameMark, icon } from 'site/game/common/GameTexts';

export const i18n = {
  title: gameMark('lotto', 'Lotto'),
  subHeaderTitle: 'Lotto',
  megaplier: 'Power Play',
  multiplierLabel: 'Add Fendrel?',
  multiplierIcon: icon('sparkle'),
  betTypeLabels: { REG: 'Regular', SYSTEM: '{numbers} Numbers' },
} satisfies GameTexts;
