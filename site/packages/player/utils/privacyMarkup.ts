import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';

/** The policy comes in sections, or as one text. */
export interface PrivacyPolicy {
  htmlText?: { myHashMap?: { sectionHead?: string[]; sectionBody?: string[] } };
  content?: string;
}

const WEB_LAYOUT = ['class', 'width', 'cellspacing', 'cellpadding', 'border', 'align'];

/** The policy as clean markup, without the layout that it has on the web site. */
export function privacyMarkup({ htmlText, content }: PrivacyPolicy): string {
  const { decodeHTML, decodeHTMLEntities, isEncodedHTML, nl2br, removeAttributes } = HTMLContentUtils;
  const { sectionHead, sectionBody } = htmlText?.myHashMap ?? {};
  const sections = sectionBody?.map((body, index) => decodeHTMLEntities(sectionHead?.[index] ?? '') + body);
  const text = sections?.join('') || content || '';
  const markup = isEncodedHTML(text) ? nl2br(removeAttributes(decodeHTML(text), WEB_LAYOUT)) : text;
  return cleanHtml(decodeHTMLEntities(markup));
}
