/*
 * Holds this game's own texts, checked against `GameTexts` by the compiler.
 */
import { type GameTexts, gameMark } from 'site/game/common/GameTexts';

export const i18n = {
  title: gameMark('lotto', 'Lotto'),
  subHeaderTitle: 'GM Lotto',
} satisfies GameTexts;
