import createPurifier from 'dompurify';

// Everything that a service or a content document sends as markup passes here, once, before it goes into the page.

const LINKS = /^(?:(?:https?|tel|mailto):|#|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i;

const purifier = createPurifier(window);

purifier.addHook('afterSanitizeAttributes', (element) => {
  // A page opened in a new window must not reach back into the app.
  if (element.getAttribute('target') === '_blank') element.setAttribute('rel', 'noopener noreferrer');
});

const RULES = {
  ALLOWED_URI_REGEXP: LINKS,
  ALLOW_DATA_ATTR: true,
  ADD_ATTR: ['target'],
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'svg', 'math'],
  FORBID_ATTR: ['style'],
  USE_PROFILES: { html: true },
};

/** Outside HTML without scripts, frames, event handlers or odd links; classes, ids and `data-` marks stay. */
export const cleanHtml = (html: unknown): string => purifier.sanitize(String(html ?? ''), RULES);
