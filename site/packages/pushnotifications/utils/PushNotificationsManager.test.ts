import { MobileConfig } from 'site/config/MobileConfig';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { PersonalInfoServiceManager } from 'site/externalServices/qz/services/v2/PersonalInfoServiceManager';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';
import { texts } from 'site/nls/i18n';
import { LEE, SAM } from 'standin/data/playerIds';
import { memory, told } from 'standin/phone/phone';
import pretendPush from 'standin/phone/plugins/push';
import { useStandIn } from 'standin/testing';
import { afterEach, expect, test, vi } from 'vitest';
import { PushNotificationsManager, type SubscribeAction } from './PushNotificationsManager';

const standIn = useStandIn();
const { EVENTS } = MessageBus;
const { DEVICE_SUBSCRIBE_SUCCESS, DEVICE_IS_SHARED } = texts.PushNotifications;
const ID = 'pretend-android-1';

let manager: PushNotificationsManager;

function installPhone(platform = 'Android') {
  window.platform = platform;
  document.documentElement.dataset.platform = platform;
  window.plugins = pretendPush.plugins();
  manager = new PushNotificationsManager();
  return {
    queued: vi.spyOn(GlobalMessageNotifier, 'queueMessage').mockImplementation(() => {}),
    alerts: vi.spyOn(GlobalMessageNotifier, 'showInTurn').mockImplementation(() => {}),
  };
}

afterEach(() => {
  // The bus outlives the test, and a manager left subscribed would answer the sign-ins of the next
  // one.
  manager.stop();
  Session.playerData = undefined;
  vi.useRealTimers();
  vi.restoreAllMocks();
});

async function signIn(
  email = 'sam@example.com',
  userPlayerID = SAM,
  topic: string = EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE,
) {
  await standIn.signIn(email);
  Object.assign(Session, { playerData: { userPlayerID }, sessionTimeout: Date.now() + 60_000 });
  // Published last, because the manager reads the player from Session as soon as it hears of the
  // sign-in.
  MessageBus.publish(topic);
  await manager.whenSettled();
}

/**
 * Saves the given ids first, if there are any, and returns the ids in the order of the record. The
 * list can be absent from a record, which counts as empty.
 */
async function devices(added: string[] = []) {
  const { model: record } = await PersonalInfoServiceManager.getPushNotifPlayerPersonalInfo();
  for (const id of added) record.addDevice(id, 'ANDROID');
  if (added.length) await PersonalInfoServiceManager.updatePushNotifPlayerPersonalInfo(record);
  return Object.values(record.get('pushClients') ?? {}).map((client) => client.externalClientId);
}

// The stored id is 'old' in each row, but only the third record lists it. There it is swapped for
// the new id without any news, while in the first row the phone is added and the player hears of
// it.
test.each<[string, string[], SubscribeAction | undefined, string[], string[]]>([
  ['a new phone joins', ['other'], undefined, ['other', ID], [DEVICE_SUBSCRIBE_SUCCESS]],
  ['a listed phone is left alone', [ID], undefined, [ID], []],
  ['an older id is replaced in its place', ['old', 'other'], undefined, [ID, 'other'], []],
  ['a phone that the player took off stays off', [], 'USER_UNSUBSCRIBE', [], []],
])('at the sign-in %s', async (_rule, before, action, after, news) => {
  const { queued } = installPhone();
  await standIn.signIn();
  await devices(before);
  manager.updateStoredAction(SAM, 'old', action);
  await manager.start();
  await signIn();
  expect(await devices()).toEqual(after);
  expect(queued.mock.calls.map(([{ message }]) => message)).toEqual(news);
  // The contact key is sent without being awaited, so whenSettled says nothing about it and the
  // test has to poll. It is sent in all four rows, since that happens before the list is looked
  // at.
  await expect.poll(() => told.at(-1)).toBe(`Marketing messages are for player ${SAM}`);
});

test('an id that comes twice while the platform is asked subscribes once, and not in the name of the player', async () => {
  installPhone();
  await standIn.signIn();
  Object.assign(Session, { playerData: { userPlayerID: SAM }, sessionTimeout: Date.now() + 60_000 });
  await manager.start();
  // The start has already queued one check, and this id queues another. The second runs after the
  // first has saved, finds the phone listed and sends nothing, hence a single PUT.
  manager._registerTokenHandler({ registrationId: ID });
  await manager.whenSettled();
  const saves = standIn.sent.filter(({ method }) => method === 'PUT');
  expect(saves.map(({ headers }) => headers.get('X-KV-FROM-USER'))).toEqual(['false']);
});

// When adding fails, the stored record isn't touched and still holds 'old'. When replacing fails,
// it is removed, so the next check finds no earlier choice or id.
test.each([
  ['adding', 'unknown', 'old'],
  ['replacing, which then begins afresh', 'old', undefined],
])('nobody hears of a refusal of %s', async (_rule, listed, remembered) => {
  const { queued } = installPhone();
  await standIn.signIn();
  await devices([listed]);
  manager.updateStoredAction(SAM, 'old');
  // Mocked only now, because devices() above saves through the same method.
  vi.spyOn(PersonalInfoServiceManager, 'updatePushNotifPlayerPersonalInfo').mockRejectedValue(new Error());
  await manager.start();
  await signIn();
  expect(queued).not.toHaveBeenCalled();
  expect(manager.getStoredExternalClientId(SAM)?.eid).toBe(remembered);
});

test('each player of a shared phone is told so once', async () => {
  const { alerts } = installPhone();
  await manager.start();
  const counts = [];
  for (const isSam of [true, true, false, false, true, true]) {
    await (isSam ? signIn() : signIn('lee@example.com', LEE));
    counts.push(alerts.mock.calls.filter(([{ message }]) => message === DEVICE_IS_SHARED).length);
  }
  // Sam is alone at first, so nothing is said. Lee's first sign-in makes two players and tells
  // Lee, and Sam hears of it at the next sign-in; the repeats add nothing.
  expect(counts).toEqual([0, 0, 1, 1, 2, 2]);
});

test('a start without network registers when it returns', async () => {
  vi.useFakeTimers();
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  installPhone();
  // Not awaited, since the promise stays open until the network is back.
  manager.start();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(manager.getState()).toBe('pending');
  isOnline.mockReturnValue(true);
  MessageBus.publish(EVENTS.NETWORK_HAS_ACCESS, { hasAccess: true });
  await vi.advanceTimersByTimeAsync(10);
  expect([manager.getState(), pushDevice.getPushId()]).toEqual(['resolved', ID]);
});

test('the phone joins a player whose session goes on only after its id has come', async () => {
  installPhone();
  await manager.start();
  // The id came while nobody was signed in, so that check ended early. This event has to start
  // another one.
  await signIn('sam@example.com', SAM, EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE);
  expect(await devices()).toEqual([ID]);
});

test('iOS is asked until it has a token, and an empty one is none', async () => {
  vi.useFakeTimers();
  installPhone('iOS');
  memory.set('noPushId', true);
  const ask = vi.spyOn(window.plugins!.KorvelPushPlugin!, 'getDeviceToken');
  ask.mockImplementationOnce((answer) => answer(''));
  manager.start();
  // The poll asks at 5 and 10 seconds. The first answer is empty and the second brings no token,
  // so the state is still pending.
  await vi.advanceTimersByTimeAsync(11_000);
  expect([manager.getState(), pushDevice.getPushId()]).toEqual(['pending', undefined]);
  memory.set('noPushId', false);
  await vi.advanceTimersByTimeAsync(60_000);
  // The third question, at 15 seconds, brings the token and ends the poll; the remaining time adds
  // no calls.
  expect([manager.getState(), pushDevice.getPushId(), ask.mock.calls.length]).toEqual(['resolved', 'pretend-ios-1', 3]);
});

test('a registration that brings no id fails unseen', async () => {
  const { alerts } = installPhone();
  // On Android an empty id is a final answer, unlike a missing one, and it rejects the start with
  // code 100.
  vi.spyOn(window.plugins!.KorvelPushPlugin!, 'fcmInitialize').mockImplementation((answer) =>
    answer({ REGISTRATION_ID: '' }),
  );
  await expect(manager.start()).rejects.toEqual({ error: 100 });
  expect([manager.getState(), alerts.mock.calls]).toEqual(['rejected', []]);
});

test.each([
  ['KORVEL_FCM_SMC', 0],
  ['FCM', 1],
])('after a second start of %s a message is passed on once', async (implementation, ticketToasts) => {
  installPhone();
  vi.spyOn(MobileConfig.PushNotifications.ANDROID, 'implementation', 'get').mockReturnValue(implementation);
  const toast = vi.spyOn(GlobalMessageNotifier, 'showPushToast').mockImplementation(() => {});
  await manager.start();
  // Stopping takes the listeners off the own plug-in only. A generic one keeps them, so the second
  // start must not add them again.
  manager.stop();
  await manager.start();
  // The ticket toast comes from the generic Android callback alone. With the own plug-in the
  // message goes straight to the bus, hence no toast in the first row.
  const publish = vi.spyOn(MessageBus, 'publish');
  pretendPush.events.push.happen({ title: 'SCANSTORE_NON_WIN', message: 'Not this time.' });
  expect(publish.mock.calls).toMatchObject([['PushNotification', { message: 'Not this time.' }]]);
  expect(toast).toHaveBeenCalledTimes(ticketToasts);
});
