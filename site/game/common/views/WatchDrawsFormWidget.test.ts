import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageNotifier } from 'site/core/utils/messages/MessageNotifier';
import type { GameConfig } from 'site/game/common/GameConfig';
import { useStandIn } from 'standin/testing';
import { expect, test, vi } from 'vitest';
import { WatchDrawsFormWidget } from './WatchDrawsFormWidget';

const standIn = useStandIn();
const game = { classname: 'keno', apiName: 'KENO', isKeno: true } as GameConfig;

async function find(firstDraw: string, opened?: WatchDrawsFormWidget) {
  // The reset drops the calls of earlier cases, which would otherwise end the wait below too soon.
  const redirect = vi.spyOn(NavigationUtils, 'redirect').mockReset().mockReturnValue(undefined);
  const onNavigateCallback = vi.fn();
  const form = opened ?? new WatchDrawsFormWidget({ game, onNavigateCallback }).render();
  form.$('#ticketId').val(firstDraw);
  form.$('#consecutiveDrawings').val('3');
  form.$('form').trigger('submit');
  await vi.waitFor(() => expect(redirect.mock.calls.length || form.$('.is-invalid').length).toBeTruthy());
  // The callback runs once when the form leads on and not at all when it refuses. A form passed in
  // as `opened` has no such callback to check.
  if (!opened) expect(onNavigateCallback).toHaveBeenCalledTimes(redirect.mock.calls.length);
  return redirect.mock.lastCall?.[0] ?? form.$('.field__message').first().text();
}

// With 900 as the latest draw and 500 kept, 400 is the lowest number allowed. 901 makes the form
// read the draws again, and is refused since 900 is still the latest. With 300 the lower limit
// stops at 0, and a first draw of 0 counts as none, so the route has no numbers.
test.each([
  [900, '900', '#game/keno/watchdrawings/900/3'],
  [900, '400', '#game/keno/watchdrawings/400/3'],
  [900, '901', 'Invalid draw number'],
  [900, '399', 'Invalid draw number'],
  [900, '', 'Invalid draw number'],
  [300, '0', '#game/keno/watchdrawings'],
])('after draw %i, drawings from "%s" on: %s', async (latest, firstDraw, outcome) => {
  standIn.answer('/draw-games/draws', { draws: [{ id: latest, gameName: 'KENO', status: 'CLOSED' }] });
  expect(await find(firstDraw)).toBe(outcome);
});

test('the draw on the ticket can be watched as soon as it has been drawn, though the form was open before', async () => {
  const draw = (id: number) =>
    standIn.answer('/draw-games/draws', { draws: [{ id, gameName: 'KENO', status: 'CLOSED' }] });
  draw(900);
  const form = new WatchDrawsFormWidget({ game }).render();
  // The form must have sent its first request before the answer changes to 901, or it would know
  // the new draw from the start.
  await vi.waitFor(() => expect(standIn.sent).toHaveLength(1));
  draw(901);
  expect(await find('901', form)).toBe('#game/keno/watchdrawings/901/3');
});

// Without a known latest draw there is no upper or lower limit, so any whole number passes.
test('a player who is told that the draws are unknown can still watch them', async () => {
  const failure = vi.spyOn(MessageNotifier.prototype, 'showFailure').mockReturnValue(undefined);
  await standIn.refuse({ kind: 'error', path: '/draws' });
  expect(await find('850')).toBe('#game/keno/watchdrawings/850/3');
  expect(failure).toHaveBeenCalledWith(expect.anything(), '#');
});
