/*
 * Gives the push settings for Android and iOS. Both pick their implementation by the text
 * 'KORVEL_FCM_SMC', which repeats an entry of `Implementation`, so renaming it means changing all
 * three.
 */
import { deployment } from 'site/config/deployment';

export const push = {
  PushNotifications: {
    Implementation: {
      APNS: 'APNS',
      GCM: 'GCM',
      FCM: 'FCM',
      FCM_SMC: 'FCM_SMC',
      KORVEL_FCM_SMC: 'KORVEL_FCM_SMC',
      SMC: 'SMC',
    },
    ANDROID: { senderID: deployment.pushSenderId, implementation: 'KORVEL_FCM_SMC' },
    IOS: { badge: 'true', sound: 'true', alert: 'true', implementation: 'KORVEL_FCM_SMC' },
  },
  scanStorePushNotificationTypes: ['SCANSTORE_LOW_TIER_WIN', 'SCANSTORE_HIGH_TIER_WIN', 'SCANSTORE_NON_WIN'],
};
