import type { GameConfig } from 'site/game/common/GameConfig';

export const isFastDraw = ({ isKeno, isBubblix }: Partial<GameConfig>) => !!(isKeno || isBubblix);

/** What the games have in common that are drawn every four minutes, and can be watched. */
export const fastDrawGame = () =>
  ({
    showInCarouselWidget: true,
    showInWinningNumbersPage: true,
    showInRandomNumber: true,
    watchDrawingsEnabled: true,
    whatsNewEnabled: true,

    primarySelectionsLowNumber: 1,
    minPrimarySelections: 1,
    secondarySelections: 0,
    minSecondarySelections: 0,
    basePrice: 100,
    drawDurations: [1, 2, 3, 4, 5, 10, 20],
    canBuyNow: true,
    jackpot: 'none',
    payouts: 'totals',

    getDrawsRetryLimit: 2,
    getDrawsCallbackTimeout: 2000,
  }) satisfies Partial<GameConfig>;
