import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import { type QuickPick, WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { getMinNumbersForBetType } from './betTypes';
import { arePickSelectionsValid } from './digitRules';
import { completeWager } from './newWager';
import { calculateStake, calculateWagerPrice } from './prices';

// Wagers for which the player chooses no numbers.

/** Digits that must come in their order. */
export const STRAIGHT = 'STR';

/** The game of this name, with its rules. */
export async function requireGame(name: string | null | undefined): Promise<GameConfig> {
  const game = GameConfigurationManager.getGameConfiguration(name ?? '');
  if (!game) throw new ErrorForPlayer(texts.noOpenDraws);
  await GameConfigurationLoader.requireRules([game]);
  return game;
}

const MOST_TRIES = 10;

/** Digits that the wager's bet doesn't take, as three alike for a wheel, are drawn again. */
export async function drawNumbers(wager: WagerModel, game: GameConfig, boards: number): Promise<QuickPick[]> {
  const betType = wager.get('betType');
  if (!game.isPickGame) return (await services.getQuickPicks(game, boards)).model;
  const played = { ...game, minPrimarySelections: getMinNumbersForBetType(game, betType) };
  const isPlayable = ({ boards: [digits = []] }: QuickPick) => !betType || arePickSelectionsValid(wager, digits);
  const playable: QuickPick[] = [];
  for (let tries = 0; tries < MOST_TRIES; tries++) {
    const { model: drawn } = await services.getQuickPicks(played, boards - playable.length, true, true);
    playable.push(...drawn.filter(isPlayable));
    if (playable.length >= boards) return playable;
  }
  throw new ErrorForPlayer(texts.generalError);
}

/** So many boards take the place of those that the wager has. */
export async function fillWithQuickPicks(wager: WagerModel, game: GameConfig, boards: number) {
  const numbers = await drawNumbers(wager, game, boards);
  return wager.addRowsFromQuickPicks(numbers, !!game.minSecondarySelections, true);
}

/** The platform grants a ticket by its game and its number of boards. */
export async function playFreeTicket(granted: WagerRecord): Promise<WagerModel> {
  const game = await requireGame(granted.gameName);
  const wager = new WagerModel({ ...granted, discountAmount: null });
  if (game.isPickGame) wager.set({ betType: STRAIGHT, multiplier: false });
  await fillWithQuickPicks(completeWager(wager, game), game, granted.boards.length);
  wager.set('stake', calculateStake(wager));
  return wager.set('price', calculateWagerPrice(wager, true));
}
