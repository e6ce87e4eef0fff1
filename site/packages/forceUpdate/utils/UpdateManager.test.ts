/*
 * Runs the update check against an answered version file and reads the outcome from the popup in
 * the page. Most tests go through offered, which sets the answer, checks and returns the ids of
 * the popup's buttons. PopupViewManager and UpdateManager keep state between tests, so the hooks
 * close what is open, and the choice of version numbers matters.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { $ } from 'site/core/framework';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { UpdateManager } from './UpdateManager';

const site = useStandIn();
const popup = () => $('#updatePopup');
const appUrl = 'https://content.example/app.apk';

/**
 * Gives the button ids in page order, or undefined where no popup was opened.
 */
async function offered(version: string, action?: string, address = appUrl) {
  site.answer('androidVersion', { version, action, appUrl: address });
  await UpdateManager.checkForUpdate();
  // Imports that opening the popup sets off have to settle before the page is read.
  await vi.dynamicImportSettled();
  return popup().length
    ? popup()
        .find('button')
        .get()
        .map((button) => button.id)
    : undefined;
}

beforeAll(() => {
  // The test's page knows no modal dialogs.
  Object.assign(HTMLDialogElement.prototype, { showModal: () => undefined, close: () => undefined });
  PopupViewManager.registerEvents();
});
beforeEach(() => {
  document.body.innerHTML = '<div id="container"></div>';
  Object.assign(window, { platform: 'Android', appVersion: '9.80.0' });
  // Makes the host of appUrl one that packages may come from.
  MobileConfig.update.packageHosts = ['content.example'];
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
// The window and the popup manager outlive a test, so platform, plugins, spies and an open popup
// have to be undone here.
afterEach(() => {
  PopupViewManager.getCurrentPopup()?.close();
  window.platform = '';
  delete window.plugins;
  vi.restoreAllMocks();
});

test.each([
  ['the same version', '9.80.0', 'REQUIRED_OPEN_WEBPAGE', appUrl, undefined],
  ['a number that only looks greater', '9.9.0', 'REQUIRED_OPEN_WEBPAGE', appUrl, undefined],
  ['no action', '9.81', undefined, appUrl, ['update']],
  ['an optional page', '9.80.0.1', 'OPTIONAL_OPEN_WEBPAGE', 'market://details?id=app', ['update', 'updateLater']],
  ['a package', '10.0', 'REQUIRED_DOWNLOAD_AND_INSTALL', appUrl, ['update']],
  ['a package from elsewhere', '10.0', 'REQUIRED_DOWNLOAD_AND_INSTALL', 'https://else.example/app.apk', undefined],
  [
    'a package that can be changed on its way',
    '10.0',
    'REQUIRED_DOWNLOAD_AND_INSTALL',
    'http://content.example/a',
    undefined,
  ],
  ['a script for a page', '10.0', 'REQUIRED_OPEN_WEBPAGE', 'javascript:alert(1)', undefined],
])('%s: offers what it should', async (_case, version, action, address, buttons) => {
  expect(await offered(version, action, address)).toEqual(buttons);
});

test('a required version stays offered, and is offered once', async () => {
  await offered('10.0');
  // Even after a forced close the next check must bring the popup back, and just one of it.
  PopupViewManager.forceCurrentPopupToClose();
  expect(await offered('10.0')).toEqual(['update']);
  expect(popup()).toHaveLength(1);
});

test('an optional version that was put off is offered again only at the next start', async () => {
  expect(await offered('10.1', 'OPTIONAL_OPEN_WEBPAGE')).toEqual(['update', 'updateLater']);
  popup().find('#updateLater').trigger('click');
  expect(await offered('10.1', 'OPTIONAL_OPEN_WEBPAGE')).toBeUndefined();
  // The same number without an action is required, so having put it off doesn't count.
  expect(await offered('10.1')).toEqual(['update']);
});

test('a browser has no version to look for', async () => {
  window.platform = '';
  await UpdateManager.checkForUpdate();
  // The check ends before the version file is requested.
  expect(site.sent).toEqual([]);
});

test('a package is loaded and handed to the installer; after a failure the player can try again', async () => {
  // An optional version that was offered last isn't offered again, so this one must differ from
  // the 10.1 above.
  await offered('10.0', 'OPTIONAL_DOWNLOAD_AND_INSTALL');
  popup().find('#update').trigger('click');
  expect(popup().find('.dots')).toHaveLength(1);
  // No plugins are set yet, so the first try fails for want of a file transfer.
  await vi.waitFor(() => expect(popup().find('#message').text()).toContain('Error downloading update'));
  expect(popup().find('.dots')).toHaveLength(0);

  const said: string[] = [];
  const opened = vi.fn();
  const download: PhonePlugins['fileTransfer']['download'] = (_url, name, progress, done) => {
    // Two events without a total, then two with one, to reach both ways of telling progress.
    for (const event of [{ loaded: 1 }, { loaded: 2 }, { loaded: 3, total: 8 }, { loaded: 8, total: 8 }]) {
      progress(event);
      said.push(popup().find('#updateStatus').text());
    }
    done(`file:///${name}`);
  };
  window.plugins = { fileTransfer: { download }, fileOpener: { open: opened } };
  popup().find('#update').trigger('click');
  await vi.waitFor(() => expect(opened).toHaveBeenCalled());
  // Without a total the text starts as Loading and gains a dot per event; 3 of 8 is 37.5 percent,
  // rounded down to 37.
  expect(said).toEqual(['Loading', 'Loading.', '37% loaded...', '100% loaded...']);
  expect(opened.mock.calls[0]?.slice(0, 2)).toEqual([
    'file:///mobileapp.apk',
    'application/vnd.android.package-archive',
  ]);
  // The second try has cleared the error message of the first.
  expect(popup().find('#message').text()).toBe('');
});
