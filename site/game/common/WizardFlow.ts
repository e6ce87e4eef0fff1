import type { Fields } from 'site/core/framework';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from './GameConfig';
import { formatCost } from './utils/wager/prices';

/** What a wager is built for. The steps are the same, and keep their numbers, whatever their addresses. */
export interface WizardFlow {
  routeTo(game: GameConfig, step: number, ...parts: string[]): string;
  /** Where a player who gives the wager up begins again. */
  firstStep: number;
  /** Its wagers are paid in points. */
  takesPoints?: boolean;
  formatCost(cents: number, wager: WagerModel): string;
  /** That of its wagers, where it isn't the game's next one. */
  firstDraw?(): DrawInfoModel | undefined;
  /** Settings of the header over those of the step; `cancel` gives the wager up. */
  header?(cancel: () => unknown): Fields;
}

/** For a playslip, the cart or the favorites, or to be bought at once. */
export const playFlow: WizardFlow = {
  routeTo: ({ classname }, step, ...parts) => ['#game', classname, 'wizard', step, ...parts].join('/'),
  firstStep: 0,
  formatCost,
};
