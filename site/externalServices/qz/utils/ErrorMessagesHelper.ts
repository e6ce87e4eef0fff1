import { hasNetworkAccess } from 'site/core/utils/common/network';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/firstTexts';
import { escapeHtml } from 'site/nls/format';
import { messages } from 'site/nls/messages/table';

export interface FailedReply {
  status: number;
  /** The parsed JSON, or whatever else came. */
  body: unknown;
}

type ReasonCode = string | number;

interface FieldError {
  /** -1 stands for none. */
  code: ReasonCode;
  /** The field's name as people read it. */
  field?: string | null;
  fieldPath?: string | null;
}

interface FailureBody {
  code?: ReasonCode;
  errors?: { code?: ReasonCode }[];
  fieldErrors?: FieldError[];
}

/** Finds the player's text for a failed call, as markup. `key` names the operation, as in "ERROR.OVK.Player.Account.GetAccount". */
export const ErrorMessagesHelper = {
  /** Several wrong fields give a line each. */
  translateOVKErrorMessage: (key: string, reply: FailedReply) =>
    translate(key, reply, (reason, { code, field, fieldPath }) => {
      const name = fieldPath ?? (field ?? '').replaceAll(' ', '_').toLowerCase();
      return code === -1 ? `${key}.${reason}.${name}` : `${key}.${reason}.${code}.${name}`;
    }).join('\n'),

  /** The club's replies report every ticket of an entry; what several of them have in common is said once. */
  translateTolvernClubOVKErrorMessage(key: string, reply: FailedReply) {
    const lines = translate(key, reply, (_reason, { code }) => (Number(code) === -1 ? key : `${key}.${code}`));
    return [...new Set(lines)].join('\n');
  },

  /** Where we have only general words for a refused bank account, the payment provider's own stand. */
  translatePaymentServiceProviderError(key: string, reply: FailedReply) {
    const text = ErrorMessagesHelper.translateOVKErrorMessage(key, reply);
    const code = bodyOf(reply).code;
    const isGeneral = text === messages['ERROR.OVK.Player.PaymentSources.AddBankAccount'];
    return isGeneral && code && typeof code === 'string' ? escapeHtml(code) : text;
  },

  /** The platform refuses some wagers inside a successful reply: gives the failed reply that it stands for, if so. */
  translateWagerErrorXHR(wager?: { status?: string; error?: { code?: ReasonCode } | null }): FailedReply | undefined {
    if (wager?.status !== 'REJECTED') return undefined;
    return { status: 200, body: { code: String(wager.error?.code ?? ''), fieldErrors: [] } };
  },

  getReasonCode(reply: FailedReply): ReasonCode | undefined {
    const { code, errors } = bodyOf(reply);
    return code ?? errors?.[0]?.code;
  },
};

const bodyOf = ({ body }: FailedReply) => (body ?? {}) as FailureBody;

function translate(key: string, reply: FailedReply, fieldKey: (reason: ReasonCode, error: FieldError) => string) {
  if (!hasNetworkAccess()) {
    MessageBus.publish(MessageBus.EVENTS.NETWORK_NO_CONNECTION_MODE_ON);
    return [texts.noNetworkConnection];
  }
  const reason = ErrorMessagesHelper.getReasonCode(reply);
  if (reason === 'MAINTENANCE_MODE') MessageBus.publish(MessageBus.EVENTS.NETWORK_MAINTENANCE_MODE_ON);

  const general = messages[key] || texts.failureCallbackGenericMessage;
  if (!reason) return [general];
  const fieldLines = (bodyOf(reply).fieldErrors ?? [])
    .map((error) => messages[fieldKey(reason, error)])
    .filter(Boolean);
  if (fieldLines.length) return fieldLines;
  return [messages[`${key}.${reason}`] || messages[`ERROR.OVK.${reason}`] || general];
}
