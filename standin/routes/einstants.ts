import type { Context } from 'hono';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';
import type { StartedGame } from '../data/einstants';
import { charge, objectionTo, recordMoney } from '../purchase';
import { refuse } from '../refuse';
import { ownerOf, tokenOf } from '../tokens';
import type { AddRoutes } from './index';

/** How many games a player may have bought without playing them, and begun without ending them. */
const [MOST_UNATTEMPTED, MOST_UNFINISHED] = ['5', '1'];

/** The servers of the e-instant games, which know players by tokens of their own. */
export const einstants: AddRoutes = (app, world) => {
  const path = '/api/v2/einstant-games';
  const visitorOf = (context: Context) =>
    ownerOf(world, 'einstant', tokenOf(context)) ?? refuse(401, 'TOKEN_NOT_AUTHORIZED');
  const gameOf = (versionId: unknown) =>
    world.einstantGames.find((game) => String(game.versionId) === String(versionId)) ?? refuse(404, 'GAME_NOT_FOUND');

  app.get(`${path}/catalog`, (context) => {
    visitorOf(context);
    context.header('x-unattempted-wager-count', MOST_UNATTEMPTED);
    context.header('x-unfinished-wager-count', MOST_UNFINISHED);
    const system = context.req.query('game-system');
    const revealSummaries = world.einstantGames.filter(({ gameSystem }) => !system || gameSystem === system);
    return context.json({ revealSummaries });
  });

  const reveal = (context: Context) => {
    visitorOf(context);
    const game = gameOf(context.req.param('version'));
    const grid = context.req.param('grid');
    if (grid && String(game.lotteryGridNumber) !== grid) refuse(404, 'GAME_NOT_FOUND');
    return context.json(game);
  };
  app.get(`${path}/reveal/:version`, reveal);
  app.get(`${path}/reveal/:version/:grid`, reveal);

  app.post(`${path}/wager/:kind{try|buy}`, async (context) => {
    const visitor = visitorOf(context);
    const sent: EinstantWager = await context.req.json();
    const game = gameOf(sent.revealVersionId);
    if (context.req.param('kind') === 'try') return context.json({ ...sent, status: 'PLACED', id: world.nextId() });

    const player = world.players.find(({ id }) => String(id) === visitor) ?? refuse(401, 'TOKEN_NOT_AUTHORIZED');
    const cost = { money: Number(sent.amount), points: 0 };
    const reject = (code: string) => context.json({ ...sent, status: 'REJECTED', error: { code } });
    if (cost.money !== game.price) return reject('PRICE_INVALID');
    const objection = objectionTo(player, cost);
    if (objection) return reject(objection);
    charge(player, cost);
    recordMoney(world, player, { amount: -cost.money, type: 'WAGER', comment: game.name });
    return context.json({ ...view(start(sent, game, visitor)), status: 'PLACED', error: null });
  });

  app.get(`${path}/wager/wager-history`, (context) => {
    const visitor = visitorOf(context);
    if (visitor === 'anonymous') refuse(401, 'TOKEN_NOT_AUTHORIZED');
    const query = context.req.query();
    const states = ['unfinished', 'unattempted'].filter((state) => query[`${state}-only`] === 'true');
    const mine = world.startedGames.filter(
      ({ owner, state }) => owner === visitor && (!states.length || states.includes(state)),
    );
    const isFirst = (game: StartedGame) => mine.find(({ revealId }) => revealId === game.revealId) === game;
    const found = query['uniquely-played'] === 'true' ? mine.filter(isFirst) : mine;
    return context.json({
      wagers: found.slice(0, Number(query.size ?? 100)).map(view),
    });
  });

  app.get(`${path}/wager/winning-games`, (context) => {
    visitorOf(context);
    const winners = ['Robin', 'Alex', 'Lee'].map((nickName, index) => {
      const game = world.einstantGames[3 * index] as EinstantReveal;
      const wagerDTO = {
        revealId: game.id,
        revealVersionId: game.versionId,
        prizeValue: (game.topPrizeStructure?.prize ?? 0) / 100,
      };
      return { wagerDTO, playerDTO: { nickName } };
    });
    return context.json({ winning: winners.slice(0, Number(context.req.query('size') ?? 10)) });
  });

  function start(wager: EinstantWager, game: EinstantReveal, owner: string) {
    const started: StartedGame = {
      ...wager,
      id: world.nextId(),
      owner,
      state: 'unattempted',
      lotteryGridNumber: game.lotteryGridNumber,
      gameSystem: game.gameSystem,
      externalRevealId: game.externalId,
    };
    world.startedGames.unshift(started);
    return started;
  }
};

const view = ({ owner: _owner, ...game }: StartedGame) => game;
