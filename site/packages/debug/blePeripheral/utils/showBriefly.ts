import { pause } from 'site/core/utils/bluetooth/waiting';
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';

/** Covers the page with a caption, which is markup. */
export function showBriefly(caption: string, time = 2000) {
  loader('show', caption);
  return whileWaiting(pause(time));
}
