import { isIOSPlatform } from 'site/core/utils/common/platform';
import { VoiceCommandsManager } from 'site/core/utils/managers/VoiceCommandsManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { PageSessionTimer } from 'site/core/utils/session/PageSessionTimer';

const { EVENTS } = MessageBus;
const { classList } = document.body;

/** The phone's shell has its plug-ins in place. */
export function onDeviceReady() {
  const browser = phonePlugin('inAppBrowser');
  if (browser) window.open = browser.open as unknown as typeof window.open;
  followKeyboard();
  VoiceCommandsManager.getActivatedShortcut();
}

export function onPause() {
  if (!window.platform) return;
  PageSessionTimer.onPause();
  // An open e-instant game takes this for its own frame's farewell.
  setTimeout(() => window.postMessage({ message: 'close' }, '/'));
}

/** Another activity of the phone may hand data over as it brings the app back. */
export function takeHandedData() {
  phonePlugin('webIntent')?.getExtra(
    'postMessageData',
    (text) => {
      try {
        MessageBus.publish(EVENTS.POST_MESSAGE_DATA_SENT, JSON.parse(text));
      } catch (error) {
        console.warn('[start] handed data is no JSON', error);
      }
    },
    () => undefined,
  );
}

function followKeyboard() {
  const isOldIOS = isIOSPlatform() && Number.parseInt(phonePlugin('device')?.version ?? '', 10) <= 12;
  const isPopupOpen = () => classList.contains('popup-open');
  if (isIOSPlatform() && !isOldIOS) {
    phonePlugin('keyboard')?.shrinkView(true);
    phonePlugin('keyboard')?.disableScrollingInShrinkView(true);
  }

  window.addEventListener('keyboardDidShow', () => {
    classList.add('keyboard-open');
    if (isIOSPlatform() && !isPopupOpen()) phonePlugin('statusBar')?.hide();
    MessageBus.publish(EVENTS.KEYBOARD_DID_SHOW);
  });

  window.addEventListener('keyboardDidHide', () => {
    classList.remove('keyboard-open');
    if (isIOSPlatform() && !isPopupOpen()) phonePlugin('statusBar')?.show();
    if (isOldIOS && isPopupOpen()) window.scrollTo(0, 0);
    MessageBus.publish(EVENTS.KEYBOARD_DID_HIDE);
  });

  // The page behind a popup stays where it is while the player types.
  const holdPage = (event: TouchEvent) => {
    const isBehind = !(event.target as Element).closest('dialog');
    if (isIOSPlatform() && isBehind && isPopupOpen() && classList.contains('keyboard-open')) event.preventDefault();
  };
  document.addEventListener('touchmove', holdPage, { passive: false });
}
