import type { SyncMethod } from 'site/core/framework';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { type Reply, type RequestSettings, requests } from 'site/core/utils/http/requests';
import { type StoredCopy, storedCopies } from './storedCopies';

const OFFLINE_MESSAGE = 'Please make sure you are connected to internet';

export interface SyncOptions extends Partial<RequestSettings> {
  /** Lets a read be answered from a copy of an earlier reply. */
  localstorage?: StoredCopy;
}

export interface Synchronised {
  body: unknown;
  /** Absent when a stored copy answered. */
  reply?: Reply;
}

/** The phone has no network: nothing was sent. */
export class OfflineError extends Error {
  constructor() {
    super(OFFLINE_MESSAGE);
  }
}

const METHODS: Record<SyncMethod, string> = {
  read: 'GET',
  create: 'POST',
  update: 'PUT',
  patch: 'PATCH',
  delete: 'DELETE',
};

/** What models and collections offer to the exchange with their server. */
export interface Synchronisable {
  url(): string;
  toJSON(): unknown;
  syncDelegate(operation: SyncMethod, options: SyncOptions): Promise<Reply>;
}

/** One request for a model: as its operation says, with whatever the options put in place of that. */
export function sendFor(target: Synchronisable, operation: SyncMethod, options: SyncOptions): Promise<Reply> {
  const { localstorage: _copy, ...settings } = options;
  const writes = operation !== 'read' && operation !== 'delete';
  return requests.send({
    method: METHODS[operation],
    ...(writes ? { body: target.toJSON() } : {}),
    ...settings,
    url: settings.url ?? target.url(),
  });
}

/** Without network only stored copies answer, whatever their age; with network the copy must be young enough. */
export async function synchronise(
  target: Synchronisable,
  operation: SyncMethod,
  options: SyncOptions = {},
): Promise<Synchronised> {
  const copy = operation === 'read' ? options.localstorage : undefined;
  const online = hasNetworkAccess();
  if (copy && (!online || storedCopies.isFresh(copy))) {
    const body = storedCopies.read(copy);
    if (body !== undefined) return { body };
  }
  if (!online) throw new OfflineError();
  const key = copy && storedCopies.keyOf(copy);
  const reply = await target.syncDelegate(operation, options);
  // Another player may have signed in meanwhile.
  if (copy && storedCopies.keyOf(copy) === key && typeof reply.body === 'object') storedCopies.write(copy, reply.body);
  return { body: reply.body, reply };
}
