import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { type GameRecord, setGameRules } from 'site/externalServices/qz/utils/gameRules';
import { useStandIn } from 'standin/testing';
import { beforeAll, beforeEach, expect, test } from 'vitest';

const standIn = useStandIn();
const powerball: GameRecord = {
  classname: 'powerball',
  apiName: 'Powerball',
  primarySelections: 5,
  minPrimarySelections: 5,
  primarySelectionsLowNumber: 1,
  primarySelectionsHighNumber: 69,
  minSecondarySelections: 1,
  secondarySelectionsLowNumber: 1,
  secondarySelectionsHighNumber: 26,
};

// The price is rows × draws × 300, so one row costs 600 for two draws and 900 for three.
beforeAll(() =>
  setGameRules({
    getGameConfiguration: (name) => (name === 'Powerball' ? powerball : undefined),
    calculateStake: () => 200,
    calculateAmountPerDraw: () => 200,
    // As that of keno, which stays once a wager counts as bought.
    calculateWagerPrice: (wager) =>
      wager.has('requestId') ? Number(wager.get('price')) : wager.get('rows').length * wager.get('duration') * 300,
  }),
);
beforeEach(() => standIn.signIn());

/**
 * Has no request id or price yet; `placeWager` gives it both.
 */
function createWager(duration = 2) {
  const wager = new WagerModel({ gameName: 'Powerball', duration, multiplier: true });
  wager.addRow([1, 2, 3, 4, 5], [6]);
  return wager;
}

/**
 * The check of the method leaves out reads of the same path, so only purchases are counted.
 */
const sentWagers = () =>
  standIn.sent.filter(({ method, path }) => method !== 'GET' && path.endsWith('/draw-games/wagers'));
const requestIds = () => sentWagers().map(({ body }) => body[0].requestId);
/**
 * Reads the account anew at each call, so it can be compared before and after a purchase.
 */
const balance = async () => (await services.getPlayerAccount()).model.getBalance() ?? 0;

test('a wager is sent as a list of one, signed by its digest, without what the phone alone knows', async () => {
  await services.placeWager(createWager(), powerball);
  const body = sentWagers()[0]?.body;
  expect(body).toEqual([
    expect.objectContaining({
      type: 'NORMAL',
      gameName: 'Powerball',
      price: 600,
      stake: 200,
      digest: 'a0f7ddd3afc6bc7d0c372c70c67487e03d843b2a1cc3ab608fe0945c73626834',
      boards: [
        {
          multiplier: true,
          primarySelections: [1, 2, 3, 4, 5],
          primarySelectionsQuickpicked: false,
          quickPickCount: 0,
          secondarySelections: [6],
          secondarySelectionsQuickpicked: false,
          secondaryQuickPickCount: 0,
          quickpick: false,
        },
      ],
    }),
  ]);
  // `multiplier` goes out within each board instead, and `amountPerDraw` is set by `setWager` but
  // must not reach the platform.
  for (const field of ['rows', 'multiplier', 'betType', 'amountPerDraw']) expect(body[0]).not.toHaveProperty(field);
});

test('a purchase whose answer was lost is paid once when it is tried again, and is in every list', async () => {
  const before = await balance();
  const wager = createWager();
  // Stands for a network that answers with its own page: the text isn't a wager's reply, so the
  // outcome counts as unknown, with status 0.
  standIn.answer('/draw-games/wagers', 'Welcome to the hotel’s network');
  await expect(services.placeWager(wager, powerball)).rejects.toMatchObject({ reply: { status: 0 } });
  standIn.answer('/draw-games/wagers');
  await standIn.refuse({ kind: 'answer-lost', path: '/draw-games/wagers', times: 1 });
  await expect(services.placeWager(wager, powerball)).rejects.toMatchObject({ reply: { status: 0 } });
  const { model } = await services.placeWager(wager, powerball);

  // Three tries under one id; a new id at one of them could be booked as a second purchase.
  expect(new Set(requestIds()).size).toBe(1);
  expect(model.get('status')).toBe('PLACED');
  expect(before - (await balance())).toBe(600);
  // Taken after the purchase, so that the range of the last minute includes it.
  const now = new Date();
  const { model: history } = await services.getPlayerWagerHistory(new Date(now.getTime() - 60_000), now);
  expect(history.pluck('transactionAmount')).toEqual([600]);
  const { model: ticket } = await services.getPlayerWagerData(history.at(0).get('id'));
  expect([ticket.getBoards(), ticket.getNumberOfDraws(), ticket.getMultipiler()]).toEqual([
    ['01 02 03 04 05 - 06'],
    '2',
    '1',
  ]);
});

test('another purchase goes under another id: a changed one, and the next one', async () => {
  const wager = createWager();
  await standIn.refuse({ kind: 'error', path: '/draw-games/wagers', times: 1 });
  await expect(services.placeWager(wager, powerball)).rejects.toMatchObject({ code: 'SYSTEM_ERROR' });
  // A change after a failed try makes it a different purchase, which may not go under the first
  // one's id.
  wager.set('duration', 3);
  await services.placeWager(wager, powerball);
  // 1 row × 3 draws × 300. Had the price been calculated with the first try's request id still
  // set, it would have stayed at 600.
  expect(wager.get('price')).toBe(900);
  // Without its `id` the copy counts as new and is sent as a creation, though it equals the wager
  // just bought.
  await services.placeWager(wager.clone().unset('id'), powerball);
  expect(new Set(requestIds()).size).toBe(3);
});

test('a refusal inside a successful reply is a failure; only a retry keeps its id', async () => {
  await standIn.signIn('robin@example.com');
  const wager = createWager();
  await expect(services.placeWager(wager, powerball)).rejects.toThrow('You have Self Excluded from Playing.');
  await expect(services.retryWager(wager)).rejects.toThrow();
  await expect(services.placeWager(wager, powerball)).rejects.toThrow();
  // In the order sent: placed, retried, placed again. The refusal settles the first purchase,
  // `retryWager` reopens it under its id, and a plain `placeWager` starts another.
  const [first, retried, next] = requestIds();
  expect(retried).toBe(first);
  expect(next).not.toBe(first);
});

test('three quick picks with a second number are one request', async () => {
  const { model: quickPicks } = await services.getQuickPicks(powerball, 3);

  const [request, ...others] = standIn.sent.filter(({ path }) => path.endsWith('/quickpicks'));
  expect(others).toEqual([]);
  const main = { numberOfSelections: 5, rangeMin: 1, rangeMax: 69, sortOrder: 'ASCENDING', rangeExclusions: [] };
  // The second number has a range of its own, 1 to 26, taken from the game's secondary limits.
  const second = { ...main, numberOfSelections: 1, rangeMax: 26 };
  // Each pick takes two specs, main numbers before the second one, so three picks make six.
  expect(request?.body.boardSpecs).toMatchObject([main, second, main, second, main, second]);

  // The six results must fold back into three rows in that same order of pairs.
  const rows = new WagerModel().addRowsFromQuickPicks(quickPicks, true).get('rows');
  expect(rows.map(({ primary, secondary }) => [primary.length, secondary.length])).toEqual([
    [5, 1],
    [5, 1],
    [5, 1],
  ]);
});
