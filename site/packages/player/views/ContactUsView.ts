/*
 * Shows the contact page, with the link handlers of `InformationView` except for phone calls.
 */
import type { EventCallback } from 'site/core/framework';
import { placeCallOnce } from 'site/core/views/contactLinks';
import ContactUsTmpl from '../templates/ContactUsTmpl.html';
import { InformationView } from './InformationView';
import './pages.css';

export class ContactUsView extends InformationView {
  override events(): Record<string, EventCallback> {
    // The selector is the same as in the parent, so this handler replaces `placeCall` instead of
    // running beside it.
    return { ...super.events(), 'click a[href^="tel:"]': placeCallOnce };
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(ContactUsTmpl);
  }
}
