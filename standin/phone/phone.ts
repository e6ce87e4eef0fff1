import type { PhonePlugins } from 'site/core/utils/plugins/phone';

/** What a file in `plugins` exports. It is also read by the page "/stand-in", so it does nothing while it loads. */
export interface PhonePart {
  /** Where it is installed; on both kinds of phone without it. A browser gets its plug-ins with sales on. */
  on?: ('Android' | 'iOS' | 'browser')[];
  plugins?(): Partial<PhonePlugins>;
  /** What a tester can make happen, by name. */
  events?: Record<string, PhoneEvent>;
  /** What a tester can switch on, name to label; `isOn` tells. */
  switches?: Record<string, string>;
  /** Where a tester picks one of several, by name; `chosen` tells. */
  choices?: Record<string, PhoneChoice>;
}

export interface PhoneChoice {
  label: string;
  /** Name to label; `usual` holds until another is picked. */
  options: Record<string, string>;
}

export interface PhoneEvent {
  label: string;
  /** Name to the value that it has unless the tester gives another. */
  fields?: Record<string, string>;
  happen(values: Record<string, string>): unknown;
}

/** Between the app's tab and the tester's. */
export const CHANNEL = 'pretend-phone';
export type Message = { event: string; values: Record<string, string> } | { told: string };

/** The name of the frame that stands for a window of the phone's browser. */
export const BROWSER_WINDOW = 'phone-browser';

export const platform = () => document.documentElement.dataset.platform ?? '';

/** What the phone itself remembers, apart from the app's own keys. */
export const memory = {
  get: <T>(key: string): T | undefined => JSON.parse(localStorage.getItem(`phone:${key}`) ?? 'null') ?? undefined,
  set: (key: string, value: unknown) => localStorage.setItem(`phone:${key}`, JSON.stringify(value ?? null)),
};

/** An app that empties its store leaves the phone as it is. */
export function guardMemory() {
  Storage.prototype.clear = function (this: Storage) {
    for (const key of Object.keys(this)) if (!key.startsWith('phone:')) this.removeItem(key);
  };
}

export const isOn = (name: string) => memory.get(name) === true;

export const chosen = (name: string) => memory.get<string>(name);

export const told: string[] = [];

/** Says what the phone has done, on the console and on the tester's page. */
export function tell(text: string) {
  told.push(text);
  console.log('[phone]', text);
  post({ told: text });
}

export function post(message: Message) {
  const channel = new BroadcastChannel(CHANNEL);
  channel.postMessage(message);
  channel.close();
}

/** A shell answers from another thread, never within the call. */
export const soon = (answer: () => unknown) => void setTimeout(answer);
