import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { GamingSystemManager } from 'site/externalServices/qz/services/v1/GamingSystemManager';

interface Attempt {
  /** What was to be bought, while nobody knows whether it was. */
  unanswered?: string;
  /** The id of a purchase that the platform refused in a successful reply: it may be tried again as it stands. */
  refusedId?: string;
  running?: Promise<unknown>;
}

const attempts = new WeakMap<WagerModel, Attempt>();

/**
 * Buys once: the same purchase goes under the same request id for as long as its outcome is unknown. A changed one, and
 * the next after an answer, gets an id of its own. `order` gives what is sent.
 */
export function purchase<Result>(wager: WagerModel, order: () => object, send: () => Promise<Result>): Promise<Result> {
  const attempt = attempts.get(wager) ?? {};
  attempts.set(wager, attempt);
  attempt.running ??= buy(wager, attempt, order, send).finally(() => {
    attempt.running = undefined;
  });
  return attempt.running as Promise<Result>;
}

/** Lets the purchase that the platform refused last go again under its old id. */
export function reopenPurchase(wager: WagerModel) {
  const refusedId = attempts.get(wager)?.refusedId;
  if (refusedId && !wager.has('requestId')) wager.set('requestId', refusedId);
}

async function buy<Result>(wager: WagerModel, attempt: Attempt, order: () => object, send: () => Promise<Result>) {
  if (attempt.unanswered && attempt.unanswered !== contentOf(order())) wager.unset('requestId');
  if (!wager.has('requestId')) wager.set('requestId', (await GamingSystemManager.getRequestId()).body.uid);
  const requestId = wager.get('requestId');
  attempt.unanswered = contentOf(order());
  attempt.refusedId = undefined;
  try {
    const result = await send();
    close();
    return result;
  } catch (error) {
    const status = error instanceof ServiceError ? error.reply.status : 0;
    if (status === 200) attempt.refusedId = requestId;
    if (status > 0 && status < 500) close();
    throw error;
  }

  function close() {
    attempt.unanswered = undefined;
    wager.unset('requestId');
  }
}

const contentOf = (order: object) =>
  JSON.stringify(order, (field, value) =>
    ['requestId', 'error', 'discountAmount'].includes(field) ? undefined : value,
  );
