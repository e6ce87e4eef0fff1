import { placeCallOnce, writeMail } from 'site/core/views/contactLinks';
import { texts } from 'site/nls/i18n';
import ContactTmpl from '../templates/ContactTmpl.html';

/** Whom to ask about a claim, as markup. */
export const contactBlock = (office: string, email: string, subject: string) =>
  ContactTmpl({ ...texts.claimContact, office, email, subject });

/** For the view that shows it. */
export const contactEvents = { 'click a[href^="mailto:"]': writeMail, 'click a[href^="tel:"]': placeCallOnce };
