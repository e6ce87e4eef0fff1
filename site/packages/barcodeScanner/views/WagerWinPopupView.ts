/*
 * Shows the result of a ticket check and leads on from it: to the claiming instructions, a claim's
 * status, a mobile claim, the second chance or another scan. The actions read one shared `ticket`
 * in `templateParams`, so a claim id found after a sign-in also serves the status route. Where an
 * account is needed, the action goes on at once or hands its continuation to the login popup.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { EventCallback, Fields } from 'site/core/framework';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import type { PopupClass } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import type { Cause } from 'site/core/views/BasePopupView';
import { whileOnPage } from 'site/core/views/pageVisit';
import { MobileClaimsManager } from 'site/packages/mobileClaims/utils/MobileClaimsManager';
import { STEPS } from 'site/packages/mobileClaims/utils/steps';
import { confirmAge } from 'site/packages/secondChance/utils/age';
import { scanAndSubmit, submitTickets } from 'site/packages/secondChance/utils/submitTickets';
import WagerWinPopupTmpl from '../templates/WagerWinPopupTmpl.html';
import { type CheckedTicket, findClaim } from '../utils/checkTicket';
import { TicketCheckPopupView } from './TicketCheckPopupView';
import './ticketResult.css';

/**
 * Keyed by the verdict's `kind`, so a new kind needs an icon here too.
 */
const ICONS = { won: 'trophy', lost: 'ticket', waiting: 'clock', settled: 'check-circle', unknown: 'question' };

/** What a ticket has won, and what can be done with it next. */
export class WagerWinPopupView extends TicketCheckPopupView {
  declare templateParams: { ticket: CheckedTicket } & Fields;

  override get popupType() {
    return 'centered';
  }

  protected override get resultPopup(): PopupClass {
    return WagerWinPopupView;
  }

  override getTemplate() {
    return (data: Fields) => WagerWinPopupTmpl({ ...data, icons: ICONS });
  }

  override events(): Record<string, EventCallback> {
    // The parent's entry keeps the scan button working, so another ticket can be checked from the
    // result.
    return {
      ...super.events(),
      'click [data-qz-selector=howToClaim]': () => this.leaveWithWayHome('#player/claimPrize'),
      'click [data-qz-selector=claimStatus]': this.showClaimStatus,
      'click [data-qz-selector=mobileClaim]': this.mobileClaim,
      'click [data-qz-selector=secondChance]': () => this.carryOut(() => this.enterSecondChance()),
    };
  }

  override afterOpen() {
    const { claimsFailure } = this.templateParams.ticket;
    // A ticket can carry a verdict and this failure together, so it's shown only once the result
    // is open.
    if (claimsFailure) this.showFailure(claimsFailure);
  }

  override closePopup(event?: Cause) {
    SiteAnalyticsManager.execute('ticket-scanner_successConfirmPopup');
    return super.closePopup(event);
  }

  /**
   * With an account the claim starts at once. Without one, existing claims are looked up after the
   * sign-in, so that a ticket already claimed leads to its status and not to a second claim.
   */
  private mobileClaim() {
    const { code, type } = this.templateParams.ticket;
    const claim = () => {
      MobileClaimsManager.begin(code, type ?? null);
      this.leaveFor(STEPS.details);
    };
    if (Session.hasAccount()) return claim();
    askForAccount(async () => {
      // Written back to the ticket because `showClaimStatus` reads the id from there.
      this.templateParams.ticket.claimId = (await whileOnPage(findClaim(code, type))).claimId;
      if (this.templateParams.ticket.claimId === undefined) claim();
      else this.showClaimStatus();
    });
  }

  private showClaimStatus() {
    // Encoded so that a slash in the id can't add a segment to the route.
    this.leaveWithWayHome(`#myClaims/${encodeURIComponent(this.templateParams.ticket.claimId ?? '')}`);
  }

  private async enterSecondChance() {
    const { code } = this.templateParams.ticket;
    // A refusal ends it here, before a sign-in is asked for or a ticket submitted.
    if (!(await confirmAge())) return;
    const submit = () => submitTickets([code], { onSubmitAnotherTicket: scanAndSubmit });
    // Not awaited, so `carryOut` is done as soon as the submission has begun.
    if (Session.hasAccount()) void submit();
    else askForAccount(submit);
  }

  private leaveWithWayHome(route: string) {
    NavigationManager.leaveBackButtonUrl('#');
    this.leaveFor(route);
  }
}

/** `goOn` runs after a sign-in, or after the welcome to a new account. */
function askForAccount(goOn: () => unknown) {
  MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, {
    loginSuccessfulUrl: undefined,
    createElTemplateParams: { displayPopupWhenLoginComplete: goOn },
  });
}
