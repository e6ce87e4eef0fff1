/*
 * Runs the game registry through its real startup, with only the content request mocked, and
 * checks order, lookup by name and the merging of draw rules. The registry and the game
 * configurations live at module level, so each test changes what the next one finds. Tests that
 * look up or merge therefore start the games again first.
 */
import type { GameRuleSet } from 'site/externalServices/qz/models/Draw';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { isSameGame } from 'site/externalServices/qz/utils/gameRules';
import { outsideLotto } from 'site/game/gmlotto/config';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { DynamicContentCollection } from 'site/packages/cms/models/DynamicContentCollection';
import { findGame } from 'standin/data/games';
import { expect, test, vi } from 'vitest';
import { GameConfigurationManager as games } from './GameConfigurationManager';
import { GameFlowConfigurationManager } from './GameFlowConfigurationManager';

const start = async (order?: object) => {
  // A throw in this async mock becomes a rejected request. The startup catches it, so isLoaded
  // still settles and the registered order stays.
  vi.spyOn(ExternalContentManagerFactory, 'getContent').mockImplementation(async () => {
    if (!order) throw new Error('unreadable');
    return new DynamicContentCollection([order]);
  });
  GameFlowConfigurationManager.initialize();
  await GameFlowConfigurationManager.isLoaded();
  return Object.keys(games.getAllGames());
};

/**
 * Gives back the registered object itself, not a copy: the next merge for the same game overwrites
 * it, so each result is checked at once.
 */
const merge = (gameName: string, rules: Partial<GameRuleSet> = {}) => {
  const gameRuleSet = { ...(findGame(gameName)?.rules as GameRuleSet), ...rules };
  games.setGameParams({ gameName, wagerAvailable: true, gameRuleSet });
  return games.getGameConfiguration(gameName);
};

test('without a readable order all games are there; with one those that it names, as far as the app knows them', async () => {
  const all = [
    'powerball',
    'mega',
    'pck3',
    'pck4',
    'cash5',
    'pick6',
    'keno',
    'bubblix',
    'cash4',
    'brisktab',
    'snapquill',
    'instantTicket',
    'handfort',
  ];
  expect(await start()).toEqual(all);
  expect(await start({ renderOrder: [] })).toEqual(all);
  // Has to come last: a later start would find pck3 and powerball already registered and add the
  // others behind them. NextYearsRouter is no key of the known games and is skipped.
  expect(await start({ renderOrder: ['Pick3Router', 'NextYearsRouter', 'PowerballRouter'] })).toEqual([
    'pck3',
    'powerball',
  ]);
});

// Known aliases are compared in small letters, but API and display names exactly, hence Pick-3 is
// found and pick-3 is not. An inherited property such as constructor must not count as a game.
test.each([
  ['pck3', 'pck3'],
  ['PICK 3', 'pck3'],
  ['Pick-3', 'pck3'],
  ['pick-3', undefined],
  ['Corvallen Cash 5', 'cash5'],
  ['constructor', undefined],
  ['', undefined],
])('a game called %j', async (name, classname) => {
  await start();
  expect(games.getGameConfiguration(name)?.classname).toBe(classname);
  expect(isSameGame(name, 'Pick 3')).toBe(classname === 'pck3');
});

test('an open draw brings its rules, and what the game itself lays down wins', async () => {
  await start();
  expect(merge('Powerball', { multiplierPrice: 100 })).toMatchObject({
    multiplierPrice: 100,
    hasMultiplier: 'Power Play',
  });
  expect(merge('Powerball', { multiplierPrice: 300 })).toMatchObject({ multiplierPrice: 300, maxBoards: 5 });
  // The empty durations alone would make canBuyNow false, and the price would be 100; the game's
  // own overrides are assigned after the rules and replace both.
  expect(merge('Pick 3', { multiplierPrice: 100, durations: [] })).toMatchObject({
    multiplierPrice: 2,
    canBuyNow: true,
    hasAddon: true,
    playslipDrawOptionsEnabledCount: 2,
  });
  expect(merge('Cash 5')).toMatchObject({ hasXtra: true });
  expect(merge('Cash 5', { multiplierPrice: 0 })).toMatchObject({ hasXtra: false });
  expect(merge('Mega Millions')?.interceptWagerInit?.(new WagerModel()).get('payoutOption')).toBe('Annuity');
});

// Registration returns before storing a game with duviGame while allowDuviGames is off, so no name
// leads to it.
test('a game of the outside platform waits for its switch', () => {
  games.registerLocalGameConfig(outsideLotto);
  expect(games.getGameConfiguration('gmlotto')).toBeUndefined();
});
