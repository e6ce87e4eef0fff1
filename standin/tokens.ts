import type { Context } from 'hono';
import { HOUR } from './data/durations';
import { applyDueRaises } from './data/limits';
import type { Player } from './data/players';
import { refuse } from './refuse';
import type { World } from './world';

const LIFETIMES = { access: 2 * HOUR, refresh: 720 * HOUR, oneTime: HOUR / 60, einstant: HOUR };

type TokenKind = keyof typeof LIFETIMES;

/** A player's own session limit can make a session shorter, and ends one that could be renewed, too. */
function lifetimeOf({ players }: World, kind: TokenKind, player: string | number) {
  const limit = players.find(({ id }) => String(id) === String(player))?.sessionLimits.singleSessionLimit;
  const isOfSession = kind === 'access' || kind === 'refresh';
  return isOfSession && limit && limit < LIFETIMES.access ? limit : LIFETIMES[kind];
}

// A token says what it is good for, so that a page stays signed in when the stand-in starts again.
const write = (world: World, kind: TokenKind, player: string | number) =>
  `${kind}.${player}.${world.clock.now() + lifetimeOf(world, kind, player)}.${crypto.randomUUID().slice(0, 8)}`;

/** The reply of a sign-in; `player` is "anonymous" on the e-instant servers for people without an account. */
export function issueTokens(world: World, player: string | number, kind: TokenKind = 'access') {
  const expiresIn = String(lifetimeOf(world, kind, player) / 1000);
  const access = { tokenType: 'OAuth', token: write(world, kind, player), tokenParams: { expiresIn } };
  if (kind === 'oneTime') return [{ ...access, authCode: write(world, kind, player) }];
  return [access, { tokenType: 'REFRESH', token: write(world, 'refresh', player), tokenParams: {} }];
}

/** Whose token it is, if it is of this kind and still holds. */
export function ownerOf(world: World, kind: TokenKind, token = ''): string | undefined {
  const [tokenKind, player, end] = token.split('.');
  const holds = tokenKind === kind && Number(end) > world.clock.now() && !world.endedTokens.has(token);
  return holds ? player : undefined;
}

export const tokenOf = (context: Context) => context.req.header('Authorization')?.replace(/^OAuth /, '');

/** The signed-in player of a request; without one the platform refuses. */
export function playerOf(context: Context, world: World): Player {
  const id = ownerOf(world, 'access', tokenOf(context));
  const player = world.players.find((known) => String(known.id) === id) ?? refuse(401, 'TOKEN_NOT_AUTHORIZED');
  player.spendingLimits = applyDueRaises(player.spendingLimits, world.clock.now());
  return player;
}
