import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { numbersOf } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { escapeHtml, format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { messages } from 'site/nls/messages/table';
import { reasonOf, tellPurchaseFailure } from './payThenShow';

/** Reasons that leave no doubt, whatever the status of their reply. */
const REFUSALS =
  /GMS_FINANCIAL_LIMIT_REACHED|PLAYER_AUTHORIZATION_FAILED|(DEPOSIT|PAYMENT)_LIMITS_EXCEEDED|SPENDING_LIMIT_EXCEEDED|PLAYER_IS_SELF_EXCLUDED|INVALID_ROLE|GEO_COMPLIANCE/;

const PLACE_WAGER = 'ERROR.OVK.DrawGames.Wagers.placeWager';

/** Tells what became of a wager that was to be bought: it was refused, or nobody knows. */
export async function tellWagerFailure(error: unknown, sent: WagerModel, retry: () => Promise<void>) {
  const reason = reasonOf(error);
  if (!(error instanceof ServiceError) || REFUSALS.test(reason)) return tellPurchaseFailure(error);
  if (reason.includes('POINTS_LIMIT_EXCEEDED'))
    return tell(messages[`${PLACE_WAGER}.POINTS_LIMIT_EXCEEDED`] ?? error.message);
  if (reason.includes('LIABILITYLIMIT')) {
    const numbers = numbersOf(sent.get('rows')[0]?.primary).join(' - ');
    return tell(`${escapeHtml(gameOf(sent).displayName)} ${format(error.message, numbers)}`);
  }
  const { status } = error.reply;
  const isUnknown = (status === 0 || status >= 500) && sent.has('requestId');
  const wasAnswer = error.model === sent || error.model instanceof SubscriptionModel;
  const isUnexplained = wasAnswer && status >= 400 && !hasOwnText(error.code);
  if (!isUnknown && !isUnexplained) return tellPurchaseFailure(error);
  if (status !== 500) return tell(texts.cannotConfirmWagerError);
  const { retryHeader: header, retryBody: body } = texts.buying;
  if (await GlobalMessageNotifier.askToConfirm({ header, body })) await retry();
}

const hasOwnText = (code: unknown) => [PLACE_WAGER, 'ERROR.OVK'].some((key) => messages[`${key}.${code}`]);

const tell = (text: string) => GlobalMessageNotifier.showAlert(text, texts.failureCallbackGenericTitle);
