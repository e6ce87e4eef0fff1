import { MobileConfig } from 'site/config/MobileConfig';
import { loader } from './Loader';

const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** After a save: once the waiting has gone, a tick with the caption covers the page for a moment. */
export async function showSaved(caption: string) {
  await wait(MobileConfig.delayForDisplayingSuccessMessage);
  loader('success', caption);
  await wait(MobileConfig.delayForHidingLoader);
  loader('hide');
}
