/*
 * Gives the steps of sending a gift their common frame: the panels with title, way back and
 * cancel, and the explanations behind info buttons. The gift is read from its service at each
 * access, so one step sees what the other has written. A subclass with its own events has to
 * spread super.events() into them, or the explanations stop working.
 */
import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import type { Template } from 'site/core/views/CommonBaseView';
import { YondleVoucherServiceManager } from 'site/externalServices/qz/services/v2/YondleVoucherServiceManager';
import { texts } from 'site/nls/i18n';

/** Under both steps of sending; the gift that they write lies with its service. */
export class SendGiftStepView extends BaseView {
  override get viewName() {
    return 'sendyondleView';
  }

  override events(): Record<string, EventCallback> {
    return { 'click [data-info]': this.explain };
  }

  protected get gift() {
    return YondleVoucherServiceManager.getGiftData().attributes;
  }

  protected drawStep(backUrl: string, template: Template, data: Fields) {
    const headerFlowCancel = () => this.redirect('#yondles');
    this.renderPanels({
      title: texts.sendYondle,
      backUrl,
      headerFlowCancel,
      hideUserbar: true,
      showShoppingCart: false,
    });
    return this.renderTemplate(template, data);
  }

  private explain({ currentTarget: { dataset } }: DomEvent) {
    // Text and title both come from the data attributes of the tapped element, so a template can
    // add an explanation without new code here.
    this.showInfo(dataset.info ?? '', dataset.title);
  }
}
