import { MobileConfig } from 'site/config/MobileConfig';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { PushPlugin } from 'site/core/utils/plugins/types/push';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';

/** Which of the push plug-ins this phone has, and which of them the configuration asks for. */
export const PushNotificationsManagerHelperFactory = {
  getPlatform: pushDevice.getPlatform,
  getPushId: pushDevice.getPushId,
  setPushId: pushDevice.setPushId,
  getMaxNumberOfDevices: () => 10,

  getPushPlugin(): PushPlugin | undefined {
    if (!pushDevice.getPlatform()) return undefined;
    return phonePlugin(
      PushNotificationsManagerHelperFactory.wantsOwnPlugin() ? 'KorvelPushPlugin' : 'PushNotification',
    );
  },

  wantsOwnPlugin() {
    const { PushNotifications: settings } = MobileConfig;
    const platform = pushDevice.getPlatform();
    return platform !== '' && settings[platform].implementation === settings.Implementation.KORVEL_FCM_SMC;
  },

  /** Nothing where it isn't installed, or something else stands under its name. */
  korvelPushGetPlugin() {
    const plugin = phonePlugin('KorvelPushPlugin');
    return plugin?._name === 'KorvelPushPlugin' ? plugin : undefined;
  },

  smcGetPlugin: () => phonePlugin('marketing'),
};
