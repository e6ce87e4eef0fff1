/*
 * Draws the club's questions and answers as a page to read, with the sections taken from
 * `faqSections()` at each render. To the inherited link handlers it adds one that opens the popup
 * for a forgotten password.
 */
import type { DomEvent, EventCallback } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { InformationView } from 'site/packages/player/views/InformationView';
import TolvernClubFAQHomeTmpl from '../templates/TolvernClubFAQHomeTmpl.html';
import { faqSections } from '../utils/faq';
import './club.css';

export class TolvernClubFAQHomeView extends InformationView {
  override get viewName() {
    return 'tolvernclub-faqs';
  }

  override events(): Record<string, EventCallback> {
    // The spread keeps the inherited handlers; without it, mail, phone and outside links would
    // lose theirs.
    return { ...super.events(), 'click [data-qz-selector=showForgotPassword]': this.showForgotPassword };
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(TolvernClubFAQHomeTmpl, { sections: faqSections() });
  }

  private showForgotPassword(event: DomEvent) {
    event.preventDefault();
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      // A function, so the popup's module is imported only when this is called.
      popupClass: () => import('site/packages/player/forgotPassword/views/ForgotPasswordPopupView'),
      createElPopupSelector: '#forgotPasswordPopup',
    });
  }
}
