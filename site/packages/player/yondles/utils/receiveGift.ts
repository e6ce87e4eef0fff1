import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import { pageMessages } from 'site/core/views/pageMessages';
import { pageVisit } from 'site/core/views/pageVisit';
import { STATES, type YondleVoucherModel } from 'site/externalServices/qz/models/YondleVoucherModel';
import { outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';
import { YondleVoucherServiceManager as gifts } from 'site/externalServices/qz/services/v2/YondleVoucherServiceManager';
import { tellIfExcluded } from 'site/game/common/utils/purchase/buyer';
import { reloadAccount } from 'site/game/common/utils/purchase/payThenShow';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { signInForInvitation } from 'site/packages/player/groupPlay/GroupPlayInviteManager';
import ReceivedGiftNotificationPopupTmpl from '../templates/ReceivedGiftNotificationPopupTmpl.html';
import ThankYouPopupTmpl from '../templates/ThankYouPopupTmpl.html';

/** The gifts' page is for full accounts; anybody else would be turned away there. */
const afterGift = () => (Session.hasRegistrationLevelName('full') ? '#yondles' : undefined);

/** For a code that came with a link. */
export const receiveByLink = (code: string): Promise<void> =>
  receiveGift(code)
    .then((show) => show())
    .catch((error) => GlobalMessageNotifier.showFailure(error, afterGift()));

/** Gives what shows the gift. It is the player's from then on; a visitor may only look at it. */
export async function receiveGift(code: string): Promise<() => void> {
  const isAuthenticated = Session.isAuthenticated();
  const { model: gift } = await (isAuthenticated ? takeCharge(code) : gifts.getVoucher(code));
  return () => void offer(gift, code, isAuthenticated);
}

/** Whoever has only looked at the gift before may still answer it. Whose it is, the platform says then. */
async function takeCharge(code: string) {
  try {
    return await gifts.assignVoucher(code);
  } catch (error) {
    if (!(error instanceof ServiceError) || error.code !== 'VOUCHER_WRONG_STATE') throw error;
    const reply = await gifts.getVoucher(code);
    const { state } = reply.model.attributes;
    if (state !== STATES.CONFIRMED && state !== STATES.ACTIVE) throw error;
    return reply;
  }
}

async function offer(gift: YondleVoucherModel, code: string, isAuthenticated: boolean) {
  const { gift: sender, voucherValue, giftReceiver } = gift.attributes;
  const answer = await askInPopup(ReceivedGiftNotificationPopupTmpl, {
    format,
    isAuthenticated,
    sender: sender.creator,
    amount: inDollars(voucherValue.value),
    message: giftReceiver.message,
  });
  if (answer === 'login') return signInForInvitation(() => receiveByLink(code));
  if (!answer || tellIfExcluded()) return;
  await (answer === 'accept' ? acceptGift(gift) : rejectGift(code));
}

/** With thanks or without; a player who closes the question accepts nothing. */
export async function acceptGift(gift: YondleVoucherModel) {
  const sender = gift.get('gift').creator;
  const answer = await askInPopup(ThankYouPopupTmpl, { sender, thanks: gifts.thanksFor(gift, format) });
  if (!answer) return;
  const isThere = pageVisit.presence();
  try {
    await gifts.acceptVoucher(gift, answer === 'thank');
    const page = afterGift();
    if (!page) pageMessages(isThere).showSuccess(texts.giftAdded, texts.successCallbackGenericTitle);
    else if (isThere()) NavigationUtils.redirect(page);
  } catch (error) {
    // The list tells what has become of it: an answer got lost, or it was accepted on another phone.
    pageMessages(isThere).showFailure(error, outcomeOf(error) === 'unsent' ? undefined : afterGift());
  }
  // Also after a failure, which may be an answer that got lost.
  await reloadAccount();
}

/** Needs no sign-in. */
export async function rejectGift(code: string) {
  const messages = pageMessages();
  try {
    await gifts.rejectVoucher(code);
    messages.showSuccess(texts.giftRejected, texts.successCallbackGenericTitle, afterGift());
  } catch (error) {
    messages.showFailure(error, afterGift());
  }
}
