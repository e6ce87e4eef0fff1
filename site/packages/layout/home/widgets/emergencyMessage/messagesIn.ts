import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';

interface Message {
  html: string;
  canBeClosed: boolean;
}

/** The message bars of a body, which may be written with entities; what stands around them doesn't count. */
export function messagesIn(body: string): Message[] {
  const html = HTMLContentUtils.isEncodedHTML(body) ? HTMLContentUtils.decodeHTML(body) : body;
  const page = new DOMParser().parseFromString(html, 'text/html');
  return [...page.querySelectorAll('div.messagebar')].map((bar) => {
    const close = bar.querySelector('button.close');
    close?.remove();
    return { html: cleanHtml(bar.innerHTML), canBeClosed: !!close };
  });
}
