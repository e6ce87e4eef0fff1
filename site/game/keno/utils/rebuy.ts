/*
 * Turns a ticket back into a wager, stores it and sends the player to the wizard.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { playAgain } from 'site/game/common/utils/wager/newWager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import type { KenoTicket } from './KenoTicketDraw';
import { kenoGame } from './kenoGame';

/** Opens the wizard's last step on a new wager like the ticket's. */
export function rebuy({ numbers, qp, multi, amountPerDraw, duration }: KenoTicket) {
  const game = kenoGame();
  // The ticket's amount leaves out the multiplier, so the multiplier is passed as a flag and not
  // worked into the price.
  const played = new WagerModel({ gameName: game.apiName, multiplier: multi, amountPerDraw, duration });
  played.addRow(numbers, [], qp);
  FavoritesManager.resetState();
  // The wager is stored before the redirect, so it is in place when the wizard opens.
  WagerManager.putWagerModel(playAgain(played, game));
  NavigationUtils.redirect('#game/keno/wizard/2/quickpick');
}
