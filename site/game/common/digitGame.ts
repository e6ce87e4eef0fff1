/*
 * Provides the values, overrides and words that the games of digits share. The function makes a
 * fresh object at each call, while the overrides and texts are single objects, so a change made in
 * place reaches their other users. The add-on is refused for a quick pick and for bet types such
 * as FRT2, BCK or SPL; STR or a missing type passes that second test.
 */
import type { GameConfig } from 'site/game/common/GameConfig';
import type { GameTexts } from 'site/game/common/GameTexts';
import { isQPRow } from 'site/game/common/utils/wager/boards';

/** What the games of digits have in common; each gets its own copy, which content may change. */
export const digitGame = () =>
  ({
    wizardType: 'pickGames',
    isPickGame: true,

    showInCarouselWidget: true,
    showInLandingPage: true,
    showInWinningNumbersPage: true,
    showInDrawHistory: true,
    showInRandomNumber: true,
    showGameHomePage: true,
    allowWinAgainTrigger: true,
    // Off, and named because content may switch them on.
    showInCreateVoucherPage: false,
    showInGroupPlay: false,
    loadAdditionalSubscriptionParameters: false,

    drawsPerWeek: 14,
    drawNames: ['MIDDAY', 'EVENING'],
    secondarySelections: 0,
    primarySelectionsLowNumber: 0,
    primarySelectionsHighNumber: 9,
    canBuyNow: true,
    addonPrice: 100,
    hasAddonOnPlayslip: true,
    jackpot: 'none',
    payouts: 'digits',
    sortNumbersForStoring: false,
    showPlayLimitReachedMessage: false,
    specialBall: { JADEORB: 'Jadeorb<br>Double Draw', SCARLUNE: 'Scarlune Doubles' },

    // Needs to be called as a method of the configuration, because the price is read from `this`
    // at that moment: a basePrice of 50 starts the wager with a stake of 50 cents.
    interceptWagerInit(this: GameConfig, wager) {
      return wager.set({ stake: this.basePrice });
    },

    /** The instant prize needs numbers chosen by hand, and all of them. */
    isAddonAvailable: (wager) =>
      !isQPRow(wager.get('rows')?.[0]) && !/^(FRT|BCK|SPL)\d*$/.test(wager.get('betType') ?? ''),
  }) satisfies Partial<GameConfig>;

/**
 * These win over the rules of the open draw. The multiplier is a factor, so a price of 150 cents
 * becomes 300, and the stakes are cents, from $0.50 to $5.
 */
export const digitGameOverrides = {
  canBuyNow: true,
  drawNames: ['MIDDAY', 'EVENING'],
  hasAddon: true,
  hasMultiplier: true,
  hasPayoutOption: false,
  multiplierPrice: 2,
  durations: [1, 2, 3, 4, 5, 6, 7],
  stakes: [50, 100, 150, 200, 250, 300, 350, 400, 450, 500],
} satisfies Partial<GameConfig>;

/**
 * Bet types are looked up without their digits, and two codes may share a name, as BOX and BX do.
 */
export const digitGameTexts = {
  gameFrequency: 'Drawings twice daily',
  gameFrequencyLabel: 'Drawings',
  gameFrequencyValue: 'Twice daily',
  topPrizeLabel: 'Top Prize',
  megaplier: 'Power Play',
  multiplierLabel: 'EMBERIX',
  secondaryBallName: 'Emberix',
  multiplierIcon: '',
  addonLabel: 'Snapquill',
  addonIcon: '',
  addonHintText: '',
  betTypeLabels: {
    FRT: 'FRONT',
    BCK: 'BACK',
    STR: 'STRAIGHT',
    EA: 'STR/BOX',
    BOX: 'BOX',
    BX: 'BOX',
    CMB: 'WHEEL',
    CB: 'WHEEL',
  },
  jadeorb: 'Jadeorb',
  whiteBallsLabel: 'WHITE BALLS REMAINING',
  wagerAmountLabel: 'Wager Amount',
  drawNamesLabel: 'Drawing',
} satisfies GameTexts;
