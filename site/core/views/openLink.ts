import type { DomEvent } from 'site/core/framework';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';

/** For a tap on a link that does more than lead out of the app. */
export function openLink(event: DomEvent) {
  event.preventDefault();
  openInDeviceBrowser((event.currentTarget as HTMLAnchorElement).href);
}

/** Texts come from many hands: a web page that took the app's place would take along all that was typed. */
export function keepWebPagesOutside() {
  document.addEventListener('click', (event) => {
    const link = (event.target as Element).closest<HTMLAnchorElement | HTMLAreaElement>('a[href], area[href]');
    if (event.defaultPrevented || !link || !leadsAway(link)) return;
    event.preventDefault();
    openInDeviceBrowser(link.href);
  });
}

const pageOf = (address: string) => address.replace(/#.*/s, '');

const leadsAway = ({ protocol, href }: HTMLAnchorElement | HTMLAreaElement) =>
  /^(https?|file):$/.test(protocol) && pageOf(href) !== pageOf(location.href);
