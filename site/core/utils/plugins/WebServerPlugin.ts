import { MobileConfig } from 'site/config/MobileConfig';
import { phonePlugin } from './phone';

const PORT = 8080;

/** Serves a folder of the phone to the game frame; a phone has one server, and the last start wins. */
export const WebServerPlugin = {
  get LOCALHOST_URL() {
    return MobileConfig.phoneServerUrl;
  },

  isAvailable: () => Boolean(phonePlugin('webServer')),

  async start(folder: string) {
    const server = pluginOrFailure();
    const runningAt = await new Promise<string>((resolve, reject) => server.getUrl(resolve, reject));
    if (runningAt) await WebServerPlugin.stop();
    await new Promise((resolve, reject) => server.start(folder, { port: PORT, localhostOnly: true }, resolve, reject));
    return WebServerPlugin.LOCALHOST_URL;
  },

  stop: () => new Promise<void>((resolve, reject) => pluginOrFailure().stop(resolve, reject)),
};

function pluginOrFailure() {
  const server = phonePlugin('webServer');
  if (!server) throw new Error('No web server on this phone');
  return server;
}
