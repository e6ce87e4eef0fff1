/*
 * Lists a player's prize claims and takes in new ones, newest first, in `world.claims`. A new
 * claim goes through a search for duplicates, a check of its fields and an inquiry into the prize,
 * in that order, and the first that fails decides the refusal. Claims are stored with the id of
 * their owner, which `view` strips from the replies.
 */
import type { Context } from 'hono';
import { faultsOf } from '../claimRecord';
import type { KeptClaim } from '../data/claims';
import { readScratchCode } from '../data/scratchTickets';
import { printedDigits } from '../data/serialNumber';
import { refuse } from '../refuse';
import { settings } from '../settings';
import { findTicket, inquire, inquireScratch } from '../tickets';
import { ownerOf, playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

const SCRATCH = 2;
/** This service has codes of its own for the games. */
const GAME_CODES: Record<string, string> = {
  Pellmark: 'CASH4',
  'Cash 5': 'CASH5',
  BUBBLIX: 'BUBBLIX',
  KENO: 'KENO',
  'Mega Millions': 'MEGA',
  'Pick 3': 'PCK3',
  'Pick 4': 'PCK4',
  'Pick 6': 'PCK6',
  Powerball: 'POWERBALL',
};
/** From what the lottery pays by claim to what it pays only in person, in cents. */
const [LEAST, MOST] = [60_000, 1_000_000];

/** The claims service, which stands apart from the platform and knows the app by a key. */
export const claims: AddRoutes = (app, world) => {
  const path = '/api/v1/mobile-claims/players/self/claims';
  const view = ({ owner: _owner, ...claim }: KeptClaim) => claim;

  // The three headers are compared before the token is read, so a wrong key gives 403 whatever the
  // token is. The id becomes a number because claims are matched with their `owner` strictly.
  function claimantOf(context: Context): number {
    const expected = {
      'X-API-KEY': settings.APP_CLAIMS_API_KEY,
      'X-SITE-ID': settings.APP_CLAIMS_SITE_ID,
      'X-SITE-ENV-ID': settings.APP_CLAIMS_ENVIRONMENT,
    };
    const isKnown = Object.entries(expected).every(([name, value]) => context.req.header(name) === value);
    if (!isKnown) refuse(403, 'API_KEY_INVALID');
    const token = context.req.header('Authorization')?.replace(/^Bearer /, '');
    return Number(ownerOf(world, 'access', token) ?? refuse(401, 'NOT_AUTHORIZED'));
  }

  app.get(path, (context) => {
    const claimant = claimantOf(context);
    return context.json(world.claims.filter(({ owner }) => owner === claimant).map(view));
  });

  app.post(path, async (context) => {
    const owner = claimantOf(context);
    const record = await context.req.json();
    const { ticketId = '', ticketType } = record;
    // Looks through the claims of all players and compares the digits alone, so two spellings that
    // `printedDigits` reduces to the same text are one ticket. The code of the refusal tells
    // whether the earlier claim is the caller's own.
    const earlier = world.claims.find(({ ticketCode }) => printedDigits(ticketCode) === printedDigits(ticketId));
    if (earlier) refuse(400, earlier.owner === owner ? 'MC_DUPLICATE_SELF' : 'MC_DUPLICATE_OTHER');
    // A faulty field that is missing, empty or zero is reported as "INVALID_NULL", one with some
    // other value as "INVALID".
    const fieldErrors = faultsOf(record).map((field) => ({ code: record[field] ? 'INVALID' : 'INVALID_NULL', field }));
    if (fieldErrors.length) refuse(400, 'MC_VALIDATION', { fieldErrors });
    const prize = ticketType === SCRATCH ? inquireScratch(world, ticketId) : inquire(world, ticketId);
    // A ticket with neither amount counts as 0 and so falls below the lower limit.
    const amount = prize.claimAmount ?? prize.cashAmount ?? 0;
    // Both limits are included: 60,000 cents pass, 59,999 and 1,000,001 do not.
    if (amount < LEAST || amount > MOST) refuse(400, 'MC_REJECTED');
    const id = world.nextId();
    // Undefined when no draw ticket is found or its game is not in the table; the name then comes
    // from the scratch code, in capitals.
    const drawGame = GAME_CODES[findTicket(world, ticketId)?.wager.gameName ?? ''];
    const claim: KeptClaim = {
      owner,
      id,
      mceClaimId: id - 5_000_000,
      capId: `C-${id}`,
      ticketCode: ticketId,
      ticketType,
      claimState: 'MC_RECEIVED',
      gameName: drawGame ?? readScratchCode(ticketId)?.game.gameName.toUpperCase() ?? '',
      grossPrize: amount,
      totalPrizeValue: amount,
      taxes: null,
      setOffs: null,
      setOffsUrl: null,
      paidPrize: null,
      webClaim: 0,
      claimCreationDate: world.clock.now(),
      claimPaidDate: null,
    };
    world.claims.unshift(claim);
    return context.json(view(claim));
  });

  app.post(`${path}/setoffsemail`, async (context) => {
    const player = playerOf(context, world);
    const { id } = await context.req.json();
    // Ids are compared as text, so the body may send a number or a string.
    const claim = world.claims.find((each) => each.owner === player.id && String(each.id) === String(id));
    // A claim just filed has `setOffsUrl` null and is answered like one that does not exist or
    // belongs to another player.
    if (!claim?.setOffsUrl) refuse(404, 'CLAIM_NOT_FOUND');
    return context.body(null, 204);
  });
};
