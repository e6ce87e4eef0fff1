/*
 * Turns the failure of a wager's purchase into what the player reads. `tellWagerFailure` goes from
 * the certain to the uncertain: special refusals first, then outcomes that are known, and last
 * those where the wager may have been placed after all. Only there, and only for a status of 500,
 * is a retry offered; a mock fault that was armed is switched off at the same time.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { playerPresence } from 'site/core/utils/session/whilePlayerStays';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { numbersOf } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { isCertain, outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { escapeHtml, format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { messages } from 'site/nls/messages/table';
import { reasonOf, tellPurchaseFailure } from './payThenShow';

/**
 * The order counts: when both are armed, the wager's is the first to be disarmed.
 */
const MOCK_FAULTS = ['internalServerErrorOnWagerSubmission', 'internalServerErrorOnSubscriptionSubmission'];

const PLACE_WAGER = 'ERROR.OVK.DrawGames.Wagers.placeWager';

/** Tells what became of a wager that was to be bought: it was refused, or nobody knows. */
export async function tellWagerFailure(error: unknown, sent: WagerModel, retry: () => Promise<void>) {
  const reason = reasonOf(error);
  // These have nothing to do with this wager's numbers or limits, so the general telling for
  // purchases takes over.
  if (!(error instanceof ServiceError) || reason.includes('GEO_COMPLIANCE')) return tellPurchaseFailure(error);
  // A subscription has few words of its own for a refusal, and "please try again" would mislead.
  const ownText = messages[`${PLACE_WAGER}.${error.code}`] ?? messages[`ERROR.OVK.${error.code}`];
  const message = (error.model instanceof SubscriptionModel && ownText) || error.message;
  if (reason.includes('POINTS_LIMIT_EXCEEDED'))
    return tell(messages[`${PLACE_WAGER}.POINTS_LIMIT_EXCEEDED`] ?? error.message);
  if (reason.includes('LIABILITYLIMIT')) {
    // Names the first row only, for example "5 - 12 - 23 - 34 - 45", which `format` puts into the
    // message.
    const numbers = numbersOf(sent.get('rows')[0]?.primary).join(' - ');
    return tell(`${escapeHtml(gameOf(sent).displayName)} ${format(message, numbers)}`);
  }
  if (isCertain(error)) return tell(message);
  const { status } = error.reply;
  const wasAnswer = error.model === sent || error.model instanceof SubscriptionModel;
  // A refusal of this very wager or subscription with a code that has no text here. It is treated
  // like an unknown outcome: a 400 with such a code skips the plain alert and ends at the advice
  // to check the history.
  const isUnexplained = wasAnswer && status >= 400 && !ownText;
  if (outcomeOf(error) !== 'unknown' && !isUnexplained) return tell(message);
  // Any other status gets no offer to retry, just the text that the wager can't be confirmed.
  if (status !== 500) return tell(texts.cannotConfirmWagerError);
  const { retryHeader: header, retryBody: body } = texts.buying;
  // Taken before the question opens, so that the later call can tell whether the player has stayed
  // since.
  const isPlayerThere = playerPresence();
  // Not awaited here, because the fault must be disarmed while the question is open. Otherwise the
  // retry would run into it again.
  const answer = GlobalMessageNotifier.askToConfirm({ header, body });
  disarmMockFault();
  // The question may still be open when the session has ended.
  if ((await answer) && isPlayerThere()) await retry();
}

/** A fault that a tester has armed serves once. */
function disarmMockFault() {
  const flags = MobileConfig.dynamicMockLoader;
  const armed = MOCK_FAULTS.find((flag) => flags[flag]);
  if (!armed) return;
  flags[armed] = false;
  // Published after the flag is cleared, so that whoever sets up the mocks on this event finds the
  // new value.
  MessageBus.publish(MessageBus.EVENTS.APP_INITIALIZE_MOCKJAX);
}

const tell = (text: string) => GlobalMessageNotifier.showAlert(text, texts.failureCallbackGenericTitle);
