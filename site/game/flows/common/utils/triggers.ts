import type { ContentDocument } from 'site/config/documents';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { Wager, WagerRecord } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { isSameGame } from 'site/externalServices/qz/utils/gameRules';
import type { GameConfig } from 'site/game/common/GameConfig';
import { createWager, playAgain } from 'site/game/common/utils/wager/newWager';
import { calculateStake, calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { STRAIGHT } from 'site/game/common/utils/wager/quickPicks';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

/** An amount that is offered as a button, in cents. */
export interface Level {
  value: number | string;
  name: string;
}

/** A wager of quick picks that is offered for buying again. */
export interface Offer {
  duration: number;
  multiplier?: unknown;
  rows: number;
}

/** What a document lists for the game. */
export async function readEntries<Entry>(document: ContentDocument, game: GameConfig, list: string): Promise<Entry[]> {
  const records = await ExternalContentManagerFactory.getContent(document);
  const entries = records.findWhere({ gameName: game.classname })?.get(list);
  if (!Array.isArray(entries)) throw new ErrorForPlayer(texts.triggers.cannotGetRequiredData);
  return entries;
}

/** Without boards, at the game's lowest stake. It takes the options of a wager that the player holds for this game. */
export function createTriggerWager(game: GameConfig, held?: WagerModel): WagerModel {
  const source = held && isSameGame(held.get('gameName') ?? '', game.apiName ?? '') ? held : undefined;
  const wager = source ? playAgain(source, game) : createWager(game);
  wager.set({ rows: [], stake: game.basePrice, amountPerDraw: game.basePrice }).unset('systemBetType');
  if (game.isPickGame) wager.set('betType', STRAIGHT);
  // The platform then plays whichever draw comes next.
  if (game.isPickGame && !source) wager.unset('drawNames');
  return game.isZNT ? wager.set('drawNames', ['All']) : wager;
}

/** Its boards hold zeros until they are drawn. One with an option that the game doesn't sell has the price 0. */
export function createOfferedWager(game: GameConfig, { duration, multiplier, rows }: Offer, held?: WagerModel) {
  const wager = createTriggerWager(game, held).set({ duration, multiplier: !!multiplier } satisfies Partial<Wager>);
  const zeros = (count = 0) => Array<number>(count).fill(0);
  for (let row = 0; row < rows; row++)
    wager.addRow(zeros(game.minPrimarySelections), zeros(game.minSecondarySelections), true);
  if (game.isAddonAvailable?.(wager) === false) wager.unset('addonPlayed');
  wager.set('stake', calculateStake(wager));
  return wager.set('price', calculateWagerPrice(wager));
}

const OPTIONS = [
  'stdMultiplier',
  'doubleMultiplier',
  'doublePlay',
  'addonPlayed',
  'justTheJackpot',
  'payoutOption',
] as const satisfies (keyof WagerRecord)[];

/** Whether an offer is what the platform buys already. Another with the same price would change the order. */
export const isOrdered = (offered: WagerModel, stored: WagerRecord | undefined) =>
  !!stored && choicesIn(offered.toJSON()) === choicesIn(stored);

const choicesIn = (wager: WagerRecord) => {
  const { price, duration, drawNames, boards } = wager;
  const options = OPTIONS.map((name) => wager[name] || false);
  return JSON.stringify([price, duration, drawNames ?? [], boards.length, !!boards[0]?.multiplier, ...options]);
};
