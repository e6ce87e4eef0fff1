import { phonePlugin } from './phone';

const FULL = 1;

let playersLevel: number | undefined;
let lastChange: Promise<unknown> = Promise.resolve();

/** A code may be hidden again before the screen has become bright: one change waits for the other. */
function inTurn<T>(change: () => Promise<T>): Promise<T> {
  const result = lastChange.then(change);
  // Also marks a failure as seen: most screens go on without the change and don't ask for its outcome.
  lastChange = result.catch(() => undefined);
  return result;
}

/** Lights the screen up while a terminal reads a code from it. Levels run from 0 to 1. */
export const BrightnessPlugin = {
  async getBrightness() {
    const screen = pluginOrFailure();
    return new Promise<number>((resolve, reject) =>
      screen.get(
        (level) => resolve(Number(level)),
        () => reject(new Error('CANNOT_GET_VALUE')),
      ),
    );
  },

  async setBrightness(level: number) {
    const screen = pluginOrFailure();
    if (!Number.isFinite(level)) throw new Error('INVALID_VALUE');
    return new Promise<number>((resolve, reject) =>
      screen.set(
        level,
        () => resolve(level),
        () => reject(new Error('CANNOT_SET')),
      ),
    );
  },

  /** Keeps the player's own level until it has been put back. */
  async saveDeviceBrightness() {
    const level = await BrightnessPlugin.getBrightness();
    if (!Number.isFinite(level)) throw new Error('INVALID_VALUE');
    playersLevel ??= level;
    return playersLevel;
  },

  async getDeviceBrightness() {
    if (playersLevel === undefined) throw new Error('VALUE_IS_UNDEFINED');
    return playersLevel;
  },

  setMaxBrightness: () =>
    inTurn(async () => {
      await BrightnessPlugin.saveDeviceBrightness();
      return BrightnessPlugin.setBrightness(FULL);
    }),

  setDeviceBrigthness: () =>
    inTurn(async () => {
      const level = await BrightnessPlugin.setBrightness(await BrightnessPlugin.getDeviceBrightness());
      playersLevel = undefined;
      return level;
    }),
};

function pluginOrFailure() {
  const screen = phonePlugin('brightness');
  if (!screen) throw new Error('PLUGIN_IS_UNDEFINED');
  return screen;
}
