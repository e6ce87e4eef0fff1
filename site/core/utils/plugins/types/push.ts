import type { Answer, Failure } from './answers';

/** What a push message may hold; senders differ in where they put things. */
export interface PushMessage {
  title?: string;
  message?: string;
  /** A route of the app, without its "#". */
  SNS_redirectURL?: string;
  payload?: { SNS_redirectURL?: string };
  additionalData?: { title?: string; SNS_redirectURL?: string; foreground?: boolean };
  badge?: number;
}

export interface PushEvent extends PushMessage {
  _event?: string;
  registrationId?: string;
}

export interface PushEmitter {
  on(name: string, listener: Answer<PushEvent>): void;
  /** Fails for as long as the phone has none. */
  getDeviceToken?(answer: Answer<string>, failure?: Failure): void;
}

/** What the registration uses of whichever plug-in the configuration names. */
export interface PushPlugin extends PushEmitter {
  init(options: object): PushEmitter;
  getToken?(answer: Answer<string>): void;
  unregister?(answer: Answer, failure: Failure): void;
  setApplicationIconBadgeNumber?(answer: Answer, failure: Failure, badge: number): void;
}

/** Our own; its web half stands in the folder `plugins`. */
interface KorvelPushPlugin extends PushPlugin {
  _name: string;
  off(name: string, listener: Answer<PushEvent>): void;
  initialize(answer: Answer<null>, failure?: Failure): void;
  fcmInitialize(answer: Answer<{ REGISTRATION_ID?: string } | undefined>, failure?: Failure): void;
  smcInitialize(contactKey: string | null, answer: Answer<unknown>, failure: Failure): void;
  smcSetContactKey(contactKey: string, answer: Answer<unknown>, failure: Failure): void;
  smcSetSystemToken(systemToken: string, answer: Answer<unknown>, failure: Failure): void;
}

export interface PushPlugins {
  KorvelPushPlugin: KorvelPushPlugin;
  PushNotification: PushPlugin;
  /** The marketing service's own plug-in. */
  marketing: { setSystemToken(token: string, answer: Answer<unknown>, failure: Failure): void };
}
