/*
 * Opens the popup over a small set of games and a prepared wager history, then compares the names
 * of the links in it. `open` builds everything anew for each call, so the one test can run it
 * signed out first and signed in afterwards.
 */
import { Session } from 'site/core/utils/session/Session';
import { brisktab } from 'site/game/brisktab/config';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { snapquill } from 'site/game/snapquill/config';
import { useStandIn } from 'standin/testing';
import { afterEach, expect, test, vi } from 'vitest';
import { AllGamesPopupView } from './AllGamesPopupView';

const standIn = useStandIn();

async function open() {
  // The index is the product id, so "a" is 0 and "e" is 4, and an expected order can be read as a
  // word.
  const games = ['a', 'b', 'c', 'd', 'e'].map((name, index) => ({
    classname: name,
    displayName: name,
    productId: index,
    wizardType: 'drawBasedGames',
  }));
  GameConfigurationManager.arrange([...(games as GameConfig[]), brisktab, snapquill]);
  // The repeated 3 must give one link and 9 gives none. That leaves d, b, a, e and c, of which the
  // limit cuts the last.
  standIn.answer('/transactions/lottery', {
    transactions: [3, 1, 3, 9, 0, 4, 2].map((product, id) => ({ id, product })),
  });
  const popup = new AllGamesPopupView();
  popup.createEl('#allGamesPopup');
  await popup.afterOpen();
  const namesIn = (place: string) =>
    popup
      .$(`${place} .game-link`)
      .get()
      .map(({ dataset }) => dataset.gameName)
      .join('');
  return { all: namesIn('ul:first-of-type'), recent: namesIn('#recentGames') };
}

// The arranged games and the mocked session are shared, so they are put back for whatever runs
// next.
afterEach(() => {
  GameConfigurationManager.arrange([]);
  vi.restoreAllMocks();
});

test('a player finds the games of the last weeks, the newest four first; others are asked nothing', async () => {
  // Has to run before the session is mocked, as it shows that a signed-out player causes no
  // request.
  expect((await open()).recent).toBe('');
  expect(standIn.sent).toEqual([]);
  vi.spyOn(Session, 'isAuthenticated').mockReturnValue(true);
  // `all` ends with the recent names because that list is also the first `ul` within its own
  // parent: "abcde" and then "dbae".
  expect(await open()).toEqual({ all: 'abcdedbae', recent: 'dbae' });
});
