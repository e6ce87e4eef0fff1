/** What the operating system says about the phone. */
export interface Device {
  platform: string;
  version: string;
  model?: string;
  uuid?: string;
}

export interface Acceleration {
  x: number;
  y: number;
  z: number;
}

/** A page in the in-app browser. */
export interface BrowserPage {
  addEventListener(
    name: 'loadstart' | 'loadstop' | 'exit' | 'customscheme',
    listener: (event: { url: string }) => void,
  ): void;
  close(): void;
}

/** The reply of a request that the phone itself makes. */
export interface NativeReply {
  status: number;
  data?: string;
  error?: string;
  url: string;
  headers: Record<string, string>;
}

type Answer<T = void> = (answer: T) => void;
type Failure = (error: unknown) => void;
type NativeRequest = (
  url: string,
  data: unknown,
  headers: Record<string, string>,
  success: Answer<NativeReply>,
  failure: Answer<NativeReply>,
) => void;

/** The native services as the phone's shell offers them to the page, each there only when its plug-in is installed. */
export interface PhonePlugins {
  app: { exit(): void };
  /** Saves what an address holds among the app's own files, or where the player finds it, and answers where. */
  fileTransfer: {
    download(
      url: string,
      fileName: string,
      progress: Answer<{ loaded: number; total?: number }>,
      answer: Answer<string>,
      failure: Failure,
      options?: { headers?: Record<string, string>; folder?: 'downloads' },
    ): void;
  };
  analytics: {
    setTrackingId(account: string, done: Answer<unknown>, failure: Failure): void;
    set(field: string, value: string, done: Answer<unknown>, failure: Failure): void;
    setDimension(index: number, value: string, done: Answer<unknown>, failure: Failure): void;
    setMetric(index: number, value: number, done: Answer<unknown>, failure: Failure): void;
    sendAppView(name: string, done: Answer<unknown>, failure: Failure): void;
    sendEvent(event: object, done: Answer<unknown>, failure: Failure): void;
    sendTransaction(transaction: object, done: Answer<unknown>, failure: Failure): void;
    sendItem(item: object, done: Answer<unknown>, failure: Failure): void;
  };
  firebase: {
    setScreenName(name: string, done: Answer, failure: Failure): void;
    logEvent(name: string, parameters: object, done: Answer, failure: Failure): void;
  };
  fileOpener: { open(file: string, contentType: string, opened: Answer, failure: Failure): void };
  device: Device;
  softKeyboard: { show(): void; hide(): void };
  statusBar: Record<'show' | 'hide' | 'styleDefault' | 'styleLightContent', () => void>;
  accessibility: {
    isScreenReaderRunning(answer: Answer<boolean>): void;
    /** In percent. */
    getTextZoom(answer: Answer<number>): void;
    usePreferredTextZoom(apply: boolean): void;
  };
  universalLinks: { subscribe(name: string, follow: Answer<{ url: string }>): void };
  webIntent: { getExtra(name: string, answer: Answer<string>, failure: Failure): void };
  splashScreen: { hide(): void };
  keyboard: { shrinkView(shrink: boolean): void; disableScrollingInShrinkView(disable: boolean): void };
  /** By name, as "slide" and "fade"; each holds a picture of the old page until the new one is in place. */
  pageTransitions: Record<string, ((options: object, done: Answer, failure: Failure) => void) | undefined>;
  logGrabber: { store(level: string, success: Answer, failure: Failure): void };
  accelerometer: {
    watch(reading: Answer<Acceleration>, failure: Failure, options: { frequency: number }): string | number;
    clearWatch(id: string | number): void;
  };
  inAppBrowser: { open(url: string, target: '_blank' | '_system', options: string): BrowserPage };
  /** The phone's own browser, shown over the app. */
  browserView: {
    isAvailable(answer: Answer<boolean>, failure: Failure): void;
    show(options: { url: string }, answer: Answer<{ event: 'opened' | 'loaded' | 'closed' }>, failure: Failure): void;
    hide(answer: Answer, failure: Failure): void;
  };
  permissions: {
    request(names: string[], answer: Answer<{ hasPermission: boolean }>, failure: Failure): void;
    check(name: string, answer: Answer<{ hasPermission: boolean }>, failure: Failure): void;
  };
  webRequests: {
    get: NativeRequest;
    post: NativeRequest;
    put: NativeRequest;
    delete: NativeRequest;
    removeCookies(url: string, done: Answer): void;
    getCookieString(url: string): string;
  };
  /** Signs a text with the key and sends the signature along with the request; the body goes as JSON. */
  signedRequests: {
    post(
      url: string,
      body: object,
      headers: Record<string, string>,
      signingKey: string,
      textToSign: string,
      success: Answer<unknown>,
      failure: Answer<NativeReply>,
    ): void;
  };
  /** Answers progress as numbers from 0 to 1, then the path of the package. */
  onDemandResources: { getPath(tag: string, answer: Answer<number | string | undefined>, failure: Failure): void };
  webServer: {
    getUrl(answer: Answer<string>, failure: Failure): void;
    start(
      folder: string,
      options: { port: number; localhostOnly: boolean },
      answer: Answer<string>,
      failure: Failure,
    ): void;
    stop(answer: Answer, failure: Failure): void;
  };
  /** Levels run from 0 to 1. */
  brightness: {
    get(answer: Answer<number | string>, failure: Failure): void;
    set(level: number, answer: Answer, failure: Failure): void;
  };
  /** The phone's share sheet; `files` are addresses. */
  socialSharing: {
    shareWithOptions(
      options: { message: string; subject: string; files: string[] },
      answer: Answer<{ completed: boolean; app?: string }>,
      failure: Failure,
    ): void;
  };
  shake: { startWatch(shaken: Answer, sensitivity: number, failure: Failure): void; stopWatch(): void };
  sms: { send(number: string, text: string, options: object, success: Answer, failure: Failure): void };
  /** Profiles the device against fraud; answers the session under which the platform finds the result. */
  threatMetrix: {
    configure(options: { orgId: string }): void;
    doProfileRequest(answer: Answer<string>, failure: Failure, options: object): void;
  };
  /** Proves where the phone is, by a text that only the platform can read. */
  geoComply: {
    triggerGeolocation(answer: Answer<string>, failure: Failure, options: { user: string; reason: string }): void;
  };
  SecureStorage: new (opened: Answer, failure: Failure, client: string) => SecureStoragePlugin;
  siriShortcuts: {
    present(shortcut: SiriShortcut, answer: Answer, failure: Failure): void;
    donate(shortcut: SiriShortcut, answer: Answer, failure: Failure): void;
    remove(ids: string[], answer: Answer, failure: Failure): void;
    removeAll(answer: Answer, failure: Failure): void;
    getActivated(answer: Answer<{ userInfo?: { url?: string } } | null>, failure: Failure): void;
  };
}

/** Values that the phone keeps under lock, for one client. */
export interface SecureStoragePlugin {
  get(found: Answer<string>, failure: Failure, key: string): void;
  set(kept: Answer, failure: Failure, key: string, value: string): void;
  remove(removed: Answer, failure: Failure, key: string): void;
}

export interface SiriShortcut {
  persistentIdentifier: string;
  title: string;
  suggestedInvocationPhrase: string;
  userInfo: { url: string };
}

declare global {
  interface Window {
    plugins?: Partial<PhonePlugins>;
  }
}

export const phonePlugin = <Name extends keyof PhonePlugins>(name: Name): PhonePlugins[Name] | undefined =>
  window.plugins?.[name];
