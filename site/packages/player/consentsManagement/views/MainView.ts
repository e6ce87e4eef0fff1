/*
 * Loads consents and the latest data request, then draws mandatory consents, the list of optional
 * ones and the state of the request. The list is one object kept for the view's life, and its
 * collection also supplies the terms and policy shown here. Changes in the list come back through
 * `onUpdateConsent`; a new data request is sent, read back and drawn again.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { formatDate } from 'site/core/utils/common/dates';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import type { DataExportRequestModel } from 'site/externalServices/qz/models/DataExportRequestsCollection';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { reauthorize } from 'site/packages/player/session/reauthorize';
import MainTmpl from '../templates/MainTmpl.html';
import { readLatestDataRequest } from '../utils/accountRequests';
import { ConsentsComponentView } from './ConsentsComponentView';
import { RequestDataPendingPopupView } from './RequestDataPendingPopupView';

/** What the player has agreed to, and the ways to a copy of their data and out of the account. */
export class MainView extends BaseView {
  declare private list: ConsentsComponentView;
  declare private latestRequest: DataExportRequestModel | undefined;

  override initialize() {
    this.list = new ConsentsComponentView({
      updateConsents: true,
      onUpdateConsent: (failure?: string) => this.onUpdateConsent(failure),
    });
  }

  override get viewName() {
    return 'myAccount';
  }

  override events() {
    return { 'click #requestData': this.requestData };
  }

  override async handlePageChange(action?: string) {
    // Not caught here, unlike the data request below: without consents the page isn't drawn.
    await this.list.getPlayerConsents();
    this.latestRequest = await readLatestDataRequest().catch(() => undefined);
    NavigationManager.setBackButtonUrl('#myAccount');
    await this.changePage();
    // Comes after the page change, so that the question opens over the finished page. It isn't
    // awaited.
    if (action === 'requestData') void this.requestData();
  }

  override render() {
    const { consents } = this.list;
    const { termsAndConditionsId, fullPrivacyPolicyId, lightPrivacyPolicyId } = MobileConfig.consents;
    const isFull = Session.hasRegistrationLevelName('full');
    const isLight = Session.hasRegistrationLevelName('light');
    const terms = consents?.get(termsAndConditionsId);
    // The full level goes first if both are present. With neither, the value is false and the
    // filter below drops it, which leaves just the terms.
    const policy = (isFull || isLight) && consents?.get(isFull ? fullPrivacyPolicyId : lightPrivacyPolicyId);
    this.renderPanels({ showNav: true }).renderTemplate(MainTmpl, {
      isFull,
      terms,
      mandatory: [terms, policy].filter(Boolean),
      hasOptional: isFull && consents?.length,
      request: this.latestRequest,
      dayOf,
    });
    // Each draw looks for the place again, as the template has just been rendered anew. If the
    // template gives no such element, the list isn't drawn.
    const place = this.$('[data-qz-selector=userConsents]')[0];
    if (place) this.addPart(this.list.setElement(place)).render();
    return this;
  }

  async requestData() {
    const request = this.latestRequest;
    // An active request is shown instead of sending a second one. If none could be read, the
    // player may ask.
    if (request?.isActive()) return showPendingRequest(request);
    // Escaped because it is put into markup; without an address the bold part stays empty.
    const address = escapeHtml(Session.getPlayerData()?.emails?.PERSONAL?.address ?? '');
    const { requestData: header, confirmDataRequest } = texts.gdpr;
    if (await this.askToConfirm({ header, body: `${confirmDataRequest} <b>${address}</b>` }))
      await this.carryOut(() => this.sendDataRequest());
  }

  private async sendDataRequest() {
    const { requestData, youWillReceiveEmailWithing30Days, yourRequestHasBeenAccepted } = texts.gdpr;
    try {
      await ConsentsServiceManager.sendUserDataRequests();
    } catch (error) {
      // Handled here, so the alert carries its own title and the success message below is skipped.
      return this.showAlert(failureText(error), requestData);
    }
    // The request has been sent by now, so a failed read doesn't turn it into a failure.
    this.latestRequest = await readLatestDataRequest().catch(() => undefined);
    // The player may have left during the wait; a page no longer in the document isn't redrawn.
    if (this.el.isConnected) this.render();
    this.showSuccess(youWillReceiveEmailWithing30Days, yourRequestHasBeenAccepted);
  }

  private onUpdateConsent(failure?: string) {
    // New tokens are fetched after a stored change. If that fails, the consent stays stored, so it
    // is logged and the player isn't alarmed.
    if (failure) this.showAlert(failure, texts.failureCallbackGenericTitle);
    else reauthorize().catch((error) => console.warn('[consents] stored, but the tokens are the old ones', error));
  }
}

const dayOf = (time: number | null) => formatDate(time, texts.dateFormats.genericDateFormat);

function showPendingRequest({ attributes: { transactionId, requestDate } }: DataExportRequestModel) {
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: RequestDataPendingPopupView,
    createElPopupSelector: '#requestDataPopup',
    createElTemplateParams: { transactionId, day: dayOf(requestDate) },
  });
}
