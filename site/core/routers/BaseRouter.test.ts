/*
 * Drives address changes through a router and checks which handlers run and which topics are
 * published. Each handler of `pages` adds its pattern to `ran`, and the mocked `publish` adds
 * topics to `published`; `visit` empties both before it navigates. History runs across the whole
 * suite, so the session, the network state and the address are put back after each test.
 */
import { history } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { BaseRouter } from './BaseRouter';
import { gateKeepers } from './gateKeepers';

const { EVENTS } = MessageBus;
const signedIn = (registrationLevelName: 'light' | 'full') => ({
  playerData: { registrationLevelName },
  sessionTimeout: Date.now() + 3_600_000,
});
let ran: string[] = [];
let published: unknown[] = [];

class Pages extends BaseRouter {
  override permissions() {
    return { 'player/messages': 'Edit', yondles: 'full' };
  }
  override network() {
    return { menu: 'offline' as const };
  }
}

/**
 * Returns what ran during the navigation itself. A route that the gate puts off lands in `ran`
 * later, so tests of such routes poll.
 */
const visit = (route: string) => {
  ran = [];
  published = [];
  history.navigate(route, { trigger: true });
  return ran;
};

beforeAll(() => {
  const pages = new Pages({ panels: [] });
  // The catch-all comes first because the later of two matching patterns wins; placed last, it
  // would take every address.
  const patterns = [
    '*actions',
    'player/messages',
    'player/tandc',
    'yondles',
    'menu',
    'maintenance',
    'networkConnection',
  ];
  for (const pattern of patterns) pages.route(pattern, pattern, () => void ran.push(pattern));
  history.start();
});
afterAll(() => history.stop());

beforeEach(() => {
  vi.spyOn(MessageBus, 'publish').mockImplementation((topic) => {
    published.push(topic);
    return MessageBus;
  });
});
afterEach(() => {
  // The address goes back last, when mocks, player and network state can no longer redirect that
  // visit.
  vi.restoreAllMocks();
  Session.forgetPlayer();
  gateKeepers.network.hasNetworkAccess = false;
  visit('');
});

describe('the gate', () => {
  test('leads a signed-out player home without a popup', () => {
    expect(visit('player/messages')).toEqual(['*actions']);
    expect(published).toEqual([EVENTS.NAVIGATION_PERMISSION_DENIED]);
    expect(NavigationUtils.getCurrentRoute()).toBe('#');
  });

  test('offers a light player the full account, over the home page, unless it is one by now', async () => {
    // The platform's answer changes nothing here: the first try of `yondles` waits for it, the
    // rerun finds the same route in `triedFor`, publishes the popup and goes home.
    const ask = vi.spyOn(Session, 'readAgain').mockResolvedValue();
    Object.assign(Session, signedIn('light'));
    expect(visit('player/messages')).toEqual(['player/messages']);
    visit('yondles');
    await expect.poll(() => ran).toEqual(['*actions']);
    expect(published).toContain(EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP);

    // The refusal has cleared `triedFor`, so this visit asks again, and the rerun finds a full
    // account.
    ask.mockImplementation(async () => void Object.assign(Session, signedIn('full')));
    visit('yondles');
    await expect.poll(() => ran).toEqual(['yondles']);
  });

  test('lets a page for players wait, as first page, for one who is signed in again, and no other page', async () => {
    let finish = () => {};
    // The gate awaits the promise that includes this `then`, so the player is signed in before the
    // route is run again.
    Session.renewal = new Promise<void>((resolve) => {
      finish = resolve;
    }).then(() => {
      Session.renewal = undefined;
      Object.assign(Session, signedIn('full'));
    });
    expect(visit('menu')).toEqual(['menu']);
    expect(visit('player/messages')).toEqual([]);
    finish();
    await vi.waitFor(() => expect(ran).toEqual(['player/messages']));
  });

  test('asks for new terms first; they can be read meanwhile', () => {
    vi.spyOn(gateKeepers.consents, 'hasNewVersionOfTermsAndConditions').mockReturnValue(true);
    Object.assign(Session, signedIn('full'));
    // `visit` must stand first in the array: it replaces `published`, which is read after it.
    expect([visit('player/messages'), published]).toEqual([[], [EVENTS.OPEN_TERMS_AND_CONDITIONS_POPUP]]);
    expect(visit('player/tandc')).toEqual(['player/tandc']);
  });

  test('without network leaves what works without it; its page wins over maintenance', () => {
    vi.spyOn(gateKeepers.maintenance, 'isMaintenanceModeInProgress').mockReturnValue(true);
    expect(visit('yondles')).toEqual(['maintenance']);
    // True means that there is no network. `yondles` is then redirected, while `menu` is marked
    // offline and passes the maintenance check too.
    gateKeepers.network.hasNetworkAccess = true;
    expect(visit('yondles')).toEqual(['networkConnection']);
    expect(visit('menu')).toEqual(['menu']);
  });
});

test('an address with a stray percent sign leads somewhere', () => {
  ran = [];
  // A lone `%` can't be decoded, so the parameters are extracted again from `100%25`.
  history.loadUrl('100%');
  expect(ran).toEqual(['*actions']);
});

test('of two screens the one asked for last is shown, however long the other takes to load', async () => {
  const shown: string[] = [];
  class SlowView extends BaseView {
    override async handlePageChange() {
      shown.push('slow');
    }
  }
  class QuickView extends BaseView {
    override async handlePageChange(id: string) {
      shown.push(`quick ${id}`);
    }
  }
  const screens = new BaseRouter({ panels: [] });
  let load = (_module: object) => {};
  const loading = new Promise<object>((resolve) => {
    load = resolve;
  });
  screens.route('slow', 'slow', () => screens.show(() => loading));
  screens.route('quick/:id', 'quick', () => screens.show(async () => ({ QuickView })));
  visit('slow');
  visit('quick/7');
  // The slow module arrives when `quick/7` is already the latest route, so its screen is made but
  // not opened.
  load({ SlowView });
  await vi.waitFor(() => expect(shown).toEqual(['quick 7']));
  await loading;
  expect(shown).toEqual(['quick 7']);
});
