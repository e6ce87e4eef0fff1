import { phonePlugin } from './phone';
import { phoneReady } from './phoneReady';

/** Values that the phone keeps under lock, apart from the web view's own storage. */
export interface SecureStorage {
  get(key: string): Promise<string | undefined>;
  /** For whoever needs to know why there is no value. */
  getOrFail(key: string): Promise<string>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** One client's storage; nothing in a browser, nor where the phone can't open it. */
export async function openSecureStorage(client: string): Promise<SecureStorage | undefined> {
  await phoneReady;
  const Plugin = phonePlugin('SecureStorage');
  if (!Plugin) return undefined;
  let storage!: InstanceType<typeof Plugin>;
  try {
    await new Promise<void>((opened, failed) => {
      storage = new Plugin(opened, failed, client);
    });
  } catch (error) {
    console.warn('[secureStorage] could not be opened', error);
    return undefined;
  }
  return {
    get: (key) => new Promise((found) => storage.get(found, () => found(undefined), key)),
    getOrFail: (key) => new Promise((found, failed) => storage.get(found, failed, key)),
    set: (key, value) => new Promise((kept, failed) => storage.set(kept, failed, key, value)),
    remove: (key) => new Promise((removed) => storage.remove(removed, () => removed(), key)),
  };
}
