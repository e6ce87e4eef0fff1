// Runs before the app, in the place of a phone's shell.
import { parts } from './parts';
import { CHANNEL, guardMemory, type Message, platform, told } from './phone';

const installed = parts.filter(({ on = ['Android', 'iOS'] }) => on.some((each) => each === (platform() || 'browser')));

function install() {
  const plugins = installed.map((part) => part.plugins?.());
  // Those that a test has put there stay.
  window.plugins = Object.assign({}, ...plugins, window.plugins);
}

function happen(name: string, values: Record<string, string> = {}) {
  const event = installed.find(({ events }) => events?.[name])?.events?.[name];
  if (!event) throw new Error(`This phone knows no "${name}"`);
  event.happen({ ...event.fields, ...values });
}

const pretendPhone = { happen, told, isReady: false };

declare global {
  interface Window {
    pretendPhone: typeof pretendPhone;
  }
}
window.pretendPhone = pretendPhone;

if (platform()) {
  guardMemory();
  // As on a real phone, the app has begun before the plug-ins are there.
  addEventListener('load', () => {
    install();
    document.dispatchEvent(new Event('deviceready'));
    pretendPhone.isReady = true;
  });
  new BroadcastChannel(CHANNEL).onmessage = ({ data }: MessageEvent<Message>) => {
    if ('event' in data) happen(data.event, data.values);
  };
} else {
  install();
}
