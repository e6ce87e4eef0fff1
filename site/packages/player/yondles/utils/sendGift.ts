/*
 * Pays for a gift by giving payThenShow its steps: check the money, create the voucher, confirm
 * it, or tell the failure. The draft of the gift lies with the voucher service, and these steps
 * decide when it is dropped.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import type { GiftVoucher } from 'site/externalServices/qz/models/YondleVoucherModel';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { YondleVoucherServiceManager as gifts } from 'site/externalServices/qz/services/v2/YondleVoucherServiceManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { payThenShow, tellIfUnknown } from 'site/game/common/utils/purchase/payThenShow';
import { texts } from 'site/nls/i18n';
import SentGiftConfirmationTmpl from '../templates/SentGiftConfirmationTmpl.html';

/** A gift has no request id: after an answer that got lost, the player is shown the sent ones, not the button again. */
export const sendGift = (gift: GiftVoucher) =>
  payThenShow({
    receipt: 'yondles',
    async pay() {
      const canPay = await whilePlayerStays(UserBalanceManager.canPay({ money: gift.voucherValue.value ?? 0 }));
      // Without enough money the result is undefined and no voucher is requested.
      return canPay ? gifts.createVoucher(gift) : undefined;
    },
    show() {
      gifts.clearGiftData();
      // Not awaited: the list of gifts is returned as the next page at once, and the popup's
      // answer redirects later.
      void askInPopup(SentGiftConfirmationTmpl, {}, 'centered').then((route) => NavigationUtils.redirect(route));
      return '#yondles';
    },
    tellFailure(error) {
      // When the outcome is unknown the gift may exist already, so the draft goes and cannot be
      // sent twice by accident. After other failures it stays for a new try.
      if (outcomeOf(error) === 'unknown') gifts.clearGiftData();
      return tellIfUnknown(texts.giftUnconfirmed, '#yondles')(error);
    },
  });
