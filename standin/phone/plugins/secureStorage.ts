/*
 * Pretends to be the phone's protected storage, with the values in its ordinary memory. Reading
 * and writing happen at once, and only the answers are delayed, so a get right after a set finds
 * the new value.
 */
import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';
import type { SecureStoragePlugin } from 'site/core/utils/plugins/types/security';
import { memory, type PhonePart, soon } from '../phone';

class SecureStorage implements SecureStoragePlugin {
  constructor(
    opened: Answer,
    _failure: Failure,
    private readonly client: string,
  ) {
    soon(opened);
  }

  get(found: Answer<string>, failure: Failure, key: string) {
    const value = memory.get<string>(this.placeOf(key));
    // A missing key is a failure, but a stored empty string is found.
    soon(() => (value === undefined ? failure(`No ${key}`) : found(value)));
  }

  set(kept: Answer, _failure: Failure, key: string, value: string) {
    memory.set(this.placeOf(key), value);
    soon(kept);
  }

  remove(removed: Answer, _failure: Failure, key: string) {
    // get takes undefined for a missing key. Removing a key that was never set succeeds too.
    memory.set(this.placeOf(key), undefined);
    soon(removed);
  }

  /**
   * The client keeps stores apart: key pin of client shop lies at locked:shop:pin.
   */
  private placeOf(key: string) {
    return `locked:${this.client}:${key}`;
  }
}

export default { plugins: () => ({ SecureStorage }) } satisfies PhonePart;
