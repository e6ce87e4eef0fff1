import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { Session } from 'site/core/utils/session/Session';
import { NetworkConnectionManager } from 'site/packages/networkConnection/utils/NetworkConnectionManager';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SiteMaintenanceManager as maintenance } from './SiteMaintenanceManager';

const site = useStandIn();
/**
 * Called without records it answers with an empty list, which counts as no maintenance.
 */
const control = (...records: object[]) => site.answer('maintenancePageControl', records);
const setNetwork = (isThere: boolean) => vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isThere);
let redirects: (string | undefined)[];

beforeEach(() => {
  redirects = [];
  // Redirects and replacements go into the same list, so their order can be checked together.
  const note = (target?: string) => void redirects.push(target);
  vi.spyOn(NavigationUtils, 'redirect').mockImplementation(note);
  vi.spyOn(NavigationUtils, 'replace').mockImplementation(note);
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  // Has to run before the mocks are restored, because switching off navigates to the start page.
  maintenance._switchOffMaintenanceMode();
  vi.restoreAllMocks();
});

test('the first record of the control document says whether there is maintenance', async () => {
  // Maintenance in the second record counts for nothing. The empty list and the failed request
  // after it don't switch the mode on either, so the single redirect at the end comes from the
  // last answer.
  control({ status: 'off' }, { status: 'MAINTENANCE_MODE' });
  await maintenance.checkCMSMaintenanceMode();
  control();
  await maintenance.checkCMSMaintenanceMode();
  site.answer('maintenancePageControl', 'no document', 500);
  await maintenance.checkCMSMaintenanceMode();
  expect(maintenance.isMaintenanceMode).toBe(false);
  control({ status: 'MAINTENANCE_MODE' });
  await maintenance.checkCMSMaintenanceMode();
  expect(redirects).toEqual(['#maintenance']);
});

test('the player is signed out, and everything ends when the platform takes calls again', async () => {
  // The session needs a player and a timeout still ahead to count as signed in; otherwise the
  // sign-out would prove nothing.
  Object.assign(Session, { playerData: {}, sessionTimeout: Date.now() + 60_000 });
  await site.refuse({ kind: 'maintenance' });
  maintenance._switchOnMaintenanceMode();
  expect([Session.isAuthenticated(), mobileapp.suppressAlertNotifications]).toEqual([false, true]);
  // Switching on without a source means the platform, so this asks the platform. The mode is on
  // already, which is why no second redirect is noted.
  expect(await maintenance._refresh()).toBe(true);
  site.answer('/draw-games/draws', { draws: [] });
  expect(await maintenance._refresh()).toBe(false);
  expect(mobileapp.suppressAlertNotifications).toBe(false);
  expect(redirects).toEqual(['#maintenance', '#']);
});

test('a service that is closed alone leads nobody away', async () => {
  await site.refuse({ kind: 'maintenance' });
  await maintenance.checkPlatform();
  maintenance._switchOffMaintenanceMode();
  // The draws answer again, so the second check finds the platform open and adds no redirect; the
  // "#" comes from switching off.
  site.answer('/draw-games/draws', { draws: [] });
  await maintenance.checkPlatform();
  expect(redirects).toEqual(['#maintenance', '#']);
});

// The time is parsed as a number and has to be above zero. "soon" gives NaN and -1 is too small,
// so both fall back to the usual time, here 20 seconds.
test.each([
  ['5000', 5000],
  ['soon', 20_000],
  [-1, 20_000],
])('asks again after %s: %d ms', async (pollingTimeInMilliseconds, time) => {
  control({ status: 'MAINTENANCE_MODE', pollingTimeInMilliseconds });
  await maintenance.checkCMSMaintenanceMode();
  // Faked before polling, since the timer that `poll` sets has to be a fake one to be moved on by
  // hand.
  vi.useFakeTimers();
  await maintenance.poll();
  // The second poll replaces the timer of the first. If both were left, two requests would follow
  // instead of one.
  await maintenance.poll();
  const asked = site.sent.length;
  // One millisecond early nothing may be sent: for 5000 that is 4999, and the next one brings the
  // request.
  await vi.advanceTimersByTimeAsync(time - 1);
  expect(site.sent).toHaveLength(asked);
  await vi.advanceTimersByTimeAsync(1);
  expect(site.sent).toHaveLength(asked + 1);
});

test('a lost network doesn’t end it, nor does its return let alerts through', async () => {
  control({ status: 'MAINTENANCE_MODE' });
  await maintenance.checkCMSMaintenanceMode();
  setNetwork(false);
  // Offline, the refresh returns the present state without asking the content site.
  expect(await maintenance._refresh()).toBe(true);
  setNetwork(true);
  // Ending the offline mode lifts its own silence; the one that maintenance asked for has to stay.
  NetworkConnectionManager._switchOffNoNetworkConnectionMode();
  expect([maintenance.isMaintenanceMode, mobileapp.suppressAlertNotifications]).toEqual([true, true]);
});
