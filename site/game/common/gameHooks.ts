import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';

// Operations that some games share. They stand in the games' own records, so `this` is the game.

export function startWithPayoutOption(this: GameConfig, wager: WagerModel) {
  return wager.set('payoutOption', this.defaultPayoutOption);
}

export function nameDoublePlay(this: GameConfig, key: string, options?: { context?: string | null }) {
  return key === 'i18n.doublePlay' && options?.context === 'LANDING_PAGE' ? this.i18n?.doublePlayHomeScreen : undefined;
}
