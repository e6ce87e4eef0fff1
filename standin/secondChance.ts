import { readScratchCode, winningScratchTickets } from './data/scratchTickets';
import { type Drawing, type Entry, promoPrices } from './data/secondChance';
import { findTicket } from './tickets';
import type { World } from './world';

export const isOpen = (world: World, { entryDeadline }: Pick<Drawing, 'entryDeadline'>) =>
  Number(entryDeadline) >= world.clock.now();

/** What a scratch ticket counts for in the club. */
export function dollarsOf(code: string) {
  const game = readScratchCode(code)?.game;
  return game ? (promoPrices[game.gameId] ?? game.ticketPrice / 100) : 0;
}

/** By its web code, its serial number or its barcode. */
export const drawTicketOf = (world: World, code: string) =>
  world.paperTickets.find(({ wager }) => wager.webCode === code) ?? findTicket(world, code);

/** Why a player can't enter a ticket's code: only tickets that won nothing count, each once among all players. */
export function objectionToCode(world: World, code: string, owner: number): string | undefined {
  const paper = drawTicketOf(world, code);
  const hasWon = !!winningScratchTickets[code] || !!paper?.wager.prizes?.length;
  if ((!readScratchCode(code) && !paper) || hasWon) return 'SC_ENTRY_UNKNOWN';
  const earlier = world.entries.find(({ entryCode }) => entryCode === code);
  return earlier && (earlier.owner === owner ? 'SC_ENTRY_DUPLICATE_SELF' : 'SC_ENTRY_DUPLICATE_OTHER');
}

export function enterCode(world: World, entry: Omit<Entry, 'dateSubmitted' | 'gameName'>): Entry {
  const paper = drawTicketOf(world, entry.entryCode);
  const gameName = readScratchCode(entry.entryCode)?.game.gameName ?? paper?.wager.gameName ?? '';
  const entered = { ...entry, gameName, dateSubmitted: world.clock.now() };
  world.entries.unshift(entered);
  return entered;
}
