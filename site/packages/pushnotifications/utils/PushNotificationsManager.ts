import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { wait } from 'site/core/utils/common/wait';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { persistent } from 'site/core/utils/storage/storage';
import type { PersonalInfoModel } from 'site/externalServices/qz/models/PersonalInfoModel';
import { PersonalInfoServiceManager } from 'site/externalServices/qz/services/v2/PersonalInfoServiceManager';
import { texts } from 'site/nls/i18n';
import { PushNotificationsManagerHelperFactory as helper } from './PushNotificationsManagerHelperFactory';
import { ErrorCode, logged, PushRegistration } from './PushRegistration';
import { type PlayerId, UserManager } from './UserManager';

export type SubscribeAction = 'USER_SUBSCRIBE' | 'USER_UNSUBSCRIBE';

/** What this phone remembers of one player, also after the logout. */
interface StoredPush {
  eid?: string;
  /** The player's own last choice; none after the app has subscribed by itself. */
  action?: SubscribeAction;
  sharedDeviceMsg?: boolean;
}

const SIGNED_IN = MessageBus.EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE;
/** After a start without network, the phone's id is there before the player who stayed signed in. */
const RESUMED = MessageBus.EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE;
const BY_THE_APP = { headers: { 'X-KV-FROM-USER': 'false' }, quiet: true };
/** In milliseconds: how long a page waits for the phone's id. */
const PATIENCE = 3000;

const keyOf = (playerId: PlayerId) => `${MobileConfig.appName}_pushnotifications_${playerId}`;

/** Keeps this phone among the devices of the player who is signed in, unless the player has taken it off. */
export class PushNotificationsManager extends PushRegistration {
  private lastError = ErrorCode.NONE;
  /** One after another: two at once would both find the phone missing. */
  private checks = Promise.resolve();

  override start() {
    MessageBus.subscribe(SIGNED_IN, this, this._handleSessionLoginProcessComplete);
    MessageBus.subscribe(RESUMED, this, this._handleInitStateChange);
    return super.start();
  }

  override stop() {
    MessageBus.unsubscribe(SIGNED_IN, this._handleSessionLoginProcessComplete, this);
    MessageBus.unsubscribe(RESUMED, this._handleInitStateChange, this);
    super.stop();
  }

  /** A record that is read after this isn't about to be changed by the manager. */
  async whenSettled() {
    const patience = wait(PATIENCE);
    await Promise.race([this.initDeferred.catch(() => undefined), patience]);
    await this.checks;
  }

  getLastError() {
    return this.lastError;
  }

  /** The platform leaves the list of devices out once the last one has gone. */
  getDeviceSubscriptionStatus(record: PersonalInfoModel) {
    const deviceId = this.getRetrievedExternalClientId();
    if (!deviceId) return 'UNDEFINED';
    return record.isDeviceSubscribed(deviceId) ? 'SUBSCRIBED' : 'UNSUBSCRIBED';
  }

  hasRoomIn(record: PersonalInfoModel) {
    return record.getNumberOfDevices() < helper.getMaxNumberOfDevices();
  }

  getStoredExternalClientId(playerId: PlayerId) {
    return persistent.get<StoredPush>(keyOf(playerId));
  }

  updateStoredAction(playerId: PlayerId, eid: string | undefined, action?: SubscribeAction) {
    const sharedDeviceMsg = this.getStoredExternalClientId(playerId)?.sharedDeviceMsg ?? false;
    persistent.set(keyOf(playerId), { eid, action, sharedDeviceMsg });
  }

  _handleSessionLoginProcessComplete() {
    this.lastError = ErrorCode.NONE;
    const playerId = Session.getUserPlayerID();
    if (playerId) {
      UserManager.manageUser(playerId);
      this._manageSharedDeviceCase(playerId);
    }
    this._handleInitStateChange();
  }

  protected _handleInitStateChange() {
    this.checks = this.checks
      .then(() => this.checkSubscription())
      .catch((error) => console.warn("[push] the player's devices are unknown", error));
  }

  private async checkSubscription() {
    if (!Session.isAuthenticated()) return;
    const player = Session.getPlayerData();
    const { model: record } = await PersonalInfoServiceManager.getPushNotifPlayerPersonalInfo({ quiet: true });
    // Sent back now, the record would go into the account of whoever has come since.
    if (Session.getPlayerData() === player) await this._autoHandleDevice(record);
  }

  private async _autoHandleDevice(record: PersonalInfoModel) {
    const playerId = record.get('id');
    if (!playerId) {
      this.lastError = ErrorCode.NO_DLV_USER_DATA;
      return;
    }
    setContactKey(playerId);
    const deviceId = this.getRetrievedExternalClientId();
    if (!deviceId) return;
    const { eid, action } = this.getStoredExternalClientId(playerId) ?? {};
    if (record.isDeviceSubscribed(deviceId))
      return this.updateStoredAction(playerId, deviceId, action ?? 'USER_SUBSCRIBE');
    if (action === 'USER_UNSUBSCRIBE') return;

    const isReplaced = eid && record.isDeviceSubscribed(eid);
    if (isReplaced) record.updateDevice(eid, deviceId);
    else record.addDevice(deviceId, helper.getPlatform());
    try {
      await PersonalInfoServiceManager.updatePushNotifPlayerPersonalInfo(record, undefined, BY_THE_APP);
      this.updateStoredAction(playerId, deviceId);
      const { DEVICE_SUBSCRIBE_SUCCESS: message, ALERT_TITLE: title } = texts.PushNotifications;
      if (!isReplaced) GlobalMessageNotifier.queueMessage({ message, title, type: 'info' });
    } catch (error) {
      console.warn('[push] this phone joins at the next sign-in or start', error);
      // Without its record the phone is subscribed afresh then.
      if (isReplaced) persistent.remove(keyOf(playerId));
    }
  }

  /** Each player of a shared phone is told once, but not in the middle of a registration. */
  private _manageSharedDeviceCase(playerId: PlayerId) {
    const registration = MobileConfig.gdprEnabled ? '#player/newRegistration' : '#player/register';
    if (NavigationUtils.getCurrentRoute().includes(registration)) return;
    const stored = this.getStoredExternalClientId(playerId);
    if (stored?.sharedDeviceMsg || UserManager.isOnly(playerId)) return;
    const message = texts.PushNotifications.DEVICE_IS_SHARED;
    GlobalMessageNotifier.showInTurn({ message, title: texts.alertCallbackGenericTitle, type: 'info', icon: 'info' });
    persistent.set(keyOf(playerId), { ...stored, sharedDeviceMsg: true });
  }
}

/** The marketing service addresses its messages to a player's number. */
function setContactKey(playerId: PlayerId) {
  const own = helper.korvelPushGetPlugin();
  const accepted = () => {
    if (helper.getPlatform() === 'IOS') own?.smcSetSystemToken('', logged('token set'), logged('token not set'));
  };
  own?.smcSetContactKey(String(playerId), accepted, logged('contact key refused'));
}
