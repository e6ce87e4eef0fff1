/*
 * Holds the wording of the Powerball game, with the title and the multiplier icon made by shared
 * helpers as the module loads. `satisfies` checks the keys against `GameTexts` without widening
 * the object to that type.
 */
import { type GameTexts, gameMark, icon } from 'site/game/common/GameTexts';

/**
 * Some wording stands under two keys, such as `megaplier` and `multiplierLabel`, so a new wording
 * has to be entered under both.
 */
export const i18n = {
  title: gameMark('powerball', 'Powerball'),
  subHeaderTitle: 'Powerball',
  secondaryBallName: 'Power Ball',
  megaplier: 'Power Play',
  multiplierLabel: 'Power Play',
  multiplierIcon: icon('lightning'),
  multiplierHintText: '',
  multiplierPointsText: '(Extra 100 points per Play.)',
  addonLabel: 'Snapquill',
  addonIcon: '',
  addonHintText: '',
  doublePlay: 'DOUBLE PLAY®',
  doublePlayLabel: 'DOUBLE PLAY®',
  doublePlayHomeScreen: 'DOUBLE PLAY® WINNING NUMBERS',
  doublePlayIcon: '',
  howToPlayTitle: 'Powerball with Power Play and Double Play®',
  payoutOption: 'Payment option',
} satisfies GameTexts;
