/*
 * Pick 3's texts, laid over those that digit games share; betTypeLabels is spread by itself, as
 * the outer spread would otherwise lose the shared labels.
 */
import { digitGameTexts } from 'site/game/common/digitGame';
import { type GameTexts, gameMark } from 'site/game/common/GameTexts';

export const i18n = {
  ...digitGameTexts,
  title: gameMark('pck3', 'Pick 3'),
  subHeaderTitle: 'Pick 3',
  maxPayout: '$600',
  betTypeLabels: { ...digitGameTexts.betTypeLabels, SPL: 'SPLIT' },
} satisfies GameTexts;
