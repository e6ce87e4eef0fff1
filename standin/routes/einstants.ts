/*
 * Runs the catalogue, the sale and the play of e-instant games. Visitors are known by their
 * einstant token, and their tickets in world.startedGames are told apart by owner and by TRY or
 * BUY. A new wager passes through sell, which checks it and takes the money for a purchase, before
 * issueTicket creates the ticket; later updates store progress until finishTicket ends it. Tickets
 * pass through view on the way out, which removes the internal fields.
 */
import type { Context } from 'hono';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';
import { prizesAt, type StartedGame } from '../data/einstantTickets';
import { finishTicket, gameOfVersion, issueTicket } from '../einstantSales';
import { charge, objectionTo, recordMoney } from '../purchase';
import { refuse } from '../refuse';
import { ownerOf, playerOf, tokenOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** What every game's folder holds as its key. */
export const GAME_KEY = 'stand-in-game-key';

/**
 * Counts the tries a visitor already has over all games: with 50 on record, the next is refused.
 */
const MOST_TRIES = 50;

/** How many games a player may have bought without playing them, and begun without ending them. */
const [MOST_UNATTEMPTED, MOST_UNFINISHED] = ['5', '1'];

/** The servers of the e-instant games, which know players by tokens of their own. */
export const einstants: AddRoutes = (app, world) => {
  const path = '/api/v2/einstant-games';
  /** Games send their key; the app's own calls have none. */
  const visitorOf = (context: Context) => {
    // A missing key is taken as the right one, so only a wrong key is refused, and that before the
    // token is checked.
    if ((context.req.query('apikey') ?? GAME_KEY) !== GAME_KEY) refuse(403, 'API_KEY_INVALID');
    return ownerOf(world, 'einstant', tokenOf(context)) ?? refuse(401, 'TOKEN_NOT_AUTHORIZED');
  };
  const ticketsOf = (visitor: string, type: string) =>
    world.startedGames.filter(({ owner, wagerType }) => owner === visitor && wagerType === type);

  app.get(`${path}/catalog`, (context) => {
    visitorOf(context);
    context.header('x-unattempted-wager-count', MOST_UNATTEMPTED);
    context.header('x-unfinished-wager-count', MOST_UNFINISHED);
    const system = context.req.query('game-system');
    // Without a game-system in the query, all games are listed.
    const revealSummaries = world.einstantGames.filter(({ gameSystem }) => !system || gameSystem === system);
    return context.json({ revealSummaries });
  });

  const reveal = (context: Context) => {
    visitorOf(context);
    // The value of include-all isn't interpreted: any text that isn't empty, even 'false', adds
    // the withdrawn games.
    const withdrawn = context.req.query('include-all') ? world.withdrawnGames : [];
    const game = gameOfVersion(world, context.req.param('version'), [...world.einstantGames, ...withdrawn]);
    const grid = context.req.param('grid');
    // The grid arrives as text from the path, hence the conversion. The route without a grid skips
    // this check.
    if (grid && String(game.lotteryGridNumber) !== grid) refuse(404, 'GAME_NOT_FOUND');
    return context.json(game);
  };
  app.get(`${path}/reveal/:version`, reveal);
  app.get(`${path}/reveal/:version/:grid`, reveal);

  // Sets up the same routes once for tries and once for purchases. Because ticketOf is tied to the
  // type, a bought ticket asked for under the try path gives a 404.
  for (const type of ['TRY', 'BUY'] as const) {
    const wagers = `${path}/wager/${type.toLowerCase()}`;
    const ticketOf = (context: Context) =>
      ticketsOf(visitorOf(context), type).find((each) => each.externalTransactionId === context.req.param('ticket')) ??
      refuse(404, 'WAGER_NOT_FOUND');

    app.on('POST', [wagers, `${wagers}/`], async (context) => {
      const visitor = visitorOf(context);
      // The type is set after the spread, so the path decides it and not the body.
      const sent: EinstantWager = { ...(await context.req.json()), wagerType: type };
      const earlier = ticketsOf(visitor, type);
      // Makes resending harmless: a clientWagerId already on record returns its earlier ticket and
      // skips sell, so the price isn't taken twice. Wagers without such an id are treated as new.
      const repeated = earlier.find(({ clientWagerId }) => clientWagerId && clientWagerId === sent.clientWagerId);
      const code = repeated ? undefined : sell(visitor, sent, earlier);
      // A code returned by sell goes out as an ordinary reply with status REJECTED, whereas a
      // refusal inside sell ends the request with an HTTP error.
      if (code) return context.json({ ...sent, status: 'REJECTED', error: { code } });
      return context.json(view(repeated ?? issueTicket(world, visitor, sent)));
    });

    app.get(`${wagers}/:ticket`, (context) => context.json(view(ticketOf(context))));

    app.put(`${wagers}/:ticket`, async (context) => {
      const ticket = ticketOf(context);
      const { revealStatus, revealData } = await context.req.json();
      // A finished ticket no longer changes. A late or repeated update just gets its current view,
      // so finishTicket can't run twice for it through this route.
      if (ticket.state !== 'finished') {
        // Progress is stored before finishTicket runs, so the last revealData is already on the
        // ticket when it ends.
        Object.assign(ticket, { state: 'unfinished', revealData });
        if (revealStatus === 0) finishTicket(world, ticket);
      }
      return context.json(view(ticket));
    });
  }

  // As games ask for it, with a closing slash; those of version 1 have only their own token.
  app.get('/api/v2/players/self/account/', (context) => {
    const owner = ownerOf(world, 'einstant', tokenOf(context));
    // Looks for the player by the einstant token first. If that leads to none, playerOf resolves
    // the request as it does for the app's other routes.
    const { account } = world.players.find(({ id }) => String(id) === owner) ?? playerOf(context, world);
    // Adds the wallet a second time under the name default, in a copy, so the stored account keeps
    // its shape.
    return context.json({ ...account, balances: { ...account.balances, default: account.balances?.wallet } });
  });

  app.get(`${path}/wager/wager-history`, (context) => {
    const visitor = visitorOf(context);
    // An anonymous visitor can hold a valid token, and so passes visitorOf, but is refused a
    // history.
    if (visitor === 'anonymous') refuse(401, 'TOKEN_NOT_AUTHORIZED');
    const query = context.req.query();
    // With both flags set, tickets in either state are kept; with none, the state isn't filtered
    // at all.
    const states = ['unfinished', 'unattempted'].filter((state) => query[`${state}-only`] === 'true');
    const mine = ticketsOf(visitor, 'BUY').filter(({ state }) => !states.length || states.includes(state));
    // Keeps the first ticket of each game in list order: tickets for games 7, 7 and 9 leave the
    // first 7 and the 9.
    const isFirst = (game: StartedGame) => mine.find(({ revealId }) => revealId === game.revealId) === game;
    const found = query['uniquely-played'] === 'true' ? mine.filter(isFirst) : mine;
    return context.json({
      wagers: found.slice(0, Number(query.size ?? 100)).map(view),
    });
  });

  app.get(`${path}/wager/winning-games`, (context) => {
    visitorOf(context);
    const winners = ['Robin', 'Alex', 'Lee'].map((nickName, index) => {
      // Picks the games at positions 0, 3 and 6, so the catalogue must hold at least seven; the
      // cast hides a missing one from the type checker.
      const game = world.einstantGames[3 * index] as EinstantReveal;
      // The top prize is divided by 100 here: 500000 goes out as 5000.
      const wagerDTO = {
        revealId: game.id,
        revealVersionId: game.versionId,
        prizeValue: (game.topPrizeStructure?.prize ?? 0) / 100,
      };
      return { wagerDTO, playerDTO: { nickName } };
    });
    return context.json({ winning: winners.slice(0, Number(context.req.query('size') ?? 10)) });
  });

  /** Takes the price, or says why not. */
  function sell(visitor: string, sent: EinstantWager, earlier: StartedGame[]): string | undefined {
    const game = gameOfVersion(world, sent.revealVersionId);
    if (!prizesAt(game, sent.amount)) return 'PRICE_INVALID';
    // Tries end here, after the price check that applies to both types, and never reach the
    // charge.
    if (sent.wagerType === 'TRY') return earlier.length < MOST_TRIES ? undefined : refuse(400, 'OVER_QUOTA');

    // Tries work without a player on record, but a purchase needs one to charge.
    const player = world.players.find(({ id }) => String(id) === visitor) ?? refuse(401, 'TOKEN_NOT_AUTHORIZED');
    // An unfinished purchase blocks the next one, whichever game it belongs to. Tickets that are
    // merely unattempted don't.
    if (earlier.some(({ state }) => state === 'unfinished')) refuse(400, 'UNFINISHED_GAME_VALIDATION_ERROR');
    const cost = { money: Number(sent.amount), points: 0 };
    const objection = objectionTo(player, cost);
    if (objection) return objection;
    // Reached only once every check has passed, so a rejected wager leaves the balance alone. The
    // record carries the price as a negative amount: a price of 2 is entered as -2.
    charge(player, cost);
    recordMoney(world, player, { amount: -cost.money, type: 'WAGER', comment: game.name });
    return undefined;
  }
};

const view = ({ owner: _owner, id: _id, state: _state, ...ticket }: StartedGame) => ticket;
