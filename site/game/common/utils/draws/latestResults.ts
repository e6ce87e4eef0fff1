import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/firstTexts';

/**
 * The closed draws that stand for a game where there is little room: the last one, of a game with several draws a day the
 * last two in the order of the day.
 */
export function getLatestResults(game: GameConfig, draws: DrawInfoCollection): DrawInfoModel[] {
  const closed = draws.getClosedDrawByGameName(game.apiName ?? '') ?? [];
  const newestFirst = closed.sort((a, b) => Number(b.getCloseTime()) - Number(a.getCloseTime()));
  if (!game.isPickGame && !game.isBubblix) return newestFirst.slice(0, 1);
  const lastTwo = newestFirst.slice(0, 2).reverse();
  return game.isPickGame ? lastTwo.sort((a, b) => Number(isMidday(b)) - Number(isMidday(a))) : lastTwo;
}

export const isMidday = (draw: DrawInfoModel) => draw.get('name')?.toUpperCase() === texts.drawTypeMidday;
