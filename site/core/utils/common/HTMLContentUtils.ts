import { cleanHtml } from './cleanHtml';

const TAGS = {
  DTD: 'dtd',
  ROOT: 'html',
  DOCUMENT_METADATA: 'base head link meta style title',
  SECTIONS: 'address article aside body footer h1 h2 h3 h4 h5 h6 header nav section',
  GROUPING_CONTENT: 'blockquote dd div dl dt figcaption figure hr li main ol p pre ul',
  TEXT_LEVEL_SEMANTICS:
    'a abbr b bdi bdo br cite code data dfn em i kbd mark q rb rp rt rtc ruby s samp small span strong sub sup time u var wbr',
  EDITS: 'del ins',
  EMBEDDED_CONTENT: 'area audio embed iframe img map object param source track video',
  TABULAR_DATA: 'caption col colgroup table tbody tfoot thead td th tr',
  FORMS:
    'button datalist fieldset form keygen input label legend meter optgroup option output progress select textarea',
  SCRIPTING: 'canvas noscript script template',
};

// Nothing in this document runs or loads.
const inertDocument = document.implementation.createHTMLDocument();

function readInert(html: string) {
  const container = inertDocument.createElement('div');
  container.innerHTML = html;
  return container;
}

/**
 * Prepares pages and banners of the content service, which were written for the web site. The last four return clean
 * HTML; what the others return has to pass one of them before it goes into the page.
 */
export const HTMLContentUtils = {
  getAllHTMLTagsFromSpec: () => Object.values(TAGS).join(' ').split(' '),

  /** Whether the text holds markup written with entities; when strict, only before a known tag name. */
  isEncodedHTML(text: string, strict = false) {
    const names = strict ? `(?:${HTMLContentUtils.getAllHTMLTagsFromSpec().join('|')})` : '';
    return new RegExp(`&lt;${names}`, 'i').test(text);
  },

  /** The text with its entities decoded and its tags dropped: the source of a page that was written with entities. */
  decodeHTML: (text: string) => readInert(text).textContent,

  /** The markup of a text that may have been written with entities. */
  toMarkup: (text: string, strict = false) =>
    HTMLContentUtils.isEncodedHTML(text, strict) ? HTMLContentUtils.decodeHTML(text) : text,

  decodeHTMLEntities: (text: string) => text.replaceAll('&lt;', '<').replaceAll('&gt;', '>'),

  /** Removes layout attributes, except those with an unusual value. */
  removeAttributes: (html: string, names: string[]) =>
    html.replace(new RegExp(`\\s(?:${names.join('|')})=["'][\\w\\-%:;\\s]+["']`, 'gi'), ''),

  /** Removes the opening and closing tags of one name; what stands between them stays. */
  removeTAG: (html: string, name: string) =>
    html.trim().replace(new RegExp(`<\\s*${name}(?![\\w-])[^>]*>|\\s*</\\s*${name}>`, 'gi'), ''),

  nl2br: (text: string) => text.replaceAll('\n', '<br />'),

  removeTags: (text: string | null | undefined) => (text ?? '').replace(/<.*?>/g, ''),

  decodeHTMLasHTML: cleanHtml,
  removeInlineEventHandlers: cleanHtml,
  removeScriptTags: cleanHtml,

  /** Clean HTML whose relative links and pictures lead to the content site; routes of the app stay routes. */
  convertRelativeLinksToAbsolute(html: string, base: string) {
    const container = readInert(cleanHtml(html));
    for (const element of container.querySelectorAll('a[href], img[src]')) {
      const name = element.matches('a') ? 'href' : 'src';
      element.setAttribute(name, absolute(element.getAttribute(name) as string, base));
    }
    return container.innerHTML;
  },
};

function absolute(link: string, base: string) {
  if (link.startsWith('//')) return `https:${link}`;
  if (/^(?:#|[a-z][a-z\d+.-]*:)/i.test(link)) return link;
  return `${base}/${link.replace(/^[./]*\//, '')}`;
}
