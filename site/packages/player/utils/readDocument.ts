import type { ContentDocument } from 'site/config/documents';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

/** The first record of a document, whatever its dates say: legal texts and help hold until they are replaced. */
export async function readDocument<Record>(document: ContentDocument): Promise<Partial<Record>> {
  const records = await ExternalContentManagerFactory.getContent(document, true);
  return (records.first()?.toJSON() ?? {}) as Partial<Record>;
}
