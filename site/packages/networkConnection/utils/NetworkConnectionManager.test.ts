/*
 * Checks what the loss and the return of the network publish, and when polling ends. `publish` is
 * replaced by a recorder of topics, so no subscriber reacts and their order can be compared. The
 * manager is one shared object, so its mode is switched off after each test.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { NetworkConnectionManager as network } from './NetworkConnectionManager';

const { EVENTS } = MessageBus;

let published: string[];

beforeEach(() => {
  published = [];
  vi.spyOn(MessageBus, 'publish').mockImplementation((topic) => {
    published.push(topic);
    return MessageBus;
  });
  // On the manager's own page, the return of the network would also replace the page.
  location.hash = '#winningnumbers';
});
afterEach(() => {
  MobileConfig.disableAppWhenNoNetworkConnection = false;
  // Comes before the mocks are restored, so that its messages still reach no subscriber.
  network._switchOffNoNetworkConnectionMode();
  vi.restoreAllMocks();
});

test('a loss leaves popups and alerts alone, unless the whole app needs the network', () => {
  network._switchOnNoNetworkConnectionMode();
  expect([published, Boolean(mobileapp.suppressAlertNotifications)]).toEqual([[], false]);
  MobileConfig.disableAppWhenNoNetworkConnection = true;
  network._switchOnNoNetworkConnectionMode();
  expect([published, mobileapp.suppressAlertNotifications]).toEqual([[EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE], true]);
});

test('its return is told to every screen, even when nobody had noticed the loss', () => {
  network._switchOffNoNetworkConnectionMode();
  expect(published).toEqual([
    EVENTS.NETWORK_NO_CONNECTION_MODE_OFF,
    EVENTS.NETWORK_HAS_ACCESS,
    EVENTS.DRAW_GAME_REFRESH_PAGE,
  ]);
});

test('looks for the network every 20 seconds until it is there', () => {
  vi.useFakeTimers();
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  network.poll();
  network.poll();
  // Each poll clears the timer before it, so two polls leave one. The flag is true because it
  // marks the loss.
  expect([network.hasNetworkAccess, vi.getTimerCount()]).toEqual([true, 1]);
  onLine.mockReturnValue(true);
  vi.advanceTimersByTime(20_000);
  expect([network.hasNetworkAccess, vi.getTimerCount()]).toEqual([false, 0]);
  vi.useRealTimers();
});
