/*
 * Shows urgent messages from the content service as bars on the home page. Rendering returns at
 * once and the reading goes on behind it, so the widget stays empty until a body has arrived and
 * been split into messages. A failed read counts as an empty body.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { BaseWidget } from '../BaseWidget';
import EmergencyMessageTmpl from './EmergencyMessageTmpl.html';

/** What every player has to know now. On most days there is nothing, so nothing shows that it is asked for. */
class EmergencyMessageWidget extends BaseWidget {
  override getWrapperClass() {
    return 'emergency-message-widget';
  }

  override events() {
    return { 'click [data-qz-selector=closeMessage]': this.closeMessage };
  }

  override showLoading() {}

  override render() {
    void this.showMessages();
    return this;
  }

  /** Until the page is drawn again. */
  closeMessage({ currentTarget }: DomEvent) {
    // Takes away the element around the button, which leaves other bars in place.
    currentTarget.parentElement?.remove();
  }

  private async showMessages() {
    const body = await readBody();
    // Nothing to show ends it here, before the parser's module is loaded.
    if (!body) return;
    const { messagesIn } = await import('./messagesIn');
    this.renderTemplate(EmergencyMessageTmpl, { messages: messagesIn(body) });
  }
}

async function readBody(): Promise<string> {
  try {
    const { emergencyMessageContent } = MobileConfig.cms.endPoints;
    const content = await ExternalContentManagerFactory.getContent(emergencyMessageContent, true, { quiet: true });
    return content.first()?.get('body') ?? '';
  } catch (error) {
    console.warn('[emergencyMessageWidget] no message was read', error);
    return '';
  }
}

export const emergencyMessageWidget = new EmergencyMessageWidget();
