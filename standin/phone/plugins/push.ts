/*
 * Pretends to be two push plug-ins, our own and a generic one, which share one push id. Our own
 * runs its real script on an exec that plays the native side, while the generic one keeps its
 * listeners by name. A push from the tester goes to the generic notification listener if there is
 * one, else to the callback that initialising our own plug-in left behind. Without either, the
 * tester is told that nobody listens.
 */
import type { Answer } from 'site/core/utils/plugins/types/answers';
import type { PushEvent, PushPlugin } from 'site/core/utils/plugins/types/push';
import {
  createPushPlugin,
  type Shell,
} from '../../../plugins/com.korvel.plugin.fcmmarketingcloud-2.0.0/www/PushPlugin';
import { checkArgs } from '../checkArgs';
import { isOn, memory, type PhonePart, platform, soon, tell } from '../phone';

/** The call that our own plug-in keeps open, and the listeners of the generic one. */
let deliver: Answer<PushEvent> | undefined;
const listeners = new Map<string, Answer<PushEvent>>();

/**
 * The last part of the push id: raising it from 1 to 2 turns pretend-ios-1 into pretend-ios-2.
 */
const edition = () => memory.get<number>('pushIdEdition') ?? 1;

/** Empty while the push service can't be reached. */
const pushId = () => (navigator.onLine && !isOn('noPushId') ? `pretend-${platform().toLowerCase()}-${edition()}` : '');

/**
 * Actions other than initialising and asking for the id are simply answered with OK.
 */
const exec: Shell['exec'] = (success, failure, _service, action, [value]) => {
  const answer = success as Answer<unknown>;
  // Kept because the same callback is used again: first for EVENT_INITIALIZE, later for each push.
  if (action === 'actionInitialize') deliver = answer;
  soon(() => {
    if (action === 'actionInitialize') return answer({ _event: 'EVENT_INITIALIZE' });
    if (action === 'smcSetContactKey') tell(`Marketing messages are for player ${value}`);
    if (action !== 'fcmInitialize' && action !== 'getDeviceToken') return answer('OK');
    const id = pushId();
    // An empty id is a failure here, while getToken of the generic plug-in passes the empty string
    // on.
    if (!id) return failure?.('No push id');
    tell(`The push id is ${id}`);
    answer(action === 'fcmInitialize' ? { REGISTRATION_ID: id } : id);
  });
};

/** For a configuration that names another implementation than our own. */
const generic: PushPlugin = {
  init() {
    // The listener is looked up when the delayed step runs, so one added on the object that init
    // returns can still be found.
    soon(() => listeners.get(pushId() ? 'registration' : 'error')?.({ registrationId: pushId() }));
    return generic;
  },
  on: (name, listener) => void listeners.set(name, listener),
  getToken: (answer) => soon(() => answer(pushId())),
  unregister: (answer) => soon(answer),
  setApplicationIconBadgeNumber: (_answer, _failure, badge) => tell(`The app's icon shows ${badge}`),
};

export default {
  plugins: () => ({
    KorvelPushPlugin: createPushPlugin({ exec, checkArgs }),
    PushNotification: generic,
    marketing: { setSystemToken: (_token, answer) => soon(() => answer('OK')) },
  }),
  events: {
    push: {
      label: 'Send a push message',
      fields: { title: 'Powerball', message: 'The jackpot has passed $400 million.', route: '' },
      happen({ title, message, route }) {
        // A leading # is dropped, so #draws is sent as draws.
        const sent = { title, message, SNS_redirectURL: route?.replace(/^#/, '') };
        const hear = listeners.get('notification');
        if (hear) hear({ ...sent, additionalData: { foreground: true } });
        else if (deliver) deliver({ ...sent, _event: 'EVENT_REMOTE_NOTIFICATION' });
        else tell('The app takes no push messages');
      },
    },
    newPushId: {
      label: 'Get another push id at the next start',
      // Nothing is sent to the app, which gets the new id when it next asks for one.
      happen: () => memory.set('pushIdEdition', edition() + 1),
    },
  },
  switches: { noPushId: 'The push service gives no id' },
} satisfies PhonePart;
