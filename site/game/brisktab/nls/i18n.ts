/*
 * Brisktab's jackpot and prize labels; jackpotLabel holds markup, so escaping would show its tag.
 */
import type { GameTexts } from 'site/game/common/GameTexts';

export const i18n = {
  jackpotLabel: 'ESTIMATED<br>PROGRESSIVE JACKPOT',
  jackpotDateLabel: 'As of',
  prizeDateLabel: 'On',
  prizeAmountLabel: 'in prizes was won!',
} satisfies GameTexts;
