import type { DomEvent, EventCallback } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import { placeCall, writeMail } from 'site/core/views/contactLinks';
import { openLink } from 'site/core/views/openLink';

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
    openLink(event);
  }
}
