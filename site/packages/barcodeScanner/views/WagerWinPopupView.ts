import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { EventCallback, Fields } from 'site/core/framework';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import type { PopupClass } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import type { Cause } from 'site/core/views/BasePopupView';
import { MobileClaimsManager } from 'site/packages/mobileClaims/utils/MobileClaimsManager';
import { STEPS } from 'site/packages/mobileClaims/utils/steps';
import { confirmAge } from 'site/packages/secondChance/utils/age';
import { scanAndSubmit, submitTickets } from 'site/packages/secondChance/utils/submitTickets';
import WagerWinPopupTmpl from '../templates/WagerWinPopupTmpl.html';
import type { CheckedTicket } from '../utils/checkTicket';
import { TicketCheckPopupView } from './TicketCheckPopupView';
import './ticketResult.css';

const { EVENTS } = MessageBus;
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
    if (claimsFailure) this.showFailure(claimsFailure);
  }

  override closePopup(event?: Cause) {
    SiteAnalyticsManager.execute('ticket-scanner_successConfirmPopup');
    return super.closePopup(event);
  }

  private mobileClaim() {
    const { code, type } = this.templateParams.ticket;
    MobileClaimsManager.begin(code, type ?? null);
    if (Session.isAuthenticated()) this.leaveFor(STEPS.details);
    else MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl: STEPS.details });
  }

  private showClaimStatus() {
    this.leaveWithWayHome(`#myClaims/${encodeURIComponent(this.templateParams.ticket.claimId ?? '')}`);
  }

  private async enterSecondChance() {
    const { code } = this.templateParams.ticket;
    if (!(await confirmAge())) return;
    const submit = () => submitTickets([code], { onSubmitAnotherTicket: scanAndSubmit });
    if (Session.isAuthenticated()) return submit();
    MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, {
      loginSuccessfulUrl: undefined,
      createElTemplateParams: { displayPopupWhenLoginComplete: submit },
    });
  }

  private leaveWithWayHome(route: string) {
    NavigationManager.leaveBackButtonUrl('#');
    this.leaveFor(route);
  }
}
