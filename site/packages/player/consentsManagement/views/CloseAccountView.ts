/*
 * Offers two ways out of the account and asks for confirmation before either. Keeping the data
 * needs a plain question; deleting it leads through a popup that offers a copy first, unless a
 * request is pending. Both ways end in the private `closeAccount`, which goes to the summary once
 * the closure has gone through.
 */
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import type { DataExportRequestModel } from 'site/externalServices/qz/models/DataExportRequestsCollection';
import { texts } from 'site/nls/i18n';
import CloseAccountTmpl from '../templates/CloseAccountTmpl.html';
import { CONSENTS_HOME, closeAccount, readLatestDataRequest } from '../utils/accountRequests';
import { ConfirmCloseAccountPopupView } from './ConfirmCloseAccountPopupView';

/** Closes the account, with its data kept or deleted. */
export class CloseAccountView extends BaseView {
  declare private latestRequest: DataExportRequestModel | undefined;

  override get viewName() {
    return 'myAccount';
  }

  override events() {
    return {
      'click [data-qz-selector=requestClosure]': this.requestClosure,
      'click [data-qz-selector=requestDeletion]': this.requestDeletion,
    };
  }

  override async handlePageChange() {
    NavigationManager.setBackButtonUrl(CONSENTS_HOME);
    // A failed read doesn't block the page. The request then counts as absent, and deletion offers
    // the copy.
    this.latestRequest = await readLatestDataRequest().catch(() => undefined);
    await this.changePage();
  }

  override render() {
    return this.renderPanels({ backUrl: CONSENTS_HOME }).renderTemplate(CloseAccountTmpl);
  }

  async requestClosure() {
    const { closureAccountConfirmPopupHeader: header, closureAccountConfirmPopupBody: body } = texts.gdpr;
    if (await this.askToConfirm({ header, body, confirmButtonLabel: texts.yes })) await this.closeAccount(false);
  }

  /** Whoever has just asked for their data needn't be offered it. */
  async requestDeletion() {
    if (this.latestRequest?.get('status') === 'PENDING') {
      const { closureAccountConfirmPopupHeader: header, deleteAndCloseBody: body } = texts.gdpr;
      if (await this.askToConfirm({ header, body, confirmButtonLabel: texts.yes })) await this.closeAccount(true);
      return;
    }
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: ConfirmCloseAccountPopupView,
      createElPopupSelector: '#requestDataPopup',
      // Runs when the player continues in the popup, without a further question.
      successCallback: () => this.closeAccount(true),
    });
  }

  private async closeAccount(removeData: boolean) {
    // The inner call is the imported function, not this method. It also ends the session, so the
    // redirect must lead to a page that doesn't need 'Edit'. On failure the player stays here.
    if (!(await this.carryOut(() => closeAccount(removeData)))) return;
    MessageBus.publish(MessageBus.EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
    this.redirect(`${CONSENTS_HOME}/closeAccount/summary`);
  }
}
