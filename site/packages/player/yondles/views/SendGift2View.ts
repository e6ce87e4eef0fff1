/*
 * Asks for the amount and a personal message, shows the whole gift for confirmation and then sends
 * it. Each change of the form goes into the draft, from which a new drawing restores it. Without
 * an email address or a number in the draft there is nobody to send to, and the player is led back
 * to the first step.
 */
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { sendWhenValid, valuesIn } from 'site/core/utils/forms/sendWhenValid';
import { Session } from 'site/core/utils/session/Session';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import { YondleVoucherServiceManager as gifts } from 'site/externalServices/qz/services/v2/YondleVoucherServiceManager';
import { texts } from 'site/nls/i18n';
import { decode } from 'site/packages/player/deepLinks/readLink';
import SendGift2Tmpl from '../templates/SendGift2Tmpl.html';
import SentGiftReviewPopupTmpl from '../templates/SentGiftReviewPopupTmpl.html';
import { addressOf, receiverOf } from '../utils/receiver';
import { sendGift } from '../utils/sendGift';
import { SendGiftStepView } from './SendGiftStepView';

/** In cents. */
const AMOUNTS = [1000, 1500, 2000, 5000];

/** How much, and with which words. */
export class SendGift2View extends SendGiftStepView {
  override events() {
    return { ...super.events(), 'change form': this.keep };
  }

  override async handlePageChange() {
    const { receiverEmail, receiverNumber } = receiverOf(this.gift);
    if (receiverEmail || receiverNumber) await this.changePage();
    else NavigationUtils.replace('#yondles/send');
  }

  override render() {
    const { voucherValue, giftReceiver } = this.gift;
    this.drawStep('#yondles/send', SendGift2Tmpl, {
      amounts: AMOUNTS.map((value) => ({ value, text: inDollars(value, 0), isChosen: value === voucherValue.value })),
      message: decode(giftReceiver.message ?? ''),
    });
    const messages = { personalMessage: texts.giftMessageLength };
    // The limit of 150 applies to the message as typed, not to its longer encoded form.
    sendWhenValid(this.$('form'), { rules: { personalMessage: { maxlength: 150 } }, messages }, () => this.review());
    return this;
  }

  private keep() {
    const { amount } = valuesIn<'amount'>(this.$('form'));
    // The draft holds the message encoded, so 'a b' is kept as 'a%20b'; render decodes it again
    // before it fills the field.
    gifts.setGiftData({ amount, personalMessage: encodeURIComponent(this.message) });
  }

  private get message() {
    return String(this.$('#personalMessage').val());
  }

  private async review() {
    // Stored once more, so that the gift under review matches the form as it stands now.
    this.keep();
    // This copy is both shown and sent, so replacing a field of the draft while the popup is open
    // does not change it. It is shallow: nested objects are still shared.
    const gift = { ...this.gift };
    const { receiverName, receiverEmail } = receiverOf(gift);
    // Refused before the popup opens; the draft stays, and the player can go back and choose
    // somebody else.
    if (receiverEmail === Session.playerData?.emails?.PERSONAL?.address)
      return this.showAlert(texts.cannotSentGiftToYourself);
    const answer = await askInPopup(SentGiftReviewPopupTmpl, {
      receiverName,
      address: addressOf(gift),
      amount: inDollars(gift.voucherValue.value),
      message: this.message,
    });
    // Closing the popup without an answer sends nothing and leaves the draft as it is.
    if (answer) await sendGift(gift);
  }
}
