import type { DomEvent, EventCallback } from 'site/core/framework';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import type { HeaderConfig } from 'site/packages/layout/header/HeaderConfig';
import ClaimPageTmpl from '../templates/ClaimPageTmpl.html';
import { MobileClaimsManager } from '../utils/MobileClaimsManager';
import { STEPS } from '../utils/steps';
import { MoreDetailsFullScreenPopupView } from './MoreDetailsFullScreenPopupView';
import './claims.css';

/** What stands around a page's own content. */
export interface Frame {
  title?: string;
  /** From 1; a page beside the wizard has none. */
  step?: number;
  backUrl: string;
  cancelLabel?: string;
  confirmLabel?: string;
}

/** Under the pages of a claim: the title with the progress, two buttons at the bottom, and the question before leaving. */
export abstract class ClaimPageView extends BaseView {
  protected abstract frame(): Frame;

  /** Markup. */
  protected abstract content(): string;

  /** What the main button does. */
  protected abstract proceed(): unknown;

  override get viewName() {
    return 'registrationView';
  }

  override get bodyClass() {
    const { step } = this.frame();
    return `page-mobileClaims page-mobileClaims-${step ? `step-${step}` : 'edit'}`;
  }

  override events(): Record<string, EventCallback> {
    return {
      'submit form': this.onSubmit,
      'click #cancel': this.cancel,
      'click [data-qz-selector=more_info]': this.openMoreDetailsPopUp,
    };
  }

  override render() {
    const { backUrl, step, ...frame } = this.frame();
    NavigationManager.setBackButtonUrl(backUrl);
    const steps = Object.keys(STEPS).length;
    return this.renderPanels(this.header()).renderTemplate(ClaimPageTmpl, {
      title: texts.CLAIM_YOUR_PRIZE,
      cancelLabel: texts.cancel,
      confirmLabel: texts.continue,
      ...frame,
      ...{ step, steps, progress: format(texts.claimSteps.progress, step, steps) },
      // A claim is in memory only, so a reload leaves its steps without it.
      lacksTicket: step && step < steps && !MobileClaimsManager.getClaimsModel().mobileClaims_ticketId,
      content: this.content(),
    });
  }

  /** Nothing in it leads away from the claim unasked. */
  protected header(): HeaderConfig {
    const cancel = (event: DomEvent) => {
      event.preventDefault();
      event.stopPropagation();
      this.onLogo();
    };
    return {
      backUrl: this.frame().backUrl,
      hideUserbar: true,
      hideShoppingCartButton: true,
      customEvents: [{ selector: '[data-qz-selector=headerLogoContainer]', eventType: 'click', handler: cancel }],
    };
  }

  protected onLogo(): unknown {
    return this.cancel();
  }

  protected cancel(): unknown {
    return this.askToExit();
  }

  /** For a popup over the next page: one that opened at once would close with this page. */
  protected leaveFor(route: string, onArrival: () => unknown) {
    const { CONTENT_SHOWN } = MessageBus.EVENTS;
    MessageBus.subscribe(CONTENT_SHOWN, undefined, function arrive() {
      MessageBus.unsubscribe(CONTENT_SHOWN, arrive);
      onArrival();
    });
    this.disableButton(this.$('button'));
    this.redirect(route);
  }

  private async askToExit() {
    const question = {
      body: texts.claimsCancelConfirmation,
      confirmButtonLabel: texts.yes,
      cancelButtonLabel: texts.no,
    };
    if (!(await this.askToConfirm(question))) return;
    MobileClaimsManager.reset();
    this.redirect('#');
  }

  private onSubmit(event: DomEvent) {
    event.preventDefault();
    return this.proceed();
  }

  private openMoreDetailsPopUp({ currentTarget }: DomEvent) {
    const details: Record<string, string> = { ...texts.claimStep1, ...texts.claimStep2 };
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: MoreDetailsFullScreenPopupView,
      data: { content: details[currentTarget.dataset.qzInfokey ?? ''] },
    });
  }
}
