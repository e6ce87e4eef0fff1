/*
 * Follows the links from page to page, one request at a time, and returns a single collection with
 * the models of the pages read; a page that fails rejects the whole read.
 */
import type { BaseCollection } from 'site/core/models/BaseCollection';
import { callService, type ServiceOptions, type ServiceResult } from 'site/externalServices/qz/services/callService';
import { nextPageAddress } from 'site/externalServices/qz/utils/nextPage';

/** Gathers a list whose pages name the next one each. */
export async function readAllPages<List extends BaseCollection<any>>(
  ListOfKind: new () => List,
  errorKey: string,
  firstPage: ServiceOptions,
): Promise<List> {
  const all = new ListOfKind();
  let page: ServiceOptions | undefined = firstPage;
  while (page) {
    const { model, body }: ServiceResult<List, { nextPageUrl?: string | null }> = await callService(
      new ListOfKind(),
      'read',
      errorKey,
      page,
    );
    all.add(model.models);
    // A missing, null or empty address ends the loop.
    page = body.nextPageUrl ? { url: nextPageAddress(body.nextPageUrl) } : undefined;
  }
  return all;
}
