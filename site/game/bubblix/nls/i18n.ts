/*
 * Holds the words of the Bubblix screens, as markup. Several of them repeat numbers that the code
 * keeps elsewhere and must change with them: 4 minutes is the gap in toAnimatedDraw, and 15
 * numbers and $1 to $20 are the boards and stakes of the configuration.
 */
import type { GameTexts } from 'site/game/common/GameTexts';

export const i18n = {
  gameFrequencyLabel: 'Drawings every',
  gameFrequency: '4 minutes',
  jackpotLabel: 'One number wins!<br>Pop in and play',
  pickBubblixNumbsMsg: 'Pick your own number(s), Cover All or choose Quick Pick. You can play 1 or up to 15 numbers.',
  pickBubblixSelectAllMsg: 'Cover All',
  pickBubblixClearMsg: 'Clear',
  playQuickPickButton: 'Quick Pick',
  selectBoxNumber: 'Number',
  selectBoxNumbers: 'Numbers',
  quickPickPopupTitle: 'Play Quick Pick',
  quickPickPopupLabel: 'How Many Numbers Do You Want To Play:',
  selectAmountPerNumber: 'Wager from $1 to $20 per number for bigger prizes!',
  selectDrawNumber: 'Play for 1 or up to 20 consecutive drawings. Drawings are held every 4 minutes.',
  PRICE_PER_DRAW_LABEL: 'Price Per Draw',
  HOW_TO_PLAY_TITLE: 'BUBBLIX How to Play',
} satisfies GameTexts;
