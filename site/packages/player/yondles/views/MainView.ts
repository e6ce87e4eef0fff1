/*
 * Lists the gifts a player has sent and received, and lets the player accept or reject one or send
 * another to the same receiver. The frame is drawn first, and the lists are read into their place
 * in it. A button names its gift by the id in its data attribute: accepting and sending again
 * fetch that gift anew, while rejecting needs the id alone.
 */
import type { DomEvent } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { inDollars } from 'site/core/utils/common/money';
import { BaseView } from 'site/core/views/BaseView';
import { readInto } from 'site/core/views/readInto';
import type { YondleVoucherModel } from 'site/externalServices/qz/models/YondleVoucherModel';
import { YondleVoucherServiceManager as gifts } from 'site/externalServices/qz/services/v2/YondleVoucherServiceManager';
import { tellIfExcluded } from 'site/game/common/utils/purchase/buyer';
import { texts } from 'site/nls/i18n';
import GiftListsTmpl from '../templates/GiftListsTmpl.html';
import MainTmpl from '../templates/MainTmpl.html';
import { acceptGift } from '../utils/receiveGift';
import { addressOf, keepReceiver, receiverOf } from '../utils/receiver';

/** How each state reads to the receiver, as a badge and a line, and to the sender. */
const statesInWords = () => ({
  ACTIVE: { badge: texts.pending, line: texts.yondleReceived, sent: texts.sent },
  NOT_PAID: { badge: texts.pending, line: texts.yondleReceived, sent: texts.sent, isOpen: true },
  CONFIRMED: { badge: texts.confirmed, line: texts.yondleConfirmed, sent: texts.confirmed, isOpen: true },
  VALIDATED: { badge: texts.accepted, line: texts.yondleReceived, sent: texts.accepted },
  DELETED: { badge: texts.rejected, line: texts.yondleRejected, sent: texts.rejected },
  CANCELLED: { badge: texts.cancelled, line: texts.yondleCancelled, sent: texts.cancelled },
  EXPIRED: { badge: texts.expired, line: texts.yondleExpired, sent: texts.expired },
});

/** The gifts that the player has received and sent. */
export class MainView extends BaseView {
  override get className() {
    return 'stack';
  }

  override get viewName() {
    return 'yondles';
  }

  override events() {
    return {
      'click [data-qz-selector=acceptGift]': this.acceptGift,
      'click [data-qz-selector=rejectGift]': this.rejectGift,
      'click [data-qz-selector=sendAnotherGift]': this.sendAnotherGift,
    };
  }

  override render() {
    // Each drawing of the list drops the draft, so a new gift does not start with an earlier
    // receiver. Anything that fills the draft from here has to do so just before leaving, as
    // sendAnotherGift does.
    gifts.clearGiftData();
    this.renderPanels({ showNav: true }).renderTemplate(MainTmpl);
    const place = this.$('[data-qz-selector=gifts]');
    // Not awaited, since render has to return the view at once; the lists follow when the answer
    // is there.
    void readInto(place, gifts.getSentAndRecivedVouchers, ({ sent, received }) =>
      place.html(GiftListsTmpl({ texts, formatDate, sent: sent.map(toTile), received: received.map(toTile) })),
    );
    return this;
  }

  private acceptGift(event: DomEvent) {
    // The void lets carryOut end once the gift is read. The questions and the acceptance then run
    // on their own, and acceptGift reports a failed acceptance itself.
    return this.carryOut(async () => void acceptGift(await this.readGift(event)));
  }

  private rejectGift({ currentTarget }: DomEvent) {
    return this.carryOut(async () => {
      try {
        await this.whileShown(gifts.rejectVoucher(currentTarget.dataset.qzId ?? ''));
      } finally {
        // Also after a failure: the list tells what has become of a gift whose answer got lost.
        this.render();
      }
    });
  }

  private async sendAnotherGift(event: DomEvent) {
    if (tellIfExcluded()) return;
    await this.carryOut(async () => {
      // receiverOf decodes the name and takes the country's code off the number; keepReceiver puts
      // both back on. Passing the raw values would encode the name twice and double the code.
      // Amount and message are not carried over.
      keepReceiver(receiverOf((await this.readGift(event)).attributes));
      this.redirect('#yondles/send/2');
    });
  }

  private async readGift({ currentTarget }: DomEvent) {
    return (await this.whileShown(gifts.getVoucher(currentTarget.dataset.qzId ?? ''))).model;
  }
}

/**
 * A gift with no state, or with one the table lacks, gets an empty object for its words, so the
 * template can still read their fields.
 */
const toTile = ({ attributes: gift }: YondleVoucherModel) => ({
  ...gift,
  words: (gift.state && statesInWords()[gift.state]) ?? {},
  amount: inDollars(gift.voucherValue.value),
  address: addressOf(gift),
});
