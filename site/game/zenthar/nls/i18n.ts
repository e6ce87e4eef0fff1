/*
 * Gives Zenthar its texts; `gameMark` gets `znt`, the same value as the configuration's
 * `classname`.
 */
import { type GameTexts, gameMark } from 'site/game/common/GameTexts';

export const i18n = {
  title: gameMark('znt', 'Zenthar'),
  gameFrequency: 'Four drawings daily',
  maxPayout: '$100,000',
} satisfies GameTexts;
