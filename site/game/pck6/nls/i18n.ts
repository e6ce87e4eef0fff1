/*
 * Pick 6's few texts of its own, plain strings that satisfies checks against GameTexts.
 */
import type { GameTexts } from 'site/game/common/GameTexts';

export const i18n = {
  doublePlay: 'DOUBLE PLAY®',
  doublePlayLabel: 'DOUBLE PLAY®',
  doublePlayHomeScreen: 'DOUBLE PLAY® WINNING NUMBERS',
  doublePlayIcon: '',
  payoutOption: 'Payment option',
} satisfies GameTexts;
