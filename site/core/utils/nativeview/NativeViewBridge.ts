import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { texts } from 'site/nls/firstTexts';

/** What the host's screens can say, and the topic that follows. */
const CALLBACK_EVENT_TYPE = new Map([
  ['REACT_NATIVE_REGISTRATION_SUCCESSFUL', MessageBus.EVENTS.REACT_NATIVE_REGISTRATION_SUCCESSFUL],
]);

/** Between the app and screens of the host's own, which find it as `mobileapp.NativeViewBridge`. */
export const NativeViewBridge = {
  hasHost: () => Boolean(phonePlugin('nativeView')),

  openRegistration() {
    const appConfig = { mobileConfig: MobileConfig, i18n: texts, scene: 'registration' };
    const ignore = () => {};
    phonePlugin('nativeView')?.open({ appConfig }, ignore, ignore);
  },

  /** `payload` is JSON. It may hold a password, so neither it nor the parser's words about it are logged. */
  processMessage(type: string, payload?: string) {
    let data: unknown;
    try {
      data = JSON.parse(payload || '{}');
    } catch {
      return console.warn(`[NativeViewBridge] ${type} could not be read`);
    }
    const topic = CALLBACK_EVENT_TYPE.get(type);
    if (topic) MessageBus.publish(topic, data);
    else console.log(`[NativeViewBridge] ${type} is unknown`);
  },
};
