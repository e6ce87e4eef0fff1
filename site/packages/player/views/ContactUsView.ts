import type { DomEvent, EventCallback } from 'site/core/framework';
import { dclickTimeout } from 'site/core/utils/common/guards';
import ContactUsTmpl from '../templates/ContactUsTmpl.html';
import { InformationView } from './InformationView';
import './pages.css';

/** A phone takes its time to offer the call, and people tap again meanwhile. */
const callOnce = dclickTimeout(function (this: ContactUsView, event: DomEvent) {
  void this.call(event);
});

export class ContactUsView extends InformationView {
  override events(): Record<string, EventCallback> {
    return { ...super.events(), 'click a[href^="tel:"]': callOnce };
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(ContactUsTmpl);
  }
}
