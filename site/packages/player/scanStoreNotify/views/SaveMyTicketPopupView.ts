import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseCarouselPopupView } from 'site/core/views/BaseCarouselPopupView';
import SaveMyTicketPopupTmpl from '../templates/SaveMyTicketPopupTmpl.html';
import { DAY_PATTERN } from '../utils/days';
import { gameOfTicket } from '../utils/ScanStoreNotifyManager';
import { type ScannedTicket, saveScanned, scanned } from '../utils/scannedTickets';
import { boardsOf, factsOf } from '../utils/ticketFace';

/** Shows what was scanned and isn't saved yet. `onScanAnother` opens the scanner again. */
export const openReview = (onScanAnother: () => unknown) =>
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: SaveMyTicketPopupView,
    createElPopupSelector: '#saveMyTicketPopup',
    createElTemplateParams: { entries: scanned.list },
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

  /** All slides turn over together. */
  private changeTab({ currentTarget }: DomEvent) {
    const { value } = currentTarget as HTMLInputElement;
    for (const side of this.$('[data-side]').get()) side.hidden = side.dataset.side !== value;
  }

  private async saveAndExit() {
    const isSaved = await this.whileShown(this.carryOut(() => saveScanned(this.templateParams.entries)));
    if (isSaved) this.leaveFor('#myTickets');
  }
}
