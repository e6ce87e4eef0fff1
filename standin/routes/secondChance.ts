/*
 * Answers questions about drawings, the games that can enter them, a player's submissions and the
 * notices to winners. The lists are filtered from the shared world first and then cut by paged.
 * Entries with the same submissionId form one submission, which viewSubmission folds into a single
 * record with the name of its drawing. The only thing changed here is a notice's acknowledged
 * mark.
 */
import type { Context } from 'hono';
import { scratchGames } from '../data/scratchGames';
import { type Entry, NOT_IN_GLIMMERFOLD, promoPrices, ticketLooks } from '../data/secondChance';
import { refuse } from '../refuse';
import { dollarsOf, isOpen } from '../secondChance';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

const PAGE_SIZE = 5;
/**
 * Turns the names used in the query into fields of the game records; with any other name the games
 * stay unsorted.
 */
const SORT_COLUMNS: Record<string, 'gameNumber' | 'gameName' | 'cost'> = {
  siteGameId: 'gameNumber',
  gameName: 'gameName',
  cost: 'cost',
};

/** Drawings among tickets that won nothing. */
export const secondChance: AddRoutes = (app, world) => {
  const path = '/api/v1/second-chance';
  // Compares as text, so numbers and texts both work. The submissions route calls it for each
  // stored entry, so an entry without its drawing would make the whole list fail.
  const drawingCalled = (number: unknown) =>
    world.drawings.find(({ drawNumber }) => String(drawNumber) === String(number)) ?? refuse(400, 'SC_DRAW_NOT_OPEN');

  // Called without an owner for the public list, where the entries of players are then not
  // counted.
  const drawingsFor = (context: Context, owner?: number) => {
    const query = context.req.query();
    // OPEN keeps the open drawings, ALL or no state keeps both kinds, and any other word keeps
    // those that aren't open.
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
    const query = context.req.query();
    const games = scratchGames
      .map(({ gameId, gameName, ticketPrice }) => ({
        gameNumber: Number(gameId),
        gameName,
        cost: ticketPrice / 100,
        promoPrice: promoPrices[gameId] ?? null,
        promoDynamicData: JSON.stringify(ticketLooks[gameId] ?? {}),
      }))
      .filter(({ gameNumber }) => query['group-name'] !== 'GLF' || gameNumber !== NOT_IN_GLIMMERFOLD);
    const column = SORT_COLUMNS[query['sort-columns'] ?? ''];
    // One comparison serves names and numbers: with the numeric option, 5 comes before 10 although
    // both are compared as texts. The list was freshly built above, so sorting leaves the shared
    // data in its order.
    if (column) games.sort((one, other) => `${one[column]}`.localeCompare(`${other[column]}`, 'en', { numeric: true }));
    // Turns round whatever order the list has by now, also when no column was given.
    if (query['sort-orders'] === 'desc') games.reverse();
    return context.json(paged(context, 'games', games));
  });

  // The lists of winners are for drawings that are over.
  app.get(`${path}/draws`, (context) => {
    const found = drawingsFor(context);
    const arePosted = ({ winnersPostedBy }: (typeof found)[number]) => Number(winnersPostedBy) <= world.clock.now();
    // The mere presence of the parameter asks for winners, even with the value 0; drawingsFor uses
    // the value itself as the lower limit.
    const hasWinners = context.req.query('winners-posted-date-start') !== undefined;
    return context.json(paged(context, 'draws', hasWinners ? found.filter(arePosted) : found));
  });

  app.get(`${path}/players/self/draws`, (context) => {
    const found = drawingsFor(context, playerOf(context, world).id);
    const isEntered = context.req.query('entries-only') === 'true';
    // A count of 0 is falsy, so drawings the player hasn't entered drop out.
    return context.json(paged(context, 'draws', isEntered ? found.filter((draw) => draw.playerNumEntries) : found));
  });

  app.get(`${path}/players/self/submissions`, (context) => {
    const player = playerOf(context, world);
    const query = context.req.query();
    // Both date limits are inclusive, and a missing one leaves that side open.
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
    // A Set keeps the order of first appearance, so submissions follow the order of the entries.
    // Each is built from the found entries only, not from those the query has filtered out.
    const submissions = [...new Set(found.map(({ submissionId }) => submissionId))].map((id) =>
      viewSubmission(found.filter(({ submissionId }) => submissionId === id)),
    );
    return context.json(paged(context, 'submissions', submissions));
  });

  app.get(`${path}/players/self/submissions/:id/draws`, (context) => {
    const player = playerOf(context, world);
    // The first entry stands for the whole submission, which relies on all its entries being for
    // one drawing.
    const entry = world.entries.find(
      ({ submissionId, owner }) => String(submissionId) === context.req.param('id') && owner === player.id,
    );
    // Another player's submission gets the same answer as one that doesn't exist.
    if (!entry) return refuse(404, 'SUBMISSION_NOT_FOUND');
    return context.json({ draws: [drawingCalled(entry.drawNumber)] });
  });

  app.get(`${path}/players/self/submission-summary`, (context) => {
    const player = playerOf(context, world);
    const group = context.req.query('group-name');
    const mine = world.entries.filter(
      ({ owner, drawNumber }) => owner === player.id && hasValue(group, drawingCalled(drawNumber).group),
    );
    // Three entries with the submission ids 7, 7 and 8 give 3 entries and 2 submissions.
    return context.json({
      totalEntries: mine.length,
      totalSubmissions: new Set(mine.map((each) => each.submissionId)).size,
    });
  });

  const notices = `${path}/players/self/notifications`;
  const noticesOf = (context: Context) => {
    const { id } = playerOf(context, world);
    return world.winnerNotices.filter(({ owner }) => owner === id);
  };
  app.get(notices, (context) => {
    // Anything but "true", or no parameter at all, asks for the notices still to be acknowledged.
    const acknowledged = context.req.query('acknowledged') === 'true';
    return context.json({ notifications: noticesOf(context).filter((each) => each.acknowledged === acknowledged) });
  });
  app.put(notices, async (context) => {
    const { notificationId } = await context.req.json();
    // Searches only the player's own notices, so nobody can acknowledge one meant for somebody
    // else.
    const notice = noticesOf(context).find((each) => each.notificationId === notificationId);
    if (!notice) return refuse(404, 'WINNER_NOTIFICATION_ACKNOWLEDGE_FAIL');
    if (notice.acknowledged) refuse(400, 'WINNER_NOTIFICATION_ACKNOWLEDGED_ALREADY');
    // The filter passes on the stored objects themselves, so the mark lasts beyond this request.
    notice.acknowledged = true;
    return context.json(notice);
  });

  function viewSubmission(entries: Entry[]) {
    // The cast promises at least one entry, which holds because the ids are taken from the same
    // list. The first entry supplies the fields for the whole submission, without its owner and
    // isOnItsWay.
    const [{ owner: _owner, isOnItsWay: _way, drawNumber, ...first }] = entries as [Entry];
    const { drawName, group } = drawingCalled(drawNumber);
    // A drawing without a group gets a ticketId from the twelfth to the fourteenth character of
    // the code. In the group BRM an entry counts as often as dollarsOf says, elsewhere once.
    return {
      ...first,
      drawName,
      submissions: entries.map(({ submissionId, dateSubmitted, entryCode, gameName }) => ({
        submissionId,
        dateSubmitted,
        entryCode,
        gameName,
        ticketId: group ? '' : entryCode.slice(11, 14),
        inclusiveDrawEntryCount: group === 'BRM' ? dollarsOf(entryCode) : 1,
      })),
    };
  }
};

/**
 * A missing filter or "all" in any case lets everything through; other values have to match
 * exactly.
 */
const hasValue = (wanted: string | undefined, value: string | undefined) =>
  !wanted || wanted.toLowerCase() === 'all' || wanted === value;

/** Some screens count the pages, others follow the address of the next one. */
function paged<Item>(context: Context, name: string, items: Item[]) {
  // Pages are counted from 1.
  const page = Number(context.req.query('page') ?? 1);
  // With 12 items, page 2 shows the sixth to the tenth and leaves 2, out of 3 pages. On page 3 the
  // difference is negative and becomes 0, which ends the chain with a null address.
  const left = Math.max(0, items.length - page * PAGE_SIZE);
  // Carries over the whole query and replaces only the page, so filters and sorting still apply on
  // the next one.
  const next = new URLSearchParams({ ...context.req.query(), page: String(page + 1) });
  return {
    [name]: items.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE),
    totalPages: Math.max(1, Math.ceil(items.length / PAGE_SIZE)),
    nextItems: left,
    nextPageUrl: left ? `${context.req.path}?${next}` : null,
  };
}
