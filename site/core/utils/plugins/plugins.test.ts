/*
 * Exercises the plug-in wrappers together against small fakes put on `window.plugins`, most of
 * which answer at once through their callbacks. Each test installs just the plug-ins that it
 * needs, and platform and plug-ins are reset afterwards, so a wrapper without its plug-in can be
 * tested by installing nothing.
 */
import { mobileapp } from 'site/core/mobileapp';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { afterEach, expect, test, vi } from 'vitest';
import { BrightnessPlugin } from './BrightnessPlugin';
import { BrowserOverlayPlugin } from './BrowserOverlayPlugin';
import { DeviceBlackList } from './DeviceBlackList';
import { DevicePermissionsPlugin } from './DevicePermissionsPlugin';
import { NativeRequestPlugin } from './NativeRequestPlugin';
import { OnDemandResourcesPlugin } from './OnDemandResourcesPlugin';
import type { PhonePlugins } from './phone';
import type { BrowserPage } from './types/links';
import { WebServerPlugin } from './WebServerPlugin';

const install = (plugins: object) => {
  window.plugins = plugins as Partial<PhonePlugins>;
};

afterEach(() => {
  window.platform = '';
  delete window.plugins;
});

test('the screen returns to the level that the player had, however often it was lit up', async () => {
  await expect(BrightnessPlugin.setMaxBrightness()).rejects.toThrow('PLUGIN_IS_UNDEFINED');
  let level = 0.4;
  install({
    brightness: {
      // The level is answered a tick later, so that a second call can start while the first is
      // still waiting for it.
      get: (answer: (level: number) => void) => setTimeout(() => answer(level)),
      set: (wanted: number, done: () => void) => {
        level = wanted;
        done();
      },
    },
  });
  await expect(BrightnessPlugin.setDeviceBrigthness()).rejects.toThrow('VALUE_IS_UNDEFINED');
  // Of two overlapping calls neither may take the raised level of 1 for the player's own; the 0.4
  // further down shows that.
  await Promise.all([BrightnessPlugin.setMaxBrightness(), BrightnessPlugin.setMaxBrightness()]);
  expect(level).toBe(1);
  await BrightnessPlugin.setDeviceBrigthness();
  expect(level).toBe(0.4);

  // Closed before the phone has answered.
  void BrightnessPlugin.setMaxBrightness();
  // Here the restoring call starts while the raising one still waits for the level, and the screen
  // must not end up bright.
  await BrightnessPlugin.setDeviceBrigthness();
  expect(level).toBe(0.4);
});

test('the page over the app can be closed until it has gone', async () => {
  const listeners: Record<string, ((event: { url: string }) => void)[]> = {};
  const tell = (name: string, url = '') => listeners[name]?.forEach((listener) => void listener({ url }));
  const page: BrowserPage = {
    addEventListener: (name, listener) => {
      listeners[name] = [...(listeners[name] ?? []), listener];
    },
    // Closing fires 'exit' within the same call, so the wrapper hears of the end while it is still
    // closing.
    close: () => tell('exit'),
  };
  install({
    device: { platform: 'iOS', version: '10.3' },
    browserView: { isAvailable: (answer: (available: boolean) => void) => answer(true) },
    inAppBrowser: { open: () => page },
  });
  window.platform = 'iOS';
  const heard: string[] = [];
  await BrowserOverlayPlugin.open('https://example.com', (event) => heard.push(event));
  tell('loadstart');
  const closeOverlay = () => BrowserOverlayPlugin.close();
  MessageBus.subscribe(MessageBus.EVENTS.CLOSE_CASHIER_APP, undefined, closeOverlay);
  // No await follows, so the whole way from the page's event to the closed overlay has to run
  // synchronously. One 'closed' is expected, and the reference to the page must be gone.
  tell('customscheme', 'app://closeCashierApp');
  expect(heard).toEqual(['opened', 'closed']);
  expect(mobileapp.inappbr).toBeUndefined();
  MessageBus.unsubscribe(MessageBus.EVENTS.CLOSE_CASHIER_APP, closeOverlay);
});

test('without the phone the caller opens the page itself', async () => {
  const listener = vi.fn();
  await BrowserOverlayPlugin.open('https://example.com', listener);
  expect(listener).toHaveBeenCalledExactlyOnceWith('notavailable');
  // Closing must also settle when no page was ever opened.
  await BrowserOverlayPlugin.close();
});

test('a refused permission is told in words, and the overlay goes', async () => {
  const loader = vi.fn();
  mobileapp.loader = loader;
  install({
    permissions: { request: (_names: string[], answer: (reply: object) => void) => answer({ hasPermission: false }) },
  });
  const ask = (names: string) => DevicePermissionsPlugin.requestPermissions(names);
  await expect(ask('android.permission.CAMERA')).rejects.toThrow('You need to grant Camera permission');
  // The texts are looked up by the whole string of names. A single permission can have its own
  // sentence, while two joined by a comma find none and get the general one.
  await expect(ask('android.permission.A,android.permission.B')).rejects.toThrow('grant permissions to continue');
  expect(loader).toHaveBeenLastCalledWith('hide');
  install({});
  // Without the plug-in there is nobody to ask, so the call resolves as if the permission were
  // granted.
  await ask('android.permission.CAMERA');
});

test('requests of the phone answer and fail as ordinary ones do', async () => {
  window.platform = 'iOS';
  const reply = { url: '/a', headers: { 'set-cookie': 'JSESSIONID=1' } };
  install({
    webRequests: {
      // The wrapper passes address, body, headers, success and failure in that order, so the
      // skipped places pick out the fourth argument here and the fifth below.
      get: (...[, , , success]: ((reply: object) => void)[]) => success?.({ ...reply, status: 200, data: '{"a":1}' }),
      post: (...[, , , , failure]: ((reply: object) => void)[]) => failure?.({ ...reply, status: 500, error: 'down' }),
    },
  });
  const { body, headers } = await NativeRequestPlugin.send({ url: '/a' });
  expect(body).toEqual({ a: 1 });
  expect(headers.get('set-cookie')).toBe('JSESSIONID=1');
  const failed = NativeRequestPlugin.send({ url: '/a', method: 'POST' });
  // The refusal has an error but no data, so 'down' serves as the status text and as the body's
  // text.
  await expect(failed).rejects.toMatchObject({ reply: { status: 500, statusText: 'down' } });
});

test('a game is downloaded, then served by the one server of the phone', async () => {
  const calls: string[] = [];
  install({
    onDemandResources: {
      // One callback brings both progress and result: 0 and 0.5 are numbers and go to
      // `onProgress`, the path is not and resolves the promise. The 0 must not be mistaken for a
      // missing answer.
      getPath: (_tag: string, answer: (value: number | string) => void) => [0, 0.5, '/games/a'].forEach(answer),
    },
    webServer: {
      // An address means that a server is already running, which is why 'stop' comes before the
      // new folder in the calls.
      getUrl: (answer: (url: string) => void) => answer('http://localhost:8080'),
      stop(done: () => void) {
        calls.push('stop');
        done();
      },
      start(folder: string, _options: object, done: () => void) {
        calls.push(folder);
        done();
      },
    },
  });
  const game = { name: "Red Lantern's Fortune", defaultPrice: 500 };
  // Spaces become underscores, the apostrophe is dropped, the rest is lower-cased and the price is
  // added after a hyphen.
  expect(OnDemandResourcesPlugin.getODRGameFolderName(game)).toBe('red_lanterns_fortune-500');
  const progress = vi.fn();
  const path = await OnDemandResourcesPlugin.getResourcePath(game, progress);
  expect(progress.mock.calls.flat()).toEqual([0, 0.5]);
  // The address returned is the configured one, with its final slash, not the one that `getUrl`
  // gave.
  expect(await WebServerPlugin.start(path)).toBe('http://localhost:8080/');
  expect(calls).toEqual(['stop', '/games/a']);
});

test('screens hear what this phone can not do, as the first rule for it says', async () => {
  // On this Android phone the first rule is passed over and the second matches 'Pixel 6' whatever
  // the case. The third would fit any phone and rule out sms, but sms stays available because the
  // search ends at the first match.
  const rules = [
    { platform: 'iOS', features: ['sms'] },
    { modelRegex: 'pixel', features: ['bluetooth'] },
    { features: ['sms'] },
  ];
  DeviceBlackList.initialize(async () => rules);
  window.platform = 'Android';
  install({ device: { platform: 'Android', version: '14', model: 'Pixel 6' } });
  const heard = vi.fn();
  MessageBus.subscribe(MessageBus.EVENTS.FEATURE_AVAILABILITY, undefined, heard);
  MessageBus.publish(MessageBus.EVENTS.GET_FEATURES, ['sms', 'bluetooth']);
  await vi.waitFor(() => expect(heard).toHaveBeenCalledTimes(2));
  expect(heard.mock.calls.flat()).toEqual([
    { name: 'sms', isAvailable: true },
    { name: 'bluetooth', isAvailable: false },
  ]);
  // The rule that applies doesn't list this game, so it stays available.
  expect(await DeviceBlackList.isGameAvailableForDevice('7-1')).toBe(true);
});
