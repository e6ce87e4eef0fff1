// biome-ignore-all lint/performance/useDomNodeTextContent: only what is drawn counts here
import type { Page } from 'playwright-core';
import { whenQuiet } from './network';

/** What a player has before them. */
export type Sight = ReturnType<typeof look>;

/** In milliseconds. Only a page that never comes to rest takes this long. */
const PATIENCE = 25_000;
/** The skin's ways to say that something is still to come. */
const WAITING = '.loader, .dots, .skeleton, .is-awaited, .is-loading';

/** The page once it has all that it asked for and waits no more, or as it stands when that doesn't happen. */
export async function sightAtRest(page: Page): Promise<Sight> {
  const end = Date.now() + PATIENCE;
  for (;;) {
    await page.evaluate(untilDrawn, { marks: WAITING, end });
    await whenQuiet(page);
    const sight = await page.evaluate(look, WAITING);
    if (!(sight.isEmpty || sight.waiting || sight.isMoving) || Date.now() > end) return sight;
  }
}

/** Runs in the page. */
async function untilDrawn({ marks, end }: { marks: string; end: number }) {
  const isDrawn = () =>
    document.querySelector('#pageContent > *, dialog[open]') &&
    ![...document.querySelectorAll(marks)].some((mark) => mark.checkVisibility());
  while (!isDrawn() && Date.now() < end) await new Promise((resolve) => setTimeout(resolve, 20));
}

/** Runs in the page. */
function look(marks: string) {
  const all = (selector: string, within: ParentNode = document) => [...within.querySelectorAll<HTMLElement>(selector)];
  const shown = (selector: string) => all(selector).filter((element) => element.checkVisibility());
  const name = (element: Element) => `${element.localName}${element.id && '#'}${element.id} ${element.classList}`;
  const kind = (element: Element) => `${element.localName} ${element.classList} ${element.getAttributeNames()}`;
  const content = document.querySelector('#pageContent') as HTMLElement;
  const popup = all('dialog[open]').at(-1);

  const spoken = ['aria-label', 'alt', 'title', 'placeholder'].flatMap((attribute) =>
    shown(`[${attribute}]`).map((element) => element.getAttribute(attribute)),
  );
  const typed = shown('input:not([type=radio], [type=checkbox]), textarea').map((it) => (it as HTMLInputElement).value);
  // The app's frame cuts off what would make the page scroll, so it is asked too.
  const frames = [document.documentElement, ...all('#container, dialog[open], dialog[open] > *')];

  return {
    address: location.hash.slice(1),
    hasPopup: popup !== undefined,
    isForTesters: content.querySelector('.debug-page') !== null,
    isEmpty: !popup && !content.innerText.trim() && !content.querySelector('iframe[src]'),
    /** What slides in is too wide until it has arrived. */
    isMoving: content.getAnimations({ subtree: true }).some(({ playState }) => playState === 'running'),
    waiting: shown(marks).map(name)[0],
    tooWide: frames.filter((frame) => frame.scrollWidth > frame.clientWidth).map(name)[0],
    words: [document.title, document.body.innerText, ...spoken, ...typed].join('\n').split('\n'),
    links: all('a[href^="#"]').map((link) => link.getAttribute('href')?.slice(1) ?? ''),
    /** Of each part that can be reached, the kinds of its elements: the same for one screen with other data. */
    builds: (popup ? [popup] : all('#container > *')).map((part) =>
      [all('h1').length, Boolean(document.title), ...new Set(all('*', part).map(kind).sort())].join(),
    ),
  };
}
