/*
 * Checks which parts the header shows for given settings, how it words a player's data, and how
 * its way back behaves. The tests draw a real header into an otherwise empty document and replace
 * only the calls whose effect they watch or force. Session, wager and navigation state is shared
 * by the whole module, so it is put back after the tests that touch it.
 */
import { mobileapp } from 'site/core/mobileapp';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { Session } from 'site/core/utils/session/Session';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { HeaderConfig } from '../HeaderConfig';
import { HeaderView } from './HeaderView';

/**
 * Writes straight into the shared Session, with a timeout one hour ahead so that the session
 * hasn't run out. Fields passed in win over the default name.
 */
const signIn = (player = {}) =>
  Object.assign(Session, { playerData: { firstName: 'sAM', ...player }, sessionTimeout: Date.now() + 3_600_000 });

let header: HeaderView;

// The element has to exist before the view is made, which finds it by its selector.
beforeEach(() => {
  document.body.innerHTML = '<header id="header"></header>';
  header = new HeaderView({ el: '#header' });
});
// Restoring mocks doesn't undo what was assigned to Session or put into the wager model, so these
// are cleared on their own.
afterEach(() => {
  vi.restoreAllMocks();
  Session.forgetPlayer();
  WagerManager.deleteWagerModel();
});

/**
 * The default settings hide the favorites, so this one has to switch them on.
 */
const home: HeaderConfig = { showNav: true, hideHeaderMyFavoritesButton: false };
const page: HeaderConfig = { title: 'Cart', backUrl: '#' };
const identity = ['#myAccount', 'headerPlayer'];

// Each list is complete and in document order: a part too many or in another place fails the test,
// too. The lists hold favorites and no cart, so they count on a MobileConfig with the cart off and
// `convenience` and login on.
test.each<[what: string, isSignedIn: boolean, config: HeaderConfig, shown: string[]]>([
  [
    'a visitor at home',
    false,
    home,
    ['slideNavButton', 'headerLogoContainer', 'loginModal', 'headerMyFavoritesButton'],
  ],
  ['a player at home', true, home, ['slideNavButton', 'headerLogoContainer', ...identity, 'headerMyFavoritesButton']],
  ['a page', true, page, ['headerBackButton', 'headerTitle', ...identity]],
  ['a page without a way back', true, { ...page, hideBackButton: true }, ['headerTitle', ...identity]],
  [
    'a page about money',
    true,
    { ...page, hideHeaderBalanceSection: false, hidePlayerInfo: true },
    ['headerBackButton', 'headerTitle', '#myAccount', 'headerBalanceSection'],
  ],
  [
    'a form',
    false,
    { ...page, hideUserbar: true, headerFlowCancel: true },
    ['headerBackButton', 'headerTitle', 'headerFlowCancel'],
  ],
  ['a menu', false, { showHeaderLogo: false, headerCancelFunction: () => {} }, ['loginModal', 'headerCancelButton']],
])('%s shows what its settings ask for', (_what, isSignedIn, config, shown) => {
  if (isSignedIn) signIn();
  header.update(config);
  const parts = header.$('a, button, h1').get();
  // A part goes by the first of these that it has; a link with nothing but an address is listed by
  // that, as `#myAccount` is.
  const nameOf = (part: HTMLElement) =>
    part.id || part.dataset.qzSelector || part.dataset.qz || part.getAttribute('href');
  expect(parts.map(nameOf)).toEqual(shown);
});

// The balance is given in cents: 123,450 cents read 1,234.50. The name 'sAM' is put right to 'Sam'
// on the way.
test('a player is called by the first name, with money in dollars', () => {
  signIn({ balance: 123_450, gender: 'FEMALE' });
  header.update({ hideHeaderBalanceSection: false });
  const texts = ['.header-bar__name', '#userHeaderBalance'].map((selector) => header.$(selector).text());
  expect(texts).toEqual(['Sam', '1,234.50']);
  expect(header.$('.icon--user-female')).toHaveLength(1);
});

describe('the way back', () => {
  // The blocks are functions run inside the test. A spy set up while this table is built would be
  // gone after the first `restoreAllMocks`.
  const blocks: [what: string, block: () => unknown][] = [
    ['new terms', () => vi.spyOn(gateKeepers.consents, 'hasNewVersionOfTermsAndConditions').mockReturnValue(true)],
    ['an open popup', () => vi.spyOn(PopupViewManager, 'isPopupOpen').mockReturnValue(true)],
    ['a page change', () => Object.assign(mobileapp, { disablebackbutton: true })],
  ];
  // Neither the flag on `mobileapp` nor a remembered address is a mock, so both would reach the
  // next test.
  afterEach(() => {
    delete mobileapp.disablebackbutton;
    NavigationManager.reset();
  });

  // The player is signed in because new terms stop only someone who is. The block starts after the
  // drawing, so the button is there to be pressed.
  test.each(blocks)('is closed by %s', (_what, block) => {
    signIn();
    const redirect = vi.spyOn(NavigationUtils, 'redirect').mockReturnValue();
    header.update(page);
    block();
    header.$('#headerBackButton').trigger('click');
    expect(redirect).not.toHaveBeenCalled();
  });

  // The first press uses up the remembered `#cart`, so the second falls back to the page's
  // `#menu`. The update with empty settings then drops that as well, which leaves home.
  test('leads where the app remembers, else where the page says, else home', () => {
    const redirect = vi.spyOn(NavigationUtils, 'redirect').mockReturnValue();
    header.update({ ...page, backUrl: '#menu' });
    NavigationManager.setBackButtonUrl('#cart');
    for (const _press of [1, 2]) header.defaultHeaderBack();
    header.update({});
    header.defaultHeaderBack();
    expect(redirect.mock.calls).toEqual([['#cart'], ['#menu'], ['#']]);
  });

  test('asks before chosen numbers are left behind, and drops them only then', () => {
    const redirect = vi.spyOn(NavigationUtils, 'redirect').mockReturnValue();
    const ask = vi.spyOn(header, 'openConfirmPopup').mockReturnValue(undefined as never);
    // Asks for the model anew each time, since confirming deletes the one that was filled.
    const rows = () => WagerManager.getWagerModel().get('rows');
    header.update({ ...page, backConfirmMessage: 'Sure?' });
    WagerManager.getWagerModel().set({ rows: [{}] as never[] });
    header.defaultHeaderBack();
    expect([ask.mock.calls.length, redirect.mock.calls.length, rows()?.length]).toEqual([1, 0, 1]);
    // The popup is mocked, so its confirmation is run by hand. Before it: one question, no
    // redirect, one row. After it: one redirect and no rows.
    ask.mock.calls[0]?.[0]?.confirmCallback?.();
    expect([redirect.mock.calls, rows()]).toEqual([[['#']], []]);
  });
});
