import type { SyncMethod } from 'site/core/framework';
import type { Synchronised, SyncOptions } from 'site/core/models/synchronise';
import { type Reply, RequestFailure } from 'site/core/utils/http/requests';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';

/** A model's reply is its record, unless the operation says otherwise. */
type BodyOf<M> = M extends { attributes: infer Record } ? Record : any;

/** What every service operation resolves with. */
export interface ServiceResult<M = unknown, B = BodyOf<M>> {
  /** The model or collection, filled with the reply. */
  model: M;
  body: B;
  /** `reply` is absent when a stored copy answered. */
  options: { reply?: Reply };
}

/** What every service operation throws; `message` is ready for the player. */
export class ServiceError<M = unknown> extends Error {
  constructor(
    message: string,
    readonly model: M,
    /** Status 0 and no body when nothing came back or nothing was sent. */
    readonly reply: { status: number; body: any },
  ) {
    super(message);
  }

  /** The platform's reason, a text or a number as it was sent. */
  get code(): string | number | undefined {
    return ErrorMessagesHelper.getReasonCode(this.reply);
  }
}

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
  options: SyncOptions = {},
): Promise<ServiceResult<M, B>> {
  try {
    const { body, reply } = await model.sync(operation, undefined, options);
    return { model, body: body as B, options: { reply } };
  } catch (error) {
    throw toServiceError(error, model, errorKey);
  }
}

export function toServiceError<M>(error: unknown, model: M, errorKey: string): ServiceError<M> {
  const reply = error instanceof RequestFailure ? error.reply : { status: 0, body: undefined };
  console.warn(`[services] ${errorKey} failed with status ${reply.status}`);
  return new ServiceError(ErrorMessagesHelper.translateOVKErrorMessage(errorKey, reply), model, reply);
}
