import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { asUnsent, outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';
import { GamingSystemManager } from 'site/externalServices/qz/services/v1/GamingSystemManager';

/** Request ids of purchases of which nobody knows yet whether they were made, with what they were for. */
const unanswered = new Map<string, string>();
/** The id under which a wager was refused in a successful reply. */
const refusedIds = new WeakMap<WagerModel, string>();
const running = new WeakMap<WagerModel, Promise<unknown>>();

/**
 * Buys once: the same purchase goes under the same request id for as long as its outcome is unknown, and a second tap
 * waits for the first. A changed purchase, and the next after an answer, gets an id of its own. `order` gives what is
 * sent.
 */
export function purchase<Result>(wager: WagerModel, order: () => object, send: () => Promise<Result>): Promise<Result> {
  const current = running.get(wager) ?? buy(wager, order, send).finally(() => running.delete(wager));
  running.set(wager, current);
  return current as Promise<Result>;
}

/** Lets the purchase that the platform refused last go again under its old id. */
export function reopenPurchase(wager: WagerModel) {
  if (!wager.has('requestId')) wager.set('requestId', refusedIds.get(wager));
}

async function buy<Result>(wager: WagerModel, order: () => object, send: () => Promise<Result>): Promise<Result> {
  const requestId = await requestIdFor(wager, order());
  const isRepeated = unanswered.has(requestId);
  unanswered.set(requestId, contentOf(order()));
  refusedIds.delete(wager);
  try {
    const result = await send();
    close();
    return result;
  } catch (error) {
    const isAnswer = error instanceof ServiceError && error.reply.status === 200;
    if (isAnswer) refusedIds.set(wager, requestId);
    // A repetition that is turned away at the door (too many requests, no position) says nothing of the first try.
    if (isAnswer || (outcomeOf(error) !== 'unknown' && !isRepeated)) close();
    throw error;
  }

  function close() {
    unanswered.delete(requestId);
    wager.unset('requestId');
  }
}

async function requestIdFor(wager: WagerModel, order: object): Promise<string> {
  const known = wager.get('requestId');
  if (known && (unanswered.get(known) ?? contentOf(order)) === contentOf(order)) return known;
  try {
    const { uid } = (await GamingSystemManager.getRequestId()).body;
    wager.set('requestId', uid);
    return uid;
  } catch (error) {
    throw asUnsent(error);
  }
}

const contentOf = (order: object) =>
  JSON.stringify(order, (field, value) =>
    ['requestId', 'error', 'discountAmount'].includes(field) ? undefined : value,
  );
