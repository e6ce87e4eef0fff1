import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { setGameRules } from 'site/externalServices/qz/utils/gameRules';
import { useStandIn } from 'standin/testing';
import { afterEach, expect, test, vi } from 'vitest';

const standIn = useStandIn();
const { SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_LOGOUT_COMPLETE } = MessageBus.EVENTS;

/**
 * The `requestId` is set so that the first test can show that it doesn't reach the phone's
 * storage.
 */
function build(...numbers: number[]) {
  const wager = new WagerModel({ gameName: 'Pick 3', stake: 50, betType: 'STR', requestId: 'bought' });
  wager.addRow(numbers);
  return wager;
}

async function add(groupId: string, ...numbers: number[]) {
  const { model: groups } = await services.getFavoriteWagerGroups();
  const group = groups.get(groupId);
  if (!group) throw new Error('no such group');
  return (await services.createFavoriteWager(group, build(...numbers), groups)).model;
}

/**
 * Takes the first row of each wager: the numbers 1, 2, 3 come out as '123'.
 */
const listed = async () =>
  (await services.getFavoriteWagerWagers()).model.map((favorite) =>
    favorite
      .get('wager')
      .get('rows')[0]
      ?.primary.map(({ number }) => number)
      .join(''),
  );

afterEach(() => {
  MobileConfig.forceLocalFavorites = true;
  services.setFavoriteManagers(true);
  setGameRules({ getGameConfiguration: () => undefined });
  vi.restoreAllMocks();
});

test('favorites on the phone are added, changed in place and deleted, and their groups stay', async () => {
  const first = await add('2', 1, 2, 3);
  const second = await add('3', 4, 5, 6);
  expect(first.id).not.toBe(second.id);
  expect(localStorage.getItem(`${MobileConfig.appName}-favWagerWagers`)).not.toMatch(/requestId|digest/);

  // `first` keeps its id while its wager is exchanged. The stored record is changed where it
  // stands, so '789' still comes before '456'.
  await services.updateFavoriteWagerById(first.set('wager', build(7, 8, 9)));
  expect(await listed()).toEqual(['789', '456']);

  const { model: groups } = await services.getFavoriteWagerGroups();
  // Counting starts at 0, so this is the group with id '3', which holds `second`. Its name becomes
  // empty and its favorite goes, while groups '2' and '4' keep the name 'Empty'.
  await services.deleteFavoriteWagerGroup(groups.at(2));
  expect(await listed()).toEqual(['789']);
  expect((await services.getFavoriteWagerGroups()).model.pluck('name').slice(1, 4)).toEqual(['Empty', '', 'Empty']);

  await services.deleteFavoriteWagerById(first.id ?? '');
  await expect(services.updateFavoriteWagerById(first)).rejects.toThrow(
    'There was a problem while updating your favorite wagers.',
  );
  expect(await listed()).toEqual([]);
});

test('a full phone says that nothing was saved, and text that is no list counts as none', async () => {
  localStorage.setItem(`${MobileConfig.appName}-favWagerWagers`, 'no list');
  expect(await listed()).toEqual([]);
  const { model: groups } = await services.getFavoriteWagerGroups();
  // The method lives on the prototype of `Storage`, so it is replaced there and not on
  // `localStorage`.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full');
  });
  await expect(services.createFavoriteWager(groups.at(1), build(1, 2, 3))).rejects.toThrow(
    'There was a problem while creating your favorite wagers.',
  );
});

test('changing one favorite before the rules of the games are there leaves the others whole', async () => {
  setGameRules({
    getGameConfiguration: () => ({ classname: 'pck3', isPickGame: true }),
    betTypesAvailable: () => [],
    determineBetType: () => 'STR',
  });
  await add('2', 1, 2, 3);
  const second = await add('2', 4, 5, 6);
  // Both wagers were stored with rules at hand. From here a wager that was built anew couldn't
  // find its bet type, so 'STR' survives only if the other record is written back as it was.
  setGameRules({ getGameConfiguration: () => undefined });
  await services.deleteFavoriteWagerById(second.id ?? '');
  expect((await services.getFavoriteWagerWagers()).model.at(0).get('wager').get('betType')).toBe('STR');
});

test('where the platform keeps them, favorites from the phone move there once and can be seen after signing out', async () => {
  await add('2', 1, 2, 3);
  await standIn.signIn();
  // While this flag is true the phone is chosen even after a sign-in, so it must be off before the
  // message goes out.
  MobileConfig.forceLocalFavorites = false;

  // The second round finds nothing left on the phone alone, so the list must still hold a single
  // '123'.
  for (const _signIn of [1, 2]) {
    MessageBus.publish(SESSION_LOGIN_ALL_PROCESSES_COMPLETE);
    await vi.waitFor(async () => expect(await listed()).toEqual(['123']));
  }
  await add('2', 4, 5, 6);
  // The copy to the phone runs behind the creation. Signing out before it is written would show a
  // list without '456'.
  await vi.waitFor(() => expect(localStorage.getItem(`${MobileConfig.appName}-favWagerWagers`)).toContain('[4,5,6]'));
  expect(standIn.sent.filter(({ method }) => method === 'PUT')).toEqual([]);

  MessageBus.publish(SESSION_LOGOUT_COMPLETE);
  // An equal count afterwards proves that the list came from the phone without a request.
  const before = standIn.sent.length;
  expect(await listed()).toEqual(['123', '456']);
  expect(standIn.sent).toHaveLength(before);
});
