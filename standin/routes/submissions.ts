/*
 * Takes ticket codes into second-chance drawings by two ways that share world.entries. The first
 * judges each code alone and stores an accepted one as still on its way, which later reads by
 * submission id settle. The second checks a whole set against one drawing before it stores
 * anything, then puts all its entries under one id. Both rely on objectionToCode to turn codes
 * down and on enterCode to store them.
 */
import { DAY } from '../data/durations';
import { readScratchCode } from '../data/scratchTickets';
import type { Entry } from '../data/secondChance';
import { refuse } from '../refuse';
import { dollarsOf, drawTicketOf, enterCode, isOpen, objectionToCode } from '../secondChance';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** The beginnings of the codes of two scratch games: one is in no drawing, the other's tickets never get to theirs. */
const LEFT_OUT = '01701';
const DELAYED = '01702';
/** Brassmoor's entries, of a dollar each. */
const DAILY_LIMIT = 60;

/** Tickets on their way into a drawing of the second chance. */
export const submissions: AddRoutes = (app, world) => {
  // Codes are entered one by one; the platform hands them on to the drawing while it answers.
  const codes = '/api/v1/players/self/submissions';

  app.post(codes, async (context) => {
    const player = playerOf(context, world);
    const entered = (await context.req.json()) as { code: string }[];
    // Codes are entered in the order sent, so a code that was accepted earlier in the same list
    // comes back as a duplicate the second time.
    return context.json(
      entered.map(({ code }) => ({ code, accountDisabled: player.selfExcluded, dto: enter(code, player.id) })),
    );
  });

  app.get(`${codes}/:id`, (context) => {
    const player = playerOf(context, world);
    const entry =
      world.entries.find(
        ({ submissionId, owner }) => String(submissionId) === context.req.param('id') && owner === player.id,
      ) ?? refuse(404, 'SUBMISSION_NOT_FOUND');
    // Worked out before the flag changes, so the first read of a fresh entry shows no result and
    // the second shows SUCCEEDED. Codes that begin with DELAYED keep the flag and stay without a
    // result at every read. Entries made as a set have no flag and succeed at once.
    const forwardingResults = entry.isOnItsWay ? {} : { SecondChance: { state: 'SUCCEEDED' } };
    entry.isOnItsWay &&= entry.entryCode.startsWith(DELAYED);
    return context.json({ submissionDtos: { [entry.submissionId]: { ...accepted(entry), forwardingResults } } });
  });

  function enter(code: string, owner: number) {
    const objection = objectionToCode(world, code, owner);
    const duplicate = Boolean(objection?.startsWith('SC_ENTRY_DUPLICATE'));
    // A duplicate is still reported as valid; only the other objection, an unknown or winning
    // ticket, gives valid false.
    if (objection) return { valid: duplicate, duplicate };
    const isPowerball = drawTicketOf(world, code)?.wager.gameName === 'Powerball';
    // Yields false for a left-out scratch game and for a draw ticket that isn't Powerball. No
    // drawing is then found, and the code is answered as REJECTED without being stored.
    const type = readScratchCode(code) ? !code.startsWith(LEFT_OUT) && 'scratchers' : isPowerball && 'qvt';
    const drawing = world.drawings.find((each) => !each.group && isOpen(world, each) && each.type === type);
    if (!drawing) return { valid: true, duplicate, forwardingResults: { SecondChance: { state: 'REJECTED' } } };
    const submissionId = world.nextId();
    const { drawNumber } = drawing;
    return accepted(enterCode(world, { submissionId, owner, drawNumber, entryCode: code, isOnItsWay: true }));
  }

  // The club takes a set of tickets whole or not at all.
  const sets = '/api/v1/second-chance/players/self/submissions';

  app.post(sets, async (context) => {
    const { id: owner } = playerOf(context, world);
    const sent: { drawId: string; submissions: { entryCode: string }[] } = await context.req.json();
    const drawing = world.drawings.find(({ drawNumber }) => String(drawNumber) === sent.drawId);
    if (!drawing || !isOpen(world, drawing)) return refuse(400, 'SC_DRAW_NOT_OPEN');

    const entryCodes = sent.submissions.map(({ entryCode }) => entryCode);
    const objections = entryCodes.map((code) => objectionToCode(world, code, owner));
    if (objections.some(Boolean)) {
      // One objection fails the whole set, so each code gets an error, and those without an
      // objection of their own get the general one. The field name leaves out the nine characters
      // at positions 5 to 13: '0123456789ABCDEFGH' becomes '01234EFGH'.
      const fieldErrors = entryCodes.map((code, index) => ({
        code: objections[index] ?? 'SC_MULTIPLE_FAILED_VALID',
        field: code.slice(0, 5) + code.slice(14),
      }));
      refuse(400, 'SC_MULTIPLE', { fieldErrors });
    }
    const isCost = String(drawing.requiredEntryValueType) === '1';
    // The same threshold is measured in dollars or in tickets. If 10 is required, two tickets of 5
    // dollars meet it by cost but count only as 2 by number.
    const value = isCost ? totalOf(entryCodes) : entryCodes.length;
    if (value < (drawing.requiredEntryValue ?? 1)) {
      refuse(400, isCost ? 'SC_MULTIPLE_COST' : 'SC_MULTIPLE_REQ_TICKETS');
    }
    const games = entryCodes.map((code) => readScratchCode(code)?.game.gameId);
    // Each game number of the first set needs at least one ticket: for games 12 and 15, two
    // tickets of game 12 aren't enough.
    if (drawing.gameSetEntryValues?.[0]?.gameNumbers.some((game) => !games.includes(String(game)))) {
      refuse(400, 'SC_MULTIPLE_REQ_TICKETS');
    }
    const { drawNumber } = drawing;
    // The window slides back one DAY from now and doesn't start at midnight. It must be gathered
    // before the new entries are stored, or they would be counted twice below.
    const today = world.entries
      .filter((entry) => entry.owner === owner && entry.drawNumber === drawNumber)
      .filter(({ dateSubmitted }) => dateSubmitted > world.clock.now() - DAY)
      .map(({ entryCode }) => entryCode);
    // Exactly 60 passes: 55 dollars already entered plus 5 is accepted, plus 6 is refused.
    if (drawing.group === 'BRM' && totalOf([...today, ...entryCodes]) > DAILY_LIMIT)
      refuse(400, 'SC_ENTRY_EXCEEDED_LIMIT');
    // The shared id ties the set together, so that deleting by it takes out all the tickets at
    // once.
    const submissionId = world.nextId();
    for (const entryCode of entryCodes) enterCode(world, { submissionId, owner, drawNumber, entryCode });
    return context.json({ ...sent, submissionId });
  });

  app.delete(`${sets}/:id`, (context) => {
    const player = playerOf(context, world);
    const isAsked = ({ submissionId, owner }: Entry) =>
      String(submissionId) === context.req.param('id') && owner === player.id;
    const entry = world.entries.find(isAsked) ?? refuse(404, 'SUBMISSION_NOT_FOUND');
    const drawing = world.drawings.find(({ drawNumber }) => drawNumber === entry.drawNumber);
    if (!drawing || !isOpen(world, drawing)) refuse(400, 'SC_DELETE_DRAW_NOT_OPEN');
    // Puts a new array in place of the old one, so other code must read world.entries afresh and
    // not hold on to it. The removed codes no longer count as duplicates and can be entered again.
    world.entries = world.entries.filter((each) => !isAsked(each));
    return context.body(null, 204);
  });
};

const totalOf = (codes: string[]) => codes.reduce((sum, code) => sum + dollarsOf(code), 0);

const accepted = ({ submissionId }: Entry) => ({ submissionId, valid: true, duplicate: false, forwardingResults: {} });
