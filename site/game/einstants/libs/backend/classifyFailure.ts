import { parseRecord } from '../../frame/json';
import { type RequestFailure, TIMEOUT } from '../shared/request';

/** What has failed. The last is no request, but the phone's search for its location. */
export const KINDS = {
  GET_WAGER_REQUEST: 1,
  POST_WAGER_REQUEST: 2,
  PUT_WAGER_REQUEST: 3,
  GET_REVEAL_REQUEST: 11,
  GET_ACCOUNT_REQUEST: 21,
  GEO_SDK_FAILURE: 600,
};

export interface BackendError {
  errorSource: 'PruvelOVK';
  /** Empty for a failure that has no name. */
  errorCode: string;
  errorData: string;
  errorDescription?: string;
  statusCode: number | string;
}

type Failure = Pick<RequestFailure, 'status' | 'text'>;
type Row = [status: Failure['status'], word: string, label: string, code?: string];

const LOCATION_WORDS = [
  'GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH',
  'GEO_COMPLIANCE_OPT_IN_REQUIRED',
  'GEO_COMPLIANCE_DEVICE_AUTH_FAILED',
  'GEO_COMPLIANCE_OUT_OF_BOUNDARY',
  'GEO_COMPLIANCE_BLOCKED_SERVICE',
  'GEO_COMPLIANCE_BLOCKED_SOFTWARE',
  'GEO_COMPLIANCE_UNCONFIRMED_BOUNDARY',
  'GEO_COMPLIANCE_GEO_LOCATE_AGAIN',
  'GEO_COMPLIANCE_DENIED',
  'WRONG_IP_DETECTED',
];

const TOKEN_ROW: Row = [401, 'TOKEN_NOT_AUTHORIZED', 'TOKEN_NOT_AUTHORIZED : '];

/** The first row counts whose word is in the reply; the word is the code unless the row has another. */
const PURCHASE_ROWS: Row[] = [
  [400, 'INSUFFICIENT_BALANCE', 'INSUFFICIENT_BALANCE_ERROR : '],
  [400, 'SPENDING_LIMIT_EXCEEDED', 'SPENDING_LIMIT_EXCEEDED_ERROR : '],
  ...[400, 403].map((status): Row => [status, 'PLAYER_IS_SELF_EXCLUDED', 'PLAYER_IS_SELF_EXCLUDED : ']),
  [400, 'TRY_WAGER_LIMIT_EXCEED_ERROR', 'TRY_WAGER_LIMIT_EXCEED_ERROR : '],
  ...LOCATION_WORDS.map((word): Row => [401, word, `${word}: `]),
  [400, 'RESPONSIBLE_LIMIT_EXCEEDED', 'RESPONSIBLE_LIMIT_EXCEEDED_ERROR : '],
  [400, 'PAYMENT_ERROR', 'PAYMENT_ERROR : '],
  [400, 'UNFINISHED_GAME_VALIDATION_ERROR', 'UNFINISHED_GAME_VALIDATION_ERROR : '],
  [401, 'GEO_COMPLIANCE', 'GEO_COMPLIANCE_ERROR : '],
  [400, 'OVER_QUOTA', 'OVER_QUOTA_ERROR : '],
  [503, 'OVER_QUOTA', 'OVER_QUOTA_ERROR : '],
  [400, '', 'UNKNOWN_BUSINESS_ERROR : ', '10153'],
  TOKEN_ROW,
];

/** Failures of reads and updates have a code by their status, and no more. */
const CODES_BY_STATUS: Record<number, Record<string, string> | undefined> = {
  [KINDS.GET_REVEAL_REQUEST]: { 400: '10123', 500: 'SYSTEM_UNAVAILABLE', 503: '10127', timeout: '10121' },
  [KINDS.GET_WAGER_REQUEST]: { 400: '10133', 500: 'SYSTEM_UNAVAILABLE', 503: '10135', timeout: '10131' },
  [KINDS.PUT_WAGER_REQUEST]: { 400: '10173', 500: 'SYSTEM_UNAVAILABLE', 503: '10177', timeout: '10171' },
};

const TIMED_OUT = 'TIMEOUT_ERROR : ';

/** Gives the app a description with a code where the failure had no body. */
export const wrapped = (code: string) => JSON.stringify({ code, fieldErrors: null });

/** The one error of a failure, by the kind of the request that has failed. */
export const classifyFailure = (kind: number | null, failure: Failure): BackendError => ({
  errorSource: 'PruvelOVK',
  errorCode: '',
  errorData: `REQUEST_ERROR: ${kind}`,
  errorDescription: '',
  statusCode: '',
  ...explain(kind, failure),
});

function explain(kind: number | null, { status, text }: Failure): Partial<BackendError> | undefined {
  const inFull = (errorCode: string, label: string, errorDescription = text) => ({
    errorCode,
    errorData: label + text,
    errorDescription,
    statusCode: status,
  });
  const timedOut = (code: string) => ({ ...inFull(code, TIMED_OUT), errorDescription: undefined });
  const unavailable = () => ({ ...inFull('10155', ''), errorData: 'SYSTEM_UNAVAILABLE' });
  const byRows = (rows: Row[]) => {
    const row = rows.find(([rowStatus, word]) => rowStatus === status && text.includes(word));
    return row && inFull(row[3] ?? row[1], row[2]);
  };

  if (status === 200 && text.includes('SESSION_LOGOUT')) {
    return inFull('SESSION_LOGOUT', 'SESSION_LOGOUT : ', wrapped(text));
  }
  switch (kind) {
    case null:
      return undefined;
    case KINDS.POST_WAGER_REQUEST:
      if (status === TIMEOUT) return timedOut('10151');
      return (status !== 500 && byRows(PURCHASE_ROWS)) || (mayBeBooked(status) ? unavailable() : undefined);
    case KINDS.GET_ACCOUNT_REQUEST:
      return status === TIMEOUT ? timedOut('10181') : inFull('', 'GENERAL_ERROR : ', wrapped(text));
    case KINDS.GEO_SDK_FAILURE:
      return text.includes('PERMISSION_DENIED')
        ? inFull('PERMISSION_DENIED', 'PERMISSION : ', wrapped(text))
        : inFull('GEOCOMPLY_MOBILESDK_ERROR', 'GEOCOMPLY_MOBILESDK_ERROR : ', wrapped(text));
    default: {
      const errorCode = CODES_BY_STATUS[kind]?.[status];
      const isLostUpdate = kind === KINDS.PUT_WAGER_REQUEST && status === TIMEOUT;
      return errorCode ? { errorCode, ...(isLostUpdate && { errorData: TIMED_OUT }) } : byRows([TOKEN_ROW]);
    }
  }
}

/** A gateway that has given up says nothing of the purchase behind it, and neither does a success without a ticket. */
const mayBeBooked = (status: Failure['status']) => Number(status) >= 500 || status === 200;

/** Whether a fresh proof of the location could change the platform's mind. */
export function asksForNewLocation({ errorCode, errorDescription }: BackendError) {
  if (errorCode !== 'GEO_COMPLIANCE_DENIED') return errorCode === 'GEO_COMPLIANCE_GEO_LOCATE_AGAIN';
  const fieldErrors = parseRecord(errorDescription)?.fieldErrors;
  return (
    Array.isArray(fieldErrors) &&
    fieldErrors.some((error) => error?.code === 'COMPLIANCE_ERROR_CODE' && error.field === 'WRONG_IP_DETECTED')
  );
}
