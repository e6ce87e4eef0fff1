import type { DomEvent } from 'site/core/framework';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';

/** For a tap on a link that would take the web view out of the app. */
export function openLink(event: DomEvent) {
  event.preventDefault();
  openInDeviceBrowser((event.currentTarget as HTMLAnchorElement).href);
}
