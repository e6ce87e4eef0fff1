import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';
import type { PushEvent } from 'site/core/utils/plugins/types/push';

/** What the phone's shell gives the web half of a plug-in. */
export interface Shell {
  exec<Result>(
    success: Answer<Result>,
    failure: Failure | undefined,
    service: string,
    action: string,
    values: unknown[],
  ): void;
  /** Throws unless each value fits its letter: "f" a function, "F" one or nothing, "s" a text, "*" anything. */
  checkArgs(letters: string, operation: string, values: unknown[]): void;
}

type Listener = Answer<PushEvent>;

const NAME = 'KorvelPushPlugin';
const PASSED_ON = ['EVENT_INITIALIZE', 'EVENT_ERROR', 'EVENT_LOCAL_NOTIFICATION', 'EVENT_REMOTE_NOTIFICATION'];

/** The web half of the push plug-in: calls go to the native half, whose events come back by name. */
export function createPushPlugin({ exec, checkArgs }: Shell) {
  const call =
    (action: string) =>
    <Result>(success: Answer<Result>, failure?: Failure) => {
      checkArgs('fF', `${NAME}.${action}`, [success, failure]);
      exec(success, failure, NAME, action, []);
    };
  const callWith =
    (letter: string, action: string) => (value: string | null, success: Answer<unknown>, failure: Failure) => {
      checkArgs(`${letter}ff`, `${NAME}.${action}`, [value, success, failure]);
      exec(success, failure, NAME, action, [value]);
    };

  const plugin = {
    _name: NAME,
    _handlers: new Map<string, Listener[]>([...PASSED_ON, 'EVENT_REGISTRATION'].map((name) => [name, []])),

    /** The native half keeps this call open, and sends its events through either callback. */
    initialize(success: Answer<null>, failure?: Failure) {
      checkArgs('fF', `${NAME}.actionInitialize`, [success, failure]);
      const hear = (result: unknown) => result && plugin._handleEvent(result);
      exec(hear, hear, NAME, 'actionInitialize', []);
      success(null);
    },
    onEvent: call('actionOnEvent'),
    getDeviceToken: call('getDeviceToken'),
    hasPermission: call('hasPermission'),
    fcmInitialize: call('fcmInitialize'),
    fcmDebug: call('fcmDebug'),
    smcInitialize: callWith('*', 'smcInitialize'),
    smcSetContactKey: callWith('s', 'smcSetContactKey'),
    smcSetSystemToken: callWith('s', 'smcSetSystemToken'),
    smcDebug: call('smcDebug'),
    test: call('test'),

    /** So that it can be registered like any other push plug-in. */
    init: (_options?: unknown) => plugin,

    on(name: string, listener: Listener) {
      plugin._handlers.set(name, [...(plugin._handlers.get(name) ?? []), listener]);
    },

    off(name: string, listener: Listener) {
      const listeners = plugin._handlers.get(name);
      if (listeners?.includes(listener)) listeners.splice(listeners.indexOf(listener), 1);
    },

    _handleEvent(data: PushEvent) {
      if (data._event && PASSED_ON.includes(data._event)) plugin._emit(data._event, data);
    },

    _emit(name: string, data: PushEvent): boolean {
      const listeners = plugin._handlers.get(name);
      for (const listener of [...(listeners ?? [])]) if (typeof listener === 'function') listener(data);
      return listeners !== undefined;
    },
  };
  return plugin;
}
