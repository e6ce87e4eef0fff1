/*
 * Plays a host app with its own registration form, whose result reaches the app as a message with
 * JSON text. After a cancel the app hears nothing.
 */
import { element } from '../element';
import { isOn, type PhonePart } from '../phone';
import { showSheet } from '../sheet';

/** It makes no account: the tester names one of the stand-in as the new one. */
async function register() {
  const username = element('input', { value: 'lee@example.com' });
  const password = element('input', { value: 'Lottery1' });
  const fields = [element('label', {}, 'Email', username), element('label', {}, 'Password', password)];
  if ((await showSheet("The host's registration", fields, ['Register', 'Cancel']).answer) === 'Cancel') return;
  const account = JSON.stringify({ username: username.value, password: password.value });
  window.mobileapp?.NativeViewBridge.processMessage('REACT_NATIVE_REGISTRATION_SUCCESSFUL', account);
}

export default {
  // Read when the plug-ins are installed. With the switch off, the plug-in is missing altogether,
  // not merely idle.
  plugins: () => (isOn('hostRegistration') ? { nativeView: { open: register } } : {}),
  switches: { hostRegistration: 'The host has a registration of its own (from the next start)' },
} satisfies PhonePart;
