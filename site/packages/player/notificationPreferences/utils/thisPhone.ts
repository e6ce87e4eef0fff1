import { MobileConfig } from 'site/config/MobileConfig';
import { ErrorForPlayer, failWith } from 'site/core/utils/messages/ErrorForPlayer';
import { unlessPlayerHasLeft } from 'site/core/utils/session/whilePlayerStays';
import type { PersonalInfoModel } from 'site/externalServices/qz/models/PersonalInfoModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';
import { texts } from 'site/nls/i18n';
import { startPush } from 'site/packages/pushnotifications/startPush';
import type { PushNotificationsManager } from 'site/packages/pushnotifications/utils/PushNotificationsManager';

type Read = () => Promise<{ model: PersonalInfoModel }>;

export interface ThisPhone {
  /** The personal information, which lists the player's devices. */
  record: PersonalInfoModel;
  device: 'unknown' | 'subscribed' | 'unsubscribed';
  /** Why push messages can't be chosen here, as markup; nothing when they can. */
  obstacle?: string;
  /** Subscribing is all that is missing. */
  isInvited: boolean;
}

const DEVICE = { SUBSCRIBED: 'subscribed', UNSUBSCRIBED: 'unsubscribed', UNDEFINED: 'unknown' } as const;

/** How this phone stands with the player's push messages, for every page that shows it. */
export async function readThisPhone(read: Read = services.getPushNotifPlayerPersonalInfo): Promise<ThisPhone> {
  const manager = await startPush();
  await unlessPlayerHasLeft(Promise.resolve(manager?.whenSettled()));
  const { model: record } = await read();
  const device = DEVICE[manager?.getDeviceSubscriptionStatus(record) ?? 'UNDEFINED'];
  const obstacle = obstacleOf(manager, record, device);
  return { record, device, obstacle, isInvited: obstacle === texts.PushNotifications.PLEASE_SUBSCRIBE };
}

function obstacleOf(
  manager: PushNotificationsManager | undefined,
  record: PersonalInfoModel,
  device: ThisPhone['device'],
) {
  const words = texts.PushNotifications;
  if (!MobileConfig.allowPushNotifications || !record.get('id')) return words.ERROR_GETTING_NOTIF_PREF;
  if (!manager) return words.ERROR_GETTING_NOTIF_PREF_SUBSCRIPTION_STATUS;
  if (manager.getState() !== 'resolved') return words.ERROR_GETTING_DEVICE_STATUS;
  if (manager.getLastError() !== manager.ErrorCode.NONE) return texts.failureCallbackGenericMessage;
  if (device === 'subscribed') return undefined;
  return manager.hasRoomIn(record) ? words.PLEASE_SUBSCRIBE : words.DEVICES_LIMIT_REACHED;
}

/** Sends a record that was read for just this, so that a refusal leaves no page with a changed one. */
export async function subscribeThisPhone(isWanted: boolean, read?: Read) {
  const words = texts.PushNotifications;
  if (!(await unlessPlayerHasLeft(startPush()))?.getRetrievedExternalClientId())
    throw new ErrorForPlayer(words.ERROR_GETTING_DEVICE_STATUS);
  const { record } = await readThisPhone(read).catch(failWith(texts.failureCallbackGenericMessage));
  await chooseForThisPhone(isWanted, record);
  await services
    .updatePlayerPersonalInfo(record)
    .catch(failWith(isWanted ? words.DEVICE_SUBSCRIBE_FAIL : words.DEVICE_UNSUBSCRIBE_FAIL));
}

/** Writes the player's choice into a record that is about to be sent, and keeps it for the next sign-in. */
export async function chooseForThisPhone(isWanted: boolean, record: PersonalInfoModel) {
  const manager = await startPush();
  const [playerId, deviceId] = [record.get('id'), manager?.getRetrievedExternalClientId()];
  if (playerId) manager?.updateStoredAction(playerId, deviceId, isWanted ? 'USER_SUBSCRIBE' : 'USER_UNSUBSCRIBE');
  if (!deviceId) return;
  if (!isWanted) record.removeDevice(deviceId);
  else if (!record.isDeviceSubscribed(deviceId)) record.addDevice(deviceId, pushDevice.getPlatform());
}
