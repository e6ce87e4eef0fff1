import type { Context } from 'hono';
import { scratchGames } from '../data/scratchGames';
import type { Entry } from '../data/secondChance';
import { refuse } from '../refuse';
import { isOpen } from '../secondChance';
import { playerOf } from '../tokens';
import type { AddRoutes } from './index';

const PAGE_SIZE = 5;

/** Drawings among tickets that won nothing. */
export const secondChance: AddRoutes = (app, world) => {
  const path = '/api/v1/second-chance';
  const drawingCalled = (number: unknown) =>
    world.drawings.find(({ drawNumber }) => String(drawNumber) === String(number)) ?? refuse(400, 'SC_DRAW_NOT_OPEN');

  const drawingsFor = (context: Context, owner?: number) => {
    const query = context.req.query();
    const state = query.state?.toUpperCase();
    return world.drawings
      .filter(
        (drawing) =>
          hasValue(query['group-name'], drawing.group) &&
          hasValue(query.type, drawing.type) &&
          (!state || state === 'ALL' || (state === 'OPEN') === isOpen(world, drawing)) &&
          Number(drawing.winnersPostedBy) >= Number(query['winners-posted-date-start'] ?? 0),
      )
      .map(({ type: _type, group: _group, ...drawing }) => {
        const mine = world.entries.filter((entry) => entry.drawNumber === drawing.drawNumber && entry.owner === owner);
        return { ...drawing, playerNumEntries: mine.length };
      });
  };

  app.get(`${path}/games`, (context) => {
    const games = scratchGames.map(({ gameId, gameName, ticketPrice }) => ({
      gameNumber: Number(gameId),
      gameName,
      cost: ticketPrice / 100,
      promoPrice: null,
      promoDynamicData: '{}',
    }));
    return context.json(paged(context, 'games', games));
  });

  // The lists of winners are for drawings that are over.
  app.get(`${path}/draws`, (context) => {
    const found = drawingsFor(context);
    const arePosted = ({ winnersPostedBy }: (typeof found)[number]) => Number(winnersPostedBy) <= world.clock.now();
    const hasWinners = context.req.query('winners-posted-date-start') !== undefined;
    return context.json(paged(context, 'draws', hasWinners ? found.filter(arePosted) : found));
  });

  app.get(`${path}/players/self/draws`, (context) => {
    const found = drawingsFor(context, playerOf(context, world).id);
    const isEntered = context.req.query('entries-only') === 'true';
    return context.json(paged(context, 'draws', isEntered ? found.filter((draw) => draw.playerNumEntries) : found));
  });

  app.get(`${path}/players/self/submissions`, (context) => {
    const player = playerOf(context, world);
    const query = context.req.query();
    const found = world.entries.filter((entry) => {
      const drawing = drawingCalled(entry.drawNumber);
      return (
        entry.owner === player.id &&
        hasValue(query['game-type'], drawing.type) &&
        hasValue(query['group-name'], drawing.group) &&
        (!query['draw-ids'] || query['draw-ids'].split(',').includes(String(entry.drawNumber))) &&
        entry.dateSubmitted >= Number(query['date-from'] ?? 0) &&
        entry.dateSubmitted <= Number(query['date-to'] ?? Number.MAX_SAFE_INTEGER)
      );
    });
    const submissions = [...new Set(found.map(({ submissionId }) => submissionId))].map((id) =>
      viewSubmission(found.filter(({ submissionId }) => submissionId === id)),
    );
    return context.json(paged(context, 'submissions', submissions));
  });

  app.get(`${path}/players/self/submissions/:id/draws`, (context) => {
    const player = playerOf(context, world);
    const entry = world.entries.find(
      ({ submissionId, owner }) => String(submissionId) === context.req.param('id') && owner === player.id,
    );
    if (!entry) return refuse(404, 'SUBMISSION_NOT_FOUND');
    return context.json({ draws: [drawingCalled(entry.drawNumber)] });
  });

  app.get(`${path}/players/self/submission-summary`, (context) => {
    const player = playerOf(context, world);
    const group = context.req.query('group-name');
    const mine = world.entries.filter(
      ({ owner, drawNumber }) => owner === player.id && hasValue(group, drawingCalled(drawNumber).group),
    );
    return context.json({
      totalEntries: mine.length,
      totalSubmissions: new Set(mine.map((each) => each.submissionId)).size,
    });
  });

  const notices = `${path}/players/self/notifications`;
  const isWinner = (context: Context) => playerOf(context, world) === world.players[0];
  app.get(notices, (context) => {
    const acknowledged = context.req.query('acknowledged') === 'true';
    const notifications = isWinner(context)
      ? world.winnerNotices.filter((each) => each.acknowledged === acknowledged)
      : [];
    return context.json({ notifications });
  });
  app.put(notices, async (context) => {
    const { notificationId } = await context.req.json();
    const notice = isWinner(context) && world.winnerNotices.find((each) => each.notificationId === notificationId);
    if (!notice) return refuse(404, 'WINNER_NOTIFICATION_ACKNOWLEDGE_FAIL');
    if (notice.acknowledged) refuse(400, 'WINNER_NOTIFICATION_ACKNOWLEDGED_ALREADY');
    notice.acknowledged = true;
    return context.json(notice);
  });

  function viewSubmission(entries: Entry[]) {
    const [{ owner: _owner, isOnItsWay: _way, drawNumber, ...first }] = entries as [Entry];
    return {
      ...first,
      drawName: drawingCalled(drawNumber).drawName,
      submissions: entries.map(({ submissionId, dateSubmitted, entryCode, gameName }) => ({
        submissionId,
        dateSubmitted,
        entryCode,
        gameName,
        ticketId: entryCode.slice(11, 14),
        inclusiveDrawEntryCount: 1,
      })),
    };
  }
};

const hasValue = (wanted: string | undefined, value: string | undefined) =>
  !wanted || wanted.toLowerCase() === 'all' || wanted === value;

/** Some screens count the pages, others follow the address of the next one. */
function paged<Item>(context: Context, name: string, items: Item[]) {
  const page = Number(context.req.query('page') ?? 1);
  const left = Math.max(0, items.length - page * PAGE_SIZE);
  const next = new URLSearchParams({ ...context.req.query(), page: String(page + 1) });
  return {
    [name]: items.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE),
    totalPages: Math.max(1, Math.ceil(items.length / PAGE_SIZE)),
    nextItems: left,
    nextPageUrl: left ? `${context.req.path}?${next}` : null,
  };
}
