import type { SyncMethod } from 'site/core/framework';
import { type Synchronised, type SyncOptions, sendFor, synchronise } from 'site/core/models/synchronise';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { type Expectation, isRecord, listWith } from 'site/core/utils/http/expectations';
import { type Reply, RequestFailure } from 'site/core/utils/http/requests';
import { ErrorForPlayer, PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { unlessPlayerHasLeft } from 'site/core/utils/session/whilePlayerStays';
import { profileDevice } from 'site/externalServices/qz/utils/deviceProfile';
import { ErrorMessagesHelper, type FailedReply } from 'site/externalServices/qz/utils/ErrorMessagesHelper';

/** A model's reply is its record. A collection's is what it parses, or a bare list; operations may say otherwise. */
type BodyOf<M> = M extends { attributes: infer Record }
  ? Record
  : M extends { models: { attributes: infer Record }[]; parse(reply: infer Reply): unknown }
    ? unknown extends Reply
      ? Record[]
      : Reply
    : unknown;

/** What every service operation resolves with. */
export interface ServiceResult<M = unknown, B = BodyOf<M>> {
  /** The model or collection, filled with the reply. */
  model: M;
  body: B;
  /** `reply` is absent when a stored copy answered. */
  options: { reply?: Reply };
}

/** What every service operation throws. */
export class ServiceError<M = unknown> extends ErrorForPlayer {
  constructor(
    message: string,
    readonly model: M,
    /** Status 0 and no body when nothing came back or nothing was sent. */
    readonly reply: { status: number; body: any },
    /** False when the request never left the phone. */
    readonly wasSent = true,
  ) {
    super(message);
  }

  /** For calls that can't be sent. */
  static unsent<M>(message: string, model: M) {
    return new ServiceError(message, model, { status: 0, body: undefined }, false);
  }

  /** The platform's reason, a text or a number as it was sent. */
  get code(): string | number | undefined {
    return ErrorMessagesHelper.getReasonCode(this.reply);
  }
}

/**
 * What became of a request that failed. Refused: its reason counts, and everything stays as it was. Unsent: the same,
 * since nothing has happened. Unknown: it may have been carried out, so nothing may be left that could be sent twice.
 */
export type Outcome = 'refused' | 'unsent' | 'unknown';

export function outcomeOf(error: unknown): Outcome {
  if (!(error instanceof ServiceError) || !error.wasSent) return 'unsent';
  const { status } = error.reply;
  return (status === 0 || status >= 500) && !isCertain(error) ? 'unknown' : 'refused';
}

/** Reasons that leave no doubt, whatever the status of their reply. */
const REFUSALS =
  /GMS_FINANCIAL_LIMIT_REACHED|PLAYER_AUTHORIZATION_FAILED|(DEPOSIT|PAYMENT)_LIMITS_EXCEEDED|(SPENDING|POINTS)_LIMIT_EXCEEDED|LIABILITYLIMIT|PLAYER_IS_SELF_EXCLUDED|INVALID_ROLE|GEO_COMPLIANCE/;

/** The platform puts its codes in several places, and lengthens some. */
export const isCertain = ({ reply }: ServiceError) => REFUSALS.test(JSON.stringify(reply.body ?? ''));

/** For what failed on the way to the request that counts, which then wasn't sent. */
export const asUnsent = (error: unknown) =>
  error instanceof ServiceError ? new ServiceError(error.message, error.model, error.reply, false) : error;

export interface ServiceOptions extends SyncOptions {
  /** The device is profiled first, so that the platform can judge the request. */
  profiled?: boolean;
  /** The platform may refuse inside a successful reply, as it does with wagers. */
  refusable?: boolean;
  /** What players read where nobody knows whether it was done; without it, the same as of a refusal. */
  unconfirmed?: string;
  /** Finds the player's text for a failure. */
  translate?: typeof ErrorMessagesHelper.translateOVKErrorMessage;
}

/** For operations that say the same whatever the platform's reason. */
export const failingWith = (text: string): Pick<ServiceOptions, 'translate'> => ({
  translate: (errorKey, reply) =>
    hasNetworkAccess() ? text : ErrorMessagesHelper.translateOVKErrorMessage(errorKey, reply),
});

interface Target {
  sync(operation: SyncMethod, model: undefined, options: SyncOptions): Promise<Synchronised>;
}

/**
 * The road of nearly every operation: one exchange of a model with its server. `errorKey` names the operation in the
 * table of server errors, as in "ERROR.OVK.Player.Account.GetAccount".
 */
export async function callService<M extends Target, B = BodyOf<M>>(
  model: M,
  operation: SyncMethod,
  errorKey: string,
  { profiled, refusable, unconfirmed, translate, ...settings }: ServiceOptions = {},
): Promise<ServiceResult<M, B>> {
  if (refusable) settings.expects ??= namesPurchase;
  let synchronised: Synchronised;
  try {
    if (profiled) settings.headers = { ...settings.headers, ...(await unlessPlayerHasLeft(profileDevice())).headers };
    const exchange = model.sync(operation, undefined, settings).catch(unlessRemoved(operation));
    synchronised = await (isForEverybody(settings) ? exchange : unlessPlayerHasLeft(exchange));
  } catch (error) {
    if (error instanceof PlayerHasLeft) throw error;
    // The words for failures aren't part of the start; without them there are general ones.
    await import('site/nls/messages').catch(() => undefined);
    const failure = toServiceError(error, model, errorKey, translate);
    throw unconfirmed && outcomeOf(failure) === 'unknown'
      ? new ServiceError(unconfirmed, model, failure.reply)
      : failure;
  }
  const { body, reply } = synchronised;
  const refusal = refusable && refusalIn([body as object].flat());
  if (refusal) throw refusedCall(refusal, model, errorKey, translate);
  return { model, body: body as B, options: { reply } };
}

/** What lies on the phone for all players, and what goes without anybody's token. */
const isForEverybody = ({ localstorage, anonymous }: SyncOptions) =>
  Boolean(anonymous || (localstorage && !localstorage.personal));

/** What is gone can't be removed again: an earlier try has worked, though its answer got lost, or another phone's. */
const unlessRemoved = (operation: SyncMethod) => (error: unknown) => {
  if (operation === 'delete' && error instanceof RequestFailure && error.reply.status === 404)
    return { body: undefined, reply: error.reply };
  throw error;
};

/** A purchase comes back alone or in a list. With none, or one that is "UNKNOWN", nobody knows what was bought. */
const namesPurchase: Expectation = (body, status) => {
  const purchases = [body].flat();
  return (
    listWith('id', 'status')(purchases, status) &&
    !purchases.some((each) => isRecord(each) && each.status === 'UNKNOWN')
  );
};

const refusalIn = (purchases: object[]) => purchases.map(ErrorMessagesHelper.translateWagerErrorXHR).find(Boolean);

/** For calls that no record keeps: the reply's body is all that counts. */
export const callAddress = <B = unknown>(
  url: string,
  operation: SyncMethod,
  errorKey: string,
  options: ServiceOptions = {},
): Promise<ServiceResult<unknown, B>> => callService(noRecord, operation, errorKey, { ...options, url });

const noRecord = {
  url: () => '',
  toJSON: () => undefined,
  sync: (operation: SyncMethod, _model: undefined, options: SyncOptions) => synchronise(noRecord, operation, options),
  syncDelegate: (operation: SyncMethod, options: SyncOptions): Promise<Reply> => sendFor(noRecord, operation, options),
};

export function toServiceError<M>(error: unknown, model: M, errorKey: string, translate?: ServiceOptions['translate']) {
  const { reply, wasSent } =
    error instanceof RequestFailure || error instanceof ServiceError
      ? error
      : { reply: { status: 0, body: undefined }, wasSent: false };
  return refusedCall(reply, model, errorKey, translate, wasSent);
}

export function refusedCall<M>(
  reply: FailedReply,
  model: M,
  errorKey: string,
  translate = ErrorMessagesHelper.translateOVKErrorMessage,
  wasSent = true,
): ServiceError<M> {
  console.warn(`[services] ${errorKey} failed with status ${reply.status}`);
  return new ServiceError(translate(errorKey, reply), model, reply, wasSent);
}
