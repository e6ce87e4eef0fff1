import { MobileConfig } from 'site/config/MobileConfig';
import { wait } from 'site/core/utils/common/wait';
import { loader } from './Loader';

/** After a save: once the waiting has gone, a tick with the caption covers the page for a moment. */
export async function showSaved(caption: string) {
  await wait(MobileConfig.delayForDisplayingSuccessMessage);
  loader('success', caption);
  await wait(MobileConfig.delayForHidingLoader);
  loader('hide');
}
