import { endOnce, RadioFailure, succeeds, unlessStopped } from 'site/core/utils/bluetooth/waiting';
import type { Id } from 'site/externalServices/qz/models/Id';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';

export type LockMode = 'NOWAIT' | 'WAIT';

export interface Reservation {
  /** Of the reader to connect to. */
  id: string;
  /** Never fails, and may be called again. */
  release(): Promise<unknown>;
}

/**
 * All phones near a terminal share its reader, so the platform gives one of those found to one cart at a time. Readers
 * that are all busy are a `RadioFailure`. The signal releases the reader, also one whose reply is still on the way.
 */
export function reserveDongle(cartId: string, readers: { id: Id }[], lockMode: LockMode, signal?: AbortSignal) {
  signal?.throwIfAborted();
  const wanted = readers.map(({ id }) => ({ id }));
  const reserved = services.reserveBleDongle(cartId, wanted, lockMode).then(
    ({ body: { id } }): Reservation => {
      console.log(`[ble] Reserved ${id}`);
      const release = endOnce(signal, () => succeeds(services.releaseBleDongle(cartId, { id })));
      if (signal?.aborted) void release();
      return { id: String(id), release };
    },
    (error) => {
      const isBusy = error instanceof ServiceError && error.code === 'DONGLE_NOT_AVAILABLE';
      throw isBusy ? new RadioFailure('Reserving', error.code) : error;
    },
  );
  return unlessStopped(reserved, signal);
}
