import { MobileConfig } from 'site/config/MobileConfig';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';

const LAYOUT = ['class', 'width', 'cellspacing', 'cellpadding', 'border', 'align'];

/** A text of the content site as clean markup: decoded, without the site's layout, its links leading there. */
export function articleMarkup(text: unknown): string {
  const { toMarkup, removeAttributes, convertRelativeLinksToAbsolute } = HTMLContentUtils;
  const markup = removeAttributes(toMarkup(typeof text === 'string' ? text : ''), LAYOUT);
  const withSchemes = markup.replace(/(href=["'])(?=www\.)/gi, '$1https://');
  return convertRelativeLinksToAbsolute(withSchemes, MobileConfig.cms.baseUrl);
}
