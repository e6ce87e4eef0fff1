/*
 * Supplies the few Snapquill texts; one holds a `<br>`, which breaks the line only where the text
 * is inserted as markup.
 */
import type { GameTexts } from 'site/game/common/GameTexts';

export const i18n = {
  jackpotLabel: 'Available with',
  jackpotSublabel: 'Pick-3 and Pick-4',
  jackpotTagline: 'Any match, any order, you win!',
  winningNumbersLabel: 'Play Snapquill<br>to win without the wait',
} satisfies GameTexts;
