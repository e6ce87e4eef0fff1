import type { ContentDocument } from 'site/config/documents';
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { isRecent } from 'site/core/utils/common/isRecent';
import { getAppVersion } from 'site/core/utils/common/platform';
import { RequestFailure } from 'site/core/utils/http/requests';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { persistent } from 'site/core/utils/storage/storage';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/firstTexts';
import { DynamicContentCollection } from 'site/packages/cms/models/DynamicContentCollection';

export interface ContentOptions {
  /** The browser's HTTP cache may answer. */
  cache?: boolean;
  /** Off for documents that must never be stale: nothing is stored, and they come whole. */
  localStoreCache?: boolean;
  /** Loads without showing the player that the app waits. */
  quiet?: boolean;
}

interface StoredDocument {
  data: Fields[];
  cachedDate: number;
}

/** What is on its way, by its address. */
const loads = new Map<string, Promise<DynamicContentCollection>>();

/** The documents of the content site and those that travel with the app; each is kept on the phone under its address. */
export const ExternalContentManagerFactory = {
  /**
   * Gives the records of a document that are in force, with `keepInactive` all. A copy answers at once; one that has
   * expired is renewed behind it.
   */
  async getContent(
    document: ContentDocument | string,
    keepInactive = false,
    { cache, localStoreCache = true, quiet }: ContentOptions = {},
  ): Promise<DynamicContentCollection> {
    const url = addressOf(document);
    if (!localStoreCache) return load({ url, cache, localStoreCache }, { quiet });
    const content = readCopy(url) ?? (await share({ url, cache }, quiet));
    return inForce(content, keepInactive) ?? Promise.reject(failure(content));
  },

  /** Loads the documents that every run needs, unless a copy is fresh. */
  preload() {
    for (const document of Object.values(MobileConfig.cms.endPoints).filter(({ preload }) => preload)) {
      const url = addressOf(document);
      const fallbackUrl = document.fallbackUrl && addressOf(document.fallbackUrl);
      if (isFresh(persistent.get<StoredDocument>(url))) continue;
      share({ ...document, url, fallbackUrl }, true).then(
        () => console.log(`[ExternalContentManager] Preloaded: ${url}`),
        () => undefined,
      );
    }
  },

  /** Removes the copies that have expired. */
  verifyCache() {
    for (const key of persistent.keys().filter((each) => /^(http|site)/.test(each))) {
      const copy = persistent.get<StoredDocument>(key);
      if (copy?.cachedDate && !isFresh(copy)) persistent.remove(key);
    }
  },

  /** Removes the copies of the documents that each run reads anew. */
  flushCache() {
    for (const { url, forceFlush } of Object.values(MobileConfig.cms.endPoints)) if (forceFlush) persistent.remove(url);
  },
};

function addressOf(document: ContentDocument | string) {
  const url = typeof document === 'string' ? document : document.url;
  return url.replace('{appVersion}', getAppVersion()).replace('{locale}', persistent.get<string>('locale') || 'en');
}

const isFresh = (copy: StoredDocument | undefined) => isRecent(copy?.cachedDate, MobileConfig.cms.cacheTTL);

function readCopy(url: string) {
  const copy = persistent.get<StoredDocument>(url);
  if (!Array.isArray(copy?.data)) return undefined;
  if (!isFresh(copy)) share({ url }, true).catch(() => undefined);
  return new DynamicContentCollection(copy.data);
}

/** A document that lists nothing is an answer; one whose records are all off or out of date is none. */
function inForce(content: DynamicContentCollection, keepInactive: boolean) {
  if (keepInactive || content.isEmpty()) return content;
  content.purgeInactive();
  return content.isEmpty() ? undefined : content;
}

/** Whoever asks for a document that is on its way waits for that load, and gets records of their own. */
async function share(document: ContentDocument, quiet?: boolean) {
  const known = loads.get(document.url);
  const loading = known ?? load(document, { quiet }).finally(() => loads.delete(document.url));
  loads.set(document.url, loading);
  return new DynamicContentCollection((await (known && !quiet ? whileWaiting(known) : loading)).toJSON());
}

/** A document that comes from its second address is stored under the first, `key`. */
async function load(
  { url, fallbackUrl, ...settings }: ContentDocument,
  { quiet, key = url }: { quiet?: boolean; key?: string },
): Promise<DynamicContentCollection> {
  const content = new DynamicContentCollection();
  try {
    await content.sync('read', undefined, { url, cacheable: settings.cache, quiet, anonymous: true });
  } catch (error) {
    if (fallbackUrl) return load({ ...settings, url: fallbackUrl }, { quiet, key });
    throw failure(content, error);
  }
  const copy: StoredDocument = { data: content.toJSON(), cachedDate: Date.now() };
  if (settings.localStoreCache !== false) persistent.set(key, copy);
  if (settings.isAppLaunchData) mobileapp.configModel = content.first();
  return content;
}

function failure(content: DynamicContentCollection, cause?: unknown) {
  const reply = cause instanceof RequestFailure ? cause.reply : { status: 0, body: undefined };
  return new ServiceError(texts.unableToLoadContent, content, reply);
}
