/*
 * Renders the gallery page once from the query in the address, then leaves one click handler on
 * the document that opens and closes dialogs. As the handler sits on the document and not on the
 * buttons, it needs no binding to the markup that is filled in as strings. A screen name that is
 * not in `screens` falls back to the sections of the pieces and parts.
 */
import { parts } from './parts';
import { pieces } from './pieces';
import { screens } from './screens';

/**
 * `?screen=home` shows a whole screen in the page frame, `?text=18` another text zoom of the phone;
 * without a screen, every piece in every state.
 */
const query = new URLSearchParams(location.search);
const screen = screens[query.get('screen') ?? ''];

document.documentElement.style.fontSize = `${query.get('text') ?? 16}px`;
fill(
  '#header',
  screen?.header ?? '<div class="header-bar"><h1 class="header-bar__title">Pieces of the look</h1></div>',
);
fill('#pageContent', screen?.content ?? overview());
document.body.insertAdjacentHTML('beforeend', screen?.above ?? '');
// The `!!` is needed: `toggleAttribute` with undefined as its second argument flips the attribute,
// which would make a page inert that has nothing above it.
document.querySelector('#container')!.toggleAttribute('inert', !!screen?.above);

document.addEventListener('click', ({ target }) => {
  if (!(target instanceof Element)) return;
  // A click often lands on the icon inside a button, so `closest` climbs to the element that
  // carries the attribute.
  const opener = target.closest<HTMLElement>('[data-opens]');
  if (opener) document.querySelector<HTMLDialogElement>(`#${opener.dataset.opens}`)?.showModal();
  if (target.closest('[data-closes]')) target.closest('dialog')?.close();
});

function fill(place: string, markup: string) {
  document.querySelector(place)!.innerHTML = markup;
}

function overview() {
  const links = Object.keys(screens).map((name) => `<a class="pill" href="?screen=${name}">${name}</a>`);
  // `parts` is spread second: a title found in both would keep its place among `pieces` but show
  // the markup from `parts`.
  const sections = Object.entries({ ...pieces, ...parts }).map(
    ([title, markup]) => `<section><div class="section-head"><h2>${title}</h2></div>${markup}</section>`,
  );
  return `<div class="stack"><div class="pills">${links.join('')}</div>${sections.join('')}</div>`;
}
