import type { ContentDocument } from 'site/config/documents';
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

export interface PromotionContent {
  /** The first record. Rules and results hold beyond the end of a promotion. */
  record: Fields;
  /** The first that is switched on and within its dates: what may be advertised. */
  advertised?: Fields;
}

export async function readContent(document: ContentDocument): Promise<PromotionContent> {
  const content = await ExternalContentManagerFactory.getContent(document, true);
  const first: Fields = content.first()?.toJSON() ?? {};
  content.purgeInactive();
  const advertised = content.first()?.toJSON();
  // The sweepstakes' document may wrap its record in a second list.
  return { record: first[0] ?? first, advertised: advertised?.active === true ? advertised : undefined };
}

/** What a document names as a link or a picture, as a web address; anything else, such as "#" or a script, is none. */
export function webAddress(link: unknown, base = MobileConfig.cms.baseUrl): string | undefined {
  const text = typeof link === 'string' ? link.trim() : '';
  if (/^https?:\/\//i.test(text)) return text;
  if (/^(\/\/|www\.)/.test(text)) return `https://${text.replace(/^\/\//, '')}`;
  if (/^(#|[a-z][a-z\d+.-]*:|$)/i.test(text)) return undefined;
  return `${base}/${text.replace(/^\//, '')}`;
}
