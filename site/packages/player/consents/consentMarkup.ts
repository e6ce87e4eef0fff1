import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import type { ConsentDescription, ConsentModel } from 'site/externalServices/qz/models/ConsentsCollection';

/** One version of a consent's text, fit for the page. */
export const consentMarkup = (consent: ConsentModel, description: ConsentDescription | undefined) =>
  cleanHtml(consent.convertDelimiters(HTMLContentUtils.toMarkup(description?.body ?? '', true)));
