import type { DomEvent, EventCallback } from 'site/core/framework';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';
import { BaseView } from 'site/core/views/BaseView';
import { placeCall, writeMail } from 'site/core/views/contactLinks';

/** A page to read, whose links lead out of the app: to the browser, to a new mail, to a call. */
export class InformationView extends BaseView {
  override get viewName() {
    return 'static';
  }

  override events(): Record<string, EventCallback> {
    return {
      'click a[target=_blank]:not([href^="mailto:"], [href^="tel:"])': this.openLink,
      'click a[href^="mailto:"]': writeMail,
      'click a[href^="tel:"]': placeCall,
    };
  }

  openLink(event: DomEvent) {
    event.preventDefault();
    openInDeviceBrowser((event.currentTarget as HTMLAnchorElement).href);
  }
}
