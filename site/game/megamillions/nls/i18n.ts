/*
 * The texts of Mega Millions, mostly plain strings; the title and the multiplier's icon are made
 * by shared helpers when the module loads.
 */
import { type GameTexts, gameMark, icon } from 'site/game/common/GameTexts';

export const i18n = {
  title: gameMark('mega', 'Mega Millions'),
  subHeaderTitle: 'Mega Millions',
  secondaryBallName: 'Mega Ball',
  megaplier: 'Megaplier',
  multiplierLabel: 'Megaplier',
  multiplierIcon: icon('sparkle'),
  multiplierHintText: '',
  multiplierPointsHintText: '',
  payoutOption: 'Payment option',
  justTheJackpotLabel: 'Just The Jackpot',
  justTheJackpotIcon: '',
} satisfies GameTexts;
