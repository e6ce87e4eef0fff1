/*
 * Exercises the e-instant calls of `services` and inspects both the results and the requests that
 * `standIn.sent` recorded. A player is signed in before each test, and session, mode and mocks are
 * put back afterwards, since `Session`, `MobileConfig` and the sign-on are shared by the whole
 * module. The cases cover the stored catalogue, the sharing of tokens, the addresses of games,
 * prices and suspended games.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { requests } from 'site/core/utils/http/requests';
import { Session } from 'site/core/utils/session/Session';
import { persistent } from 'site/core/utils/storage/storage';
import { type EinstantReveal, EinstantRevealSummary } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { unfinishedGame } from 'site/externalServices/qz/utils/unfinishedGame';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const standIn = useStandIn();

beforeEach(async () => {
  await standIn.signIn();
  // The session needs an end in the future, or the calls that require a signed-in player would be
  // refused before being sent.
  Object.assign(Session, { playerData: {}, sessionTimeout: Date.now() + 60_000 });
});
afterEach(() => {
  vi.restoreAllMocks();
  services.oAuthLogout();
  Object.assign(Session, { playerData: undefined, sessionTimeout: undefined });
  Object.assign(MobileConfig, { rgsMode: undefined });
});

test('the catalogue tells how many games may be open, unless a copy answers', async () => {
  await services.getEinstants();
  expect([persistent.get('unfinished_wager_count'), persistent.get('unattempted_wager_count')]).toEqual(['1', '5']);
  // A marker: the second read comes from the copy, which brings no count headers, so the `0` must
  // survive. Another request would have put `1` back.
  persistent.set('unfinished_wager_count', '0');
  expect((await services.getEinstants()).model.first()?.id).toBe('9013-');
  expect(persistent.get('unfinished_wager_count')).toBe('0');
});

test('a quiet read covers nothing, nor does the sign-on before it', async () => {
  const covering: string[] = [];
  // `void` drops the number that `push` returns, so the hook yields nothing.
  const forget = requests.addHooks({ beforeSend: ({ quiet, url }) => void (quiet || covering.push(url)) });
  await services.getRecentWinnersList(true);
  forget();
  expect(covering).toEqual([]);
});

test.each([false, true])(
  'calls refused with one token share another, and one past its life is not sent (rgsMode %s)',
  async (rgsMode) => {
    Object.assign(MobileConfig, { rgsMode });
    const signOns = () => standIn.sent.filter(({ path }) => path.endsWith('/oauth/login')).length;
    const { token } = await services.getEinstantsOAuthToken();
    const before = signOns();
    // Both parallel calls are refused once. The first to ask for a replacement drops the old
    // token, and the other joins the sign-on under way, hence one sign-on more and not two.
    await standIn.refuse({ kind: 'signed-out', path: 'winning-games', times: 2 });
    await Promise.all([services.getRecentWinnersList(), services.getRecentWinnersList()]);
    expect(signOns()).toBe(before + 1);

    const now = Date.now();
    // 3,700,000 ms is a little over an hour. The player's session is moved to two hours, so that
    // only the games' token runs out and the new sign-on is still the player's.
    vi.spyOn(Date, 'now').mockReturnValue(now + 3_700_000);
    Session.sessionTimeout = now + 7_200_000;
    expect((await services.getEinstantsOAuthToken()).token).not.toBe(token);
    expect(signOns()).toBe(before + 2);
  },
);

test.each<[string, Parameters<typeof services.getEinstantResource>, boolean, object]>([
  ['with its grid', [90131, 400], false, { path: '/api/v2/einstant-games/reveal/90131/400', query: {} }],
  ['without it on the other server', [90131, 400], true, { path: '/api/v2/einstant-games/reveal/90131', query: {} }],
  [
    'by the id of the other server',
    [90131, undefined, 'ext-7'],
    false,
    {
      query: {
        externalId: 'ext-7',
        locale: 'en_us',
        channel: 'Mobile',
        subChannel: 'handheld terminal',
        currencycode: 'USD',
      },
    },
  ],
])('a game is asked for %s', async (_how, arguments_, rgsMode, expected) => {
  Object.assign(MobileConfig, { rgsMode });
  await services.getEinstantResource(...arguments_);
  expect(standIn.sent.at(-1)).toMatchObject(expected);
  // The header follows the external id and not `rgsMode`: the second case goes to the other server
  // and still says `gis`.
  expect(standIn.sent.at(-1)?.headers.get('x-game-system')).toBe(arguments_[2] ? 'rgs' : 'gis');
});

test('a game without a price costs what four spots cost, and a refusal inside the reply is a failure', async () => {
  // `RGS` is no key of the numbered game systems, so it is sent in lower case as `rgs`.
  const game: Partial<EinstantReveal> = { id: 9001, versionId: 90011, name: 'Berrypatch', gameSystem: 'RGS' };
  const prizeDetails = [
    { spots: 3, price: 25 },
    { spots: 4, price: 50 },
  ];
  const { model } = await services.placeEinstanceWager(new EinstantRevealSummary({ ...game, prizeDetails }));
  // Without `price`, the entry for 4 spots decides: 50, although 25 for 3 spots comes first.
  expect([model.get('amount'), model.id]).toEqual([50, expect.stringMatching(/^E\d/)]);
  expect(standIn.sent.at(-1)?.headers.get('x-game-system')).toBe('rgs');
  // A price of its own goes before `prizeDetails`, so 70 is sent and not 50.
  const tooDear = new EinstantRevealSummary({ ...game, price: 70 });
  await expect(services.placeEinstanceWager(tooDear)).rejects.toMatchObject({ code: 'PRICE_INVALID' });
});

test('an unfinished game that is found only among all versions counts as suspended', async () => {
  await services.getEinstanceUnfinishedWagers();
  expect(unfinishedGame.suspended).toBe(false);
  // The game is looked up twice at once, with and without `include-all`. Found with it and missing
  // without it is the one combination that counts as suspended.
  standIn.answer('include-all=true', { id: 9007 });
  standIn.answer('/reveal/', { code: 'GAME_NOT_FOUND' }, 404);
  const { model: wagers } = await services.getEinstanceUnfinishedWagers();
  // Suspension only sets the flag; the wager stays in the list.
  expect(wagers.pluck('revealName')).toEqual(['Riverstones']);
  expect(unfinishedGame.suspended).toBe(true);
});
