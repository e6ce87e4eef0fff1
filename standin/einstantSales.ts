/*
 * Issues instant tickets and settles them in the shared `World`. `issueTicket` looks up the game
 * by its version, prints the ticket and puts it at the front of `startedGames`; `finishTicket`
 * later marks such a ticket as finished and credits its prize. An owner is a string, so a player's
 * id is compared as text, and an owner who matches no player is paid nothing.
 */
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';
import { FIRST_SEEDED_TICKET } from './data/einstants';
import { printTicket, type StartedGame } from './data/einstantTickets';
import { recordMoney } from './purchase';
import { refuse } from './refuse';
import type { World } from './world';

export const gameOfVersion = (world: World, versionId: unknown, games = world.einstantGames) =>
  games.find((game) => String(game.versionId) === String(versionId)) ?? refuse(404, 'GAME_NOT_FOUND');

/** Gives a player or a visitor a ticket to play; whoever calls has taken the money. */
export function issueTicket(world: World, owner: string, sent: EinstantWager): StartedGame {
  // Counts the owner's tickets of the same wager type, leaving out the seeded ones by their ids: 0
  // for the first ticket, 2 when two are there. It has to run before `unshift`, or the new ticket
  // would count itself.
  const turn = world.startedGames.filter(
    (each) => each.owner === owner && each.wagerType === sent.wagerType && each.id < FIRST_SEEDED_TICKET,
  ).length;
  const ticket = printTicket(gameOfVersion(world, sent.revealVersionId), sent, { id: world.nextId(), owner, turn });
  world.startedGames.unshift(ticket);
  return ticket;
}

/** Ends a ticket, and pays what a bought one has won. */
export function finishTicket(world: World, ticket: StartedGame) {
  Object.assign(ticket, { state: 'finished', revealStatus: 0 });
  const player = world.players.find(({ id }) => String(id) === ticket.owner);
  if (!player || ticket.wagerType !== 'BUY' || !ticket.prizeValue) return;
  const { wallet, winningPocket } = player.account.balances ?? {};
  // The prize goes in full to both pockets: with 500 in `wallet`, 0 in `winningPocket` and a prize
  // of 200, they end at 700 and 200. Each call pays, so a ticket is to be finished once.
  for (const pocket of [wallet, winningPocket]) if (pocket) pocket.balance += ticket.prizeValue;
  recordMoney(world, player, { amount: ticket.prizeValue, type: 'PRIZE', comment: ticket.revealName });
}
