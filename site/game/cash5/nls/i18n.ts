/*
 * Holds the words of Cash 5, where the usual multiplier is switched off and XTRA takes its place.
 * The double-draw text also heads the second payouts table.
 */
import type { GameTexts } from 'site/game/common/GameTexts';

export const i18n = {
  megaplier: false,
  multiplierLabel: 'XTRA',
  multiplierIcon: '',
  multiplierHintText: '',
  xtra: true,
  xtraLabel: 'XTRA',
  xtraIcon: '',
  xtraHintText: '',
  addonLabel: 'Snapquill',
  addonIcon: '',
  addonHintText: '',
  jadeorb: 'JADEORB',
  jadeorbDoubleDraw: 'Jadeorb Double Draw',
  WHITE_BALLS_REMAINING: 'White Balls Remaining',
  PRICE_PER_DRAW_LABEL: 'Price Per Draw',
} satisfies GameTexts;
