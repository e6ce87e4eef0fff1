/*
 * Ends the wizard after a claim is sent: takes the claim's id from the submission response, resets
 * the claim and shows the id with a way to get in contact. From here the buttons lead to the
 * player's claims or to scanning another ticket.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { EventCallback } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { Id } from 'site/externalServices/qz/models/Id';
import { texts } from 'site/nls/i18n';
import InProgressTmpl from '../templates/MobileClaimsSubmissionStepSixTmpl.html';
import { contactBlock, contactEvents } from '../utils/contactBlock';
import { MobileClaimsManager } from '../utils/MobileClaimsManager';
import { ClaimPageView } from './ClaimPageView';

/** Says that the claim is being verified. Coming here ends it. */
export class MobileClaimsSubmissionStepSixView extends ClaimPageView {
  declare private claimId: Id | undefined;

  override events(): Record<string, EventCallback> {
    return { ...super.events(), ...contactEvents };
  }

  override async handlePageChange(id = '') {
    // Read before the reset, which may take the response with it. If no response is found,
    // `claimId` is undefined and the page is still shown.
    this.claimId = MobileClaimsManager.getClaimSubmissionResponse(id)?.id;
    MobileClaimsManager.reset();
    await this.changePage();
  }

  protected frame() {
    return { step: 6, backUrl: '#', cancelLabel: texts.SCAN_ANOTHER_TICKET, confirmLabel: texts.DONE };
  }

  protected content() {
    const { validations, inquiry: subject } = texts.claimContact;
    const email = MobileConfig.validationsEmail;
    const contact = contactBlock(validations, email, subject);
    return this.compileTemplate(InProgressTmpl, { claimId: this.claimId, email, subject, contact });
  }

  protected proceed() {
    this.redirect('#myClaims');
  }

  /**
   * The base would send the logo through `cancel`, which here opens the barcode popup as well.
   */
  protected override onLogo() {
    this.redirect('#');
  }

  /** "Scan Another Ticket", over the home page. */
  protected override cancel() {
    // No question comes first, as the claim was already reset on arrival.
    this.leaveFor('#', () => MessageBus.publish(MessageBus.EVENTS.OPEN_BARCODE_POPUP));
  }
}
