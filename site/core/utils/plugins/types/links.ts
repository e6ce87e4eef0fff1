import type { Answer, Failure } from './answers';

/** Ways into the app and out of it. */
export interface LinkPlugins {
  universalLinks: { subscribe(name: string, follow: Answer<{ url: string }>): void };
  webIntent: { getExtra(name: string, answer: Answer<string>, failure: Failure): void };
  siriShortcuts: {
    present(shortcut: SiriShortcut, answer: Answer, failure: Failure): void;
    donate(shortcut: SiriShortcut, answer: Answer, failure: Failure): void;
    remove(ids: string[], answer: Answer, failure: Failure): void;
    removeAll(answer: Answer, failure: Failure): void;
    /** Gives a shortcut once: the app asks at every return, and one of them buys a ticket. */
    getActivated(answer: Answer<{ userInfo?: { url?: string } } | null>, failure: Failure): void;
  };
  inAppBrowser: { open(url: string, target: '_blank' | '_system', options: string): BrowserPage };
  /** The phone's own browser, shown over the app. */
  browserView: {
    isAvailable(answer: Answer<boolean>, failure: Failure): void;
    show(options: { url: string }, answer: Answer<{ event: 'opened' | 'loaded' | 'closed' }>, failure: Failure): void;
    hide(answer: Answer, failure: Failure): void;
  };
  /** The phone's share sheet; `files` are addresses. */
  socialSharing: {
    shareWithOptions(
      options: { message: string; subject: string; files: string[] },
      answer: Answer<{ completed: boolean; app?: string }>,
      failure: Failure,
    ): void;
  };
  sms: { send(number: string, text: string, options: object, success: Answer, failure: Failure): void };
}

/** A page in the in-app browser. */
export interface BrowserPage {
  addEventListener(
    name: 'loadstart' | 'loadstop' | 'exit' | 'customscheme',
    listener: (event: { url: string }) => void,
  ): void;
  close(): void;
}

interface SiriShortcut {
  persistentIdentifier: string;
  title: string;
  suggestedInvocationPhrase: string;
  userInfo: { url: string };
}
