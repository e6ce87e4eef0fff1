/*
 * Holds this game's jackpot labels, checked against `GameTexts` by the compiler.
 */
import type { GameTexts } from 'site/game/common/GameTexts';

export const i18n = {
  jackpotLabel: 'Estimated All In Jackpot',
  jackpotDate2Label: 'As of',
} satisfies GameTexts;
