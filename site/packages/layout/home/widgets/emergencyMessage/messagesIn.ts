import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';

interface Message {
  html: string;
  canBeClosed: boolean;
}

/** The message bars of a body, which may be written with entities; what stands around them doesn't count. */
export function messagesIn(body: string): Message[] {
  // Clean pages have no buttons, but a bar with one may be closed.
  const clean = cleanHtml(HTMLContentUtils.toMarkup(body).replace(/<(\/?)button\b/gi, '<$1span'));
  const page = new DOMParser().parseFromString(clean, 'text/html');
  return [...page.querySelectorAll('div.messagebar')].map((bar) => {
    const close = bar.querySelector('span.close');
    close?.remove();
    return { html: bar.innerHTML, canBeClosed: !!close };
  });
}
