import { isAndroidPlatform } from 'site/core/utils/common/platform';
import { wait } from 'site/core/utils/common/wait';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { LaunchConfiguration } from '../frame/protocol';

const [LOOK_EVERY, LONGEST_TURN] = [50, 2000];

/** Games are drawn upright; a phone that doesn't turn gets its game all the same. */
export async function lockToPortrait() {
  const screen = phonePlugin('screenOrientation');
  if (!screen) return;
  screen.lock('portrait');
  for (let left = LONGEST_TURN; left > 0 && !isUpright(screen.current()); left -= LOOK_EVERY) {
    await wait(LOOK_EVERY);
  }
}

function isUpright(orientation?: string | { type?: string }) {
  const name = typeof orientation === 'string' ? orientation : orientation?.type;
  return (name ?? 'portrait').includes('portrait');
}

/** A tablet has room for a game either way round. */
export function unlockLargeScreen() {
  if (isXLargeScreen()) phonePlugin('screenOrientation')?.unlock();
}

function isXLargeScreen() {
  const { width, height } = window.screen;
  return width !== height && Math.min(width, height) > 720 && Math.max(width, height) > 960;
}

/** The web view of an Android before 5 can't run the games: they get an activity with a newer one. */
export const needsOwnActivity = () =>
  Boolean(phonePlugin('xwalk')) && isAndroidPlatform() && Number.parseFloat(phonePlugin('device')?.version ?? '') < 5;

/** Resolves when the player is back, with the page's last message as JSON if it left one. */
export const playInOwnActivity = (data: LaunchConfiguration, storageData: Record<string, string>, page?: string) =>
  new Promise<string | undefined>((resolve, reject) =>
    phonePlugin('xwalk')?.goToXwalkActivity(
      { page, parameters: { data }, storageData },
      (result) => resolve(result === 'SUCESS' ? undefined : result),
      reject,
    ),
  );
