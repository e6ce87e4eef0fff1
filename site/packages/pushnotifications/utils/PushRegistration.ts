/*
 * Registers the phone with whichever push plug-ins it has and keeps the id they bring. Ids can
 * come from the own plug-in's answer, a registration event, a token request or the iOS poll, and
 * all of them end in _registerTokenHandler, which settles the start promise and calls the
 * subclass's hook. Messages take a separate path, from the plug-in's listeners to the bus. A start
 * without network is completed by the network event, and stop must come before another start can
 * take effect.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { PushEmitter, PushEvent, PushMessage, PushPlugin } from 'site/core/utils/plugins/types/push';
import { PushNotificationsManagerHelperFactory as helper } from './PushNotificationsManagerHelperFactory';

export const ErrorCode = { NONE: 0, NO_REGID_RECEIVED_ON_REGISTER: 100, NO_DLV_USER_DATA: 200 };

const { EVENTS } = MessageBus;
const TOKEN_POLL = 5000;

/** For answers that change nothing. Their values stay out of the log, since some are tokens. */
export const logged = (what: string) => () => console.log(`[push] ${what}`);

const publish = (message: PushMessage) => MessageBus.publish(EVENTS.APP_PUSH_NOTIFICATION, message);

/**
 * Built once, because start and stop must pass the same functions: off can't find a listener that
 * was created anew.
 */
const OWN_LISTENERS = Object.entries({
  EVENT_REMOTE_NOTIFICATION: publish,
  EVENT_INITIALIZE: logged('initialized'),
  EVENT_REGISTRATION: logged('registered'),
  EVENT_LOCAL_NOTIFICATION: logged('local notification'),
});

/** Gets this phone its id from the push service, and hands the messages that arrive to the bus. */
export abstract class PushRegistration {
  readonly ErrorCode = ErrorCode;
  private started = false;
  /**
   * The first outcome stands: an error after an id changes nothing here.
   */
  private state: 'pending' | 'resolved' | 'rejected' = 'pending';
  /**
   * Already resolved before the first start, so waiting for it then doesn't hang.
   */
  protected initDeferred = Promise.resolve();
  private settle: { resolve(): void; reject(reason: { error: number }): void } | undefined;
  private deviceId: string | undefined;
  /**
   * Zero after a start means that the network was missing, and tells the network handler to
   * register.
   */
  private registerAttempts = 0;
  private iosTokenPollingInterval: ReturnType<typeof setInterval> | undefined;
  /** A generic plug-in can't be made to forget a listener. */
  private readonly heard = new WeakSet<PushEmitter>();

  /** An id has arrived. */
  protected abstract _handleInitStateChange(): unknown;

  /** Resolves with the first id. */
  start() {
    if (this.started) return this.initDeferred;
    this.started = true;
    this.state = 'pending';
    this.initDeferred = new Promise((resolve, reject) => {
      this.settle = { resolve, reject };
    });
    // Keeps a failure from surfacing as an unhandled rejection when the caller ignores the
    // promise. Whoever awaits the returned promise still gets the rejection.
    this.initDeferred.catch(logged('not registered'));
    MessageBus.subscribe(EVENTS.NETWORK_HAS_ACCESS, this, this._handleNetworkStateChange);

    const own = helper.korvelPushGetPlugin();
    // Attached before initialize, so that events it sets off are heard.
    for (const [name, listener] of OWN_LISTENERS) own?.on(name, listener);
    own?.initialize(() => this.askOwnPlugin(), logged('not initialized'));
    if (hasNetworkAccess()) this._registerDevice();
    return this.initDeferred;
  }

  stop() {
    MessageBus.unsubscribe(EVENTS.NETWORK_HAS_ACCESS, this._handleNetworkStateChange, this);
    for (const [name, listener] of OWN_LISTENERS) helper.korvelPushGetPlugin()?.off(name, listener);
    helper.getPushPlugin()?.unregister?.(logged('unregistered'), () => this._registerErrorHandler());
    clearInterval(this.iosTokenPollingInterval);
    // Clearing the timer leaves its handle in place, and with that the ??= in _registerDeviceIOS
    // would never begin a new poll.
    this.iosTokenPollingInterval = undefined;
    this.registerAttempts = 0;
    this.started = false;
  }

  getState() {
    return this.state;
  }

  /** The latest id of this run. */
  getRetrievedExternalClientId() {
    return this.deviceId;
  }

  _registerDevice() {
    this.registerAttempts++;
    const plugin = helper.getPushPlugin();
    if (!plugin) return;
    if (helper.getPlatform() === 'IOS') this._registerDeviceIOS(plugin);
    else this._registerDeviceAndroid(plugin);
  }

  _registerDeviceAndroid(plugin: PushPlugin) {
    const { senderID } = MobileConfig.PushNotifications.ANDROID;
    // The own plug-in hands back an emitter from init, while the other kind is itself the emitter
    // and is asked for its token separately.
    if (helper.wantsOwnPlugin()) this.hear(plugin.init({ android: { senderID, icon: 'pn_icon' } }), _callbackGCM);
    else {
      this.hear(plugin, _callbackGCM);
      plugin.getToken?.((registrationId) => this._registerSuccessHandler({ registrationId }));
    }
  }

  _registerDeviceIOS(plugin: PushPlugin) {
    const { badge, sound, alert } = MobileConfig.PushNotifications.IOS;
    const push = plugin.init({ ios: { badge, sound, alert } });
    this.hear(push, _callbackAPN);
    // Without this method the id can come only through the registration event or the own plug-in's
    // answer.
    if (!push.getDeviceToken) return;
    const take = (registrationId: string) => {
      // An empty token leaves the poll running, and the handler below ignores it.
      if (registrationId) clearInterval(this.iosTokenPollingInterval);
      this._registerTokenHandler({ registrationId });
    };
    // The first question is put after five seconds, not at once. A second registration in the same
    // run keeps the existing poll.
    this.iosTokenPollingInterval ??= setInterval(() => push.getDeviceToken?.(take, logged('no token yet')), TOKEN_POLL);
  }

  /** For the answer that was to bring the id: without one the registration has failed. */
  _registerSuccessHandler({ registrationId }: PushEvent) {
    if (!registrationId) return this._registerErrorHandler();
    // Only ids that come through here reach the marketing plug-in; those from the poll or a
    // registration event don't.
    helper.smcGetPlugin()?.setSystemToken(registrationId, logged('token passed on'), logged('token refused'));
    this._registerTokenHandler({ registrationId });
  }

  /** For an answer that more may follow. */
  _registerTokenHandler({ registrationId }: PushEvent) {
    if (!registrationId) return;
    // Stored before the hook runs, since the subclass reads the id back from there.
    this.deviceId = registrationId;
    helper.setPushId(registrationId);
    if (this.state === 'pending') this.state = 'resolved';
    this.settle?.resolve();
    // Runs for every id, even a repeated one, so the subclass must cope with being called again.
    this._handleInitStateChange();
  }

  _registerErrorHandler() {
    if (this.state === 'pending') this.state = 'rejected';
    this.settle?.reject({ error: ErrorCode.NO_REGID_RECEIVED_ON_REGISTER });
  }

  /** What was asked without network is asked again. */
  _handleNetworkStateChange() {
    if (this.state !== 'pending') return;
    this.askOwnPlugin();
    // Skipped if registration was tried before, as its listeners and poll are already in place.
    if (!this.registerAttempts) this._registerDevice();
  }

  private askOwnPlugin() {
    const own = helper.korvelPushGetPlugin();
    own?.fcmInitialize((response) => {
      const registrationId = response?.REGISTRATION_ID;
      // On iOS the poll may still bring one.
      const isFinal = registrationId === '' && helper.getPlatform() === 'ANDROID';
      // An empty id on Android goes on to fail the registration. A missing one settles nothing on
      // either platform.
      if (registrationId || isFinal) this._registerSuccessHandler({ registrationId });
      own.smcInitialize(null, logged('marketing started'), logged('marketing not started'));
    }, logged('no id'));
  }

  private hear(push: PushEmitter, onMessage: (message?: PushMessage) => void) {
    // A later start may meet the same emitter, and listening twice would publish each message
    // twice.
    if (this.heard.has(push)) return;
    this.heard.add(push);
    push.on('registration', (event) => this._registerTokenHandler(event));
    push.on('error', () => this._registerErrorHandler());
    push.on('notification', onMessage);
  }
}

/** A message from a generic plug-in on Android. */
function _callbackGCM(message?: PushMessage) {
  if (!message) return;
  const isTicketResult = MobileConfig.scanStorePushNotificationTypes.includes(message.title ?? '');
  // The toast comes on top of publishing, and only while the app is in the foreground.
  if (isTicketResult && message.additionalData?.foreground) GlobalMessageNotifier.showPushToast();
  publish(message);
}

/** A message from a generic plug-in on iOS. */
function _callbackAPN(message?: PushMessage) {
  if (!message) return;
  const plugin = helper.getPushPlugin();
  // A badge of zero is treated like none, so the icon keeps its number.
  if (message.badge) plugin?.setApplicationIconBadgeNumber?.(logged('badge set'), logged('no badge'), message.badge);
  publish(message);
}
