import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseCarouselPopupView } from 'site/core/views/BaseCarouselPopupView';
import type { Cause } from 'site/core/views/BasePopupView';
import SaveMyTicketPopupTmpl from '../templates/SaveMyTicketPopupTmpl.html';
import { DAY_PATTERN } from '../utils/days';
import { gameOfTicket } from '../utils/ScanStoreNotifyManager';
import { type ScannedTicket, saveScanned, scanned } from '../utils/scannedTickets';
import { boardsOf, factsOf } from '../utils/ticketFace';

/** Shows what was scanned and isn't saved yet, perhaps with the reason. `onScanAnother` opens the scanner again. */
export const openReview = (onScanAnother: () => unknown, failure?: unknown) =>
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: SaveMyTicketPopupView,
    createElPopupSelector: '#saveMyTicketPopup',
    createElTemplateParams: { entries: scanned.list, failure },
    onScanAnother,
  });

/** The scanned tickets, one at a time, before they are saved. */
class SaveMyTicketPopupView extends BaseCarouselPopupView {
  declare templateParams: { entries: ScannedTicket[] } & Fields;

  override get popupType() {
    return 'standard game-popup';
  }

  override get carouselOptions() {
    return { arrows: this.templateParams.entries.length > 1, dots: false };
  }

  override events(): Record<string, EventCallback> {
    return {
      'change [name=ticketSide]': this.changeTab,
      'click [data-qz-selector=scanTicket]': () => this.options.onScanAnother(),
      'click [data-qz-selector=saveAndExit]': this.saveAndExit,
    };
  }

  override getTemplate() {
    const slides = this.templateParams.entries.map(({ ticket, drawTime }) => ({
      classname: ticket.get('gameClassName'),
      name: gameOfTicket(ticket)?.displayName ?? ticket.get('wager').gameName,
      drawDay: drawTime && formatDate(drawTime, DAY_PATTERN),
      boards: boardsOf(ticket),
      facts: factsOf(ticket, ticket.get('serialNumber')),
    }));
    return (data?: Fields) => SaveMyTicketPopupTmpl({ ...data, slides });
  }

  override afterOpen() {
    const { failure } = this.templateParams;
    if (failure) this.showFailure(failure);
  }

  /** Only who closes the review gives up what was scanned: anything else that takes its place loses nothing. */
  override closePopup(event?: Cause) {
    scanned.list = [];
    return super.closePopup(event);
  }

  /** All slides turn over together. */
  private changeTab({ currentTarget }: DomEvent) {
    const { value } = currentTarget as HTMLInputElement;
    for (const side of this.$('[data-side]').get()) side.hidden = side.dataset.side !== value;
  }

  /** What is saved goes to the list. What isn't comes up again over it, without the others. */
  private async saveAndExit() {
    const { entries } = this.templateParams;
    let failure: unknown;
    const save = () =>
      saveScanned(entries).catch((error) => {
        failure = error;
        throw error;
      });
    await this.whileShown(this.carryOut(save));
    const left = entries.filter((entry) => scanned.list.includes(entry));
    if (left.length === entries.length) return;
    this.leaveFor('#myTickets');
    if (left.length) openReview(this.options.onScanAnother, failure);
    else if (failure) GlobalMessageNotifier.showFailure(failure);
  }
}
