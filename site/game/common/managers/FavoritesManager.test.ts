/*
 * Runs wagers through FavoritesManager and checks what the favorites service holds afterwards. A
 * test builds a wager, which build() also makes the current one in WagerManager, saves it with
 * processFavoriteWager() and reads the list back. The expected lists count on no favorites being
 * there when a test starts. Managers and MobileConfig are shared by all tests, so what a test
 * changes there has to be put back.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, expect, test } from 'vitest';
import { FavoritesManager, readFavorites } from './FavoritesManager';

useStandIn();

/**
 * Without numbers the row is 1 to 6; any field passed in overrides the defaults, as it is spread
 * last.
 */
function build(fields: Partial<Wager>, ...numbers: number[]) {
  const wager = new WagerModel({ gameName: 'Pick 6', stake: 100, ...fields });
  wager.addRow(numbers.length ? numbers : [1, 2, 3, 4, 5, 6]);
  WagerManager.putWagerModel(wager);
  return wager;
}

const favorites = async () => (await services.getFavoriteWagerWagers()).model;

beforeAll(() => GameFlowConfigurationManager.initialize());
afterEach(() => FavoritesManager.resetState());

test('a wager becomes a favorite once, however often save is tapped, with its price of today', async () => {
  // The price of 5 must give way to the calculated one: one row at a stake of 100 with duration 2
  // makes 200.
  build({ price: 5, duration: 2 });
  // Both calls start before either save ends, so the second finds the same wager in the map of
  // running saves and gets that promise.
  const routes = await Promise.all([FavoritesManager.processFavoriteWager(), FavoritesManager.processFavoriteWager()]);
  expect(routes).toEqual(['#myFavorites', '#myFavorites']);
  expect((await favorites()).map((each) => each.get('wager').get('price'))).toEqual([200]);
  expect(WagerManager.getWagerModel().get('rows')).toEqual([]);
});

test('a favorite under edit is changed in place, but never by a wager that was begun meanwhile', async () => {
  build({});
  await FavoritesManager.processFavoriteWager();
  // Both managers need their half: an edit counts only while the current wager has the cid of the
  // favorite's own. Saving resets this, hence the second call below.
  const edit = async () => {
    const favorite = (await favorites()).at(0);
    FavoritesManager.putFavoriteWagerModel(favorite);
    WagerManager.putWagerModel(favorite.get('wager'));
  };
  await edit();
  WagerManager.getWagerModel().updateRow(0, [7, 8, 9, 10, 11, 12]);
  await FavoritesManager.processFavoriteWager();
  await edit();
  // The favorite is still under edit here, but the new wager has another cid, so it is saved as a
  // second favorite.
  build({}, 13, 14, 15, 16, 17, 18);
  await FavoritesManager.processFavoriteWager();
  const firstNumbers = (await favorites()).map((each) => each.get('wager').get('rows')[0]?.primary[0]?.number);
  expect(firstNumbers).toEqual([7, 13]);
});

test('where wagers are sold, only those become favorites that the player asked for', () => {
  Object.assign(MobileConfig, { convenience: false, conveniencePlus: false });
  FavoritesManager.setCreateFavorite(true);
  // The first reset turns the request into a new favorite for the wager begun next; the second
  // finds no request left, hence true, then false.
  const states = [1, 2].map(() => {
    FavoritesManager.resetState();
    return FavoritesManager.isCreateNewOrEditExistingFavorite();
  });
  // Set back before the assertion, so that a failure can't leave the later tests with these
  // values.
  Object.assign(MobileConfig, { convenience: true, conveniencePlus: true });
  expect(states).toEqual([true, false]);
});

test('each group takes ten, that of keno none of the others, and after that nothing is kept', async () => {
  const most = (MobileConfig.maximumFavoriteGroups - 1) * MobileConfig.maximumFavoriteWagersPerGroup;
  // One save after the other: room is found by counting stored favorites, so parallel saves would
  // see the same count.
  for (let count = 0; count < most; count++) {
    build({});
    await FavoritesManager.processFavoriteWager();
  }
  const groups = (await favorites()).map((each) => String(each.get('group').id));
  expect([groups.length, groups.includes(MobileConfig.kenoGroupId), groups[10]]).toEqual([most, false, '3']);
  const wager = build({});
  await expect(FavoritesManager.processFavoriteWager()).rejects.toThrow('All favorites groups are full');
  // The save fails before the wager is cleared, so the player's wager is still the current one.
  expect(WagerManager.getWagerModel()).toBe(wager);
});

test('once the rules are known, favorites play at the price of today, and one with an add-on of old is gone', async () => {
  build({ gameName: 'Mega Millions', stake: 200 }, 1, 2, 3, 4, 5);
  await FavoritesManager.processFavoriteWager();
  build({ gameName: 'Cash 5', addonPlayed: true }, 1, 2, 3, 4, 5);
  await FavoritesManager.processFavoriteWager();
  const stakes = async () => {
    await FavoritesManager.removeInvalidFavoriteWagers();
    return (await readFavorites()).map((each) => each.get('wager').get('stake'));
  };
  // Rules must not be loaded before this point: until then nothing is refused or repriced, and
  // both stakes stay as built.
  expect(await stakes()).toEqual([200, 100]);
  await GameConfigurationLoader.loadGameRuleSets();
  expect(await stakes()).toEqual([500]);
});
