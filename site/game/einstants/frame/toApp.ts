import type { FrameMessage, LaunchConfiguration } from './protocol';

declare global {
  /** On old Android phones the page runs in an activity of its own, which puts these in place of the messages. */
  interface Window {
    storageData?: Record<string, string>;
    xWalkParameters?: { data: LaunchConfiguration };
    jsinterface?: { close(): void; closeAndPass(text: string): void; passData(text: string): void };
  }
}

const post = (message: FrameMessage) => window.parent.postMessage(message, '/');

export function closeApp() {
  if (window.jsinterface) window.jsinterface.close();
  else post({ message: 'close' });
}

/** A message that ends the game. */
export function closeAndPass(message: FrameMessage) {
  if (window.jsinterface) window.jsinterface.closeAndPass(JSON.stringify(message));
  else post(message);
}

export function passData(message: FrameMessage) {
  if (window.jsinterface) window.jsinterface.passData(JSON.stringify(message));
  else post(message);
}
