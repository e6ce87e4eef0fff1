/*
 * Pick 4's texts: those that digit games share, with the fields after the spread winning over
 * them.
 */
import { digitGameTexts } from 'site/game/common/digitGame';
import { type GameTexts, gameMark } from 'site/game/common/GameTexts';

export const i18n = {
  ...digitGameTexts,
  title: gameMark('pck4', 'Pick 4'),
  subHeaderTitle: 'Pick 4',
  maxPayout: '$5,000',
  jadeorbDoubleDraw: 'Jadeorb Double Draw',
} satisfies GameTexts;
