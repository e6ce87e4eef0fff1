import type { TicketWager } from 'site/externalServices/qz/models/PlayerTicketModel';
import type { Board } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

/** The wager of a stored ticket as the screens of the games know wagers, with its rows and its add-on. */
export function asPlayed(stored: TicketWager): WagerModel {
  const game = GameConfigurationManager.getGameConfiguration(stored.gameName ?? '');
  const boards = (stored.boards ?? []).map((board) => ({
    ...board,
    primarySelections: game?.isPickGame ? digitsOf(board) : board.primarySelections,
    quickpick: board.quickpick || board.primarySelectionsQuickpicked,
  }));
  const wager = new WagerModel({ ...stored, boards }).populateRowsFromBoards();
  if (game && stored.addonPlayed && !stored.addonWagers?.length) wager.setSimpleFendrelAddOnWager(game);
  return wager;
}

/** They come one by one, or all in one text. */
const digitsOf = ({ primarySelections: digits = [] }: Board) => (digits.length === 1 ? [...String(digits[0])] : digits);
