import type { DomEvent, EventCallback } from 'site/core/framework';
import { isIOSPlatform, openInDeviceBrowser } from 'site/core/utils/common/platform';
import { URLUtils } from 'site/core/utils/common/URLUtils';
import { hasSimCard } from 'site/core/utils/plugins/simCard';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';

const MAIL_ADDRESS = /^[^\s@?]+@[^\s@?]+$/;
const PHONE_NUMBER = /^\+?[\s().-]*(?:\d[\s().-]*){3,}$/;

/** A page to read, whose links lead out of the app: to the browser, to a new mail, to a call. */
export class InformationView extends BaseView {
  override get viewName() {
    return 'static';
  }

  override events(): Record<string, EventCallback> {
    return {
      'click a[target=_blank]:not([href^="mailto:"], [href^="tel:"])': this.openLink,
      'click a[href^="mailto:"]': this.writeMail,
      'click a[href^="tel:"]': this.call,
    };
  }

  openLink(event: DomEvent) {
    event.preventDefault();
    openInDeviceBrowser(linkOf(event).href);
  }

  writeMail(event: DomEvent) {
    event.preventDefault();
    URLUtils.handleEmailLink({ url: addressOf(linkOf(event), MAIL_ADDRESS) });
  }

  /** Other systems dial a link by themselves. */
  async call(event: DomEvent) {
    if (!isIOSPlatform()) return;
    event.preventDefault();
    const url = addressOf(linkOf(event), PHONE_NUMBER);
    if (await hasSimCard()) URLUtils.handlePhoneLink({ url });
    else this.showAlert(texts.noIOSSimCard, texts.failureCallbackGenericTitle);
  }
}

const linkOf = (event: DomEvent) => event.currentTarget as HTMLAnchorElement;

/** What the player reads is what is reached, unless the link says something like "write to us". */
function addressOf(link: HTMLAnchorElement, usable: RegExp) {
  const text = link.textContent.trim();
  return usable.test(text) ? link.protocol + text : link.href;
}
