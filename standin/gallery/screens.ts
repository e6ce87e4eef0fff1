/*
 * Puts together whole sample pages from the shared markup and offers them by name. The strings are
 * built from the inside out while the module loads: header, content and the sheet first, then
 * `screens`, which only refers to them. The gallery page picks one entry by the `screen` value in
 * the address and spreads its parts over the frame.
 */
import {
  balls,
  board,
  drawings,
  favorites,
  gameTile,
  icon,
  iconButton,
  quickActions,
  scratchTile,
  signIn,
} from './markup';

/**
 * `header` replaces what is inside `#header` and `content` what is inside `#pageContent`. When
 * `above` is set, it is appended to the body and `#container` becomes inert.
 */
interface Screen {
  header: string;
  content: string;
  /** What lies over the page. */
  above?: string;
}

/**
 * Shared by 'home' and 'sign-in', so a change shows on both.
 */
const homeHeader = `<div class="header-bar">
  ${iconButton('list', 'Menu')}
  <a class="header-bar__brand" href="#">Korvel Lottery</a>
  <a class="header-bar__chip" href="#">${icon('user-circle')}<span>Tolvern<br />Club</span></a>
  ${favorites}
</div>`;

const home = `<h1 class="sr-only">Home</h1>
<div class="stack">
  <section>
    <div class="section-head"><h2>Draw Games</h2><a href="#">View All</a></div>
    <div class="carousel"><div class="carousel__track">
      ${gameTile('is-powerball', 'Powerball', '$ 412 Million', balls([5, 12, 23, 34, 45], 7, '<b class="balls__times">X3</b>'))}
      ${gameTile('is-pick3', 'Pick 3', '$600', balls([4, 0, 9]))}
      ${gameTile('is-megamillions', 'Mega Millions', '$ 96 Million', balls([8, 17, 29, 51, 66], 12))}
    </div></div>
  </section>
  ${quickActions}
  <section>
    <div class="section-head"><h2>Scratch-Offs</h2><a href="#">View All</a></div>
    <div class="carousel carousel--small"><div class="carousel__track">
      ${scratchTile('ember', 'Ember Gold', '$10')}
      ${scratchTile('fern', 'Night Fern', '$3')}
      ${scratchTile('tide', 'Tide Line', '$5')}
      ${scratchTile('lantern', 'Red Lantern', '$2')}
      ${scratchTile('frost', 'First Frost', '$20')}
      ${scratchTile('kite', 'High Kite', '$1')}
    </div></div>
  </section>
</div>`;

/**
 * The total is fixed text and does not follow the controls. It fits the state drawn here: two
 * lines in `board`, 1 drawing checked and Power Play on, so 2 plays at $3.00, of which $1.00 is
 * the Power Play, make $6.00. Change it along with any of these.
 */
const wizard = `<div class="stack">
  <div class="bleed game-face is-powerball">
    <div class="game-face__row">
      <span><i class="game-image is-powerball">Powerball</i><small>Mon, 12/28/2026</small></span>
      <span><small>Estimated Jackpot Amount</small><strong>$ 412 Million</strong></span>
    </div>
    <div class="steps" role="img" aria-label="Step 2 of 3"><i class="is-complete"></i><i class="is-active"></i><i></i></div>
  </div>
  <section class="board is-powerball" aria-label="Your plays">
    ${board}
    <div class="board__tear"></div>
    <div class="board__body buttons"><button type="button" class="button button--second">Quick Pick</button><button type="button" class="button button--second">Pick Numbers</button></div>
  </section>
  <section class="card" aria-label="Options">
    <div class="card__body">${drawings}</div>
    <div class="card__body"><label class="switch"><span>Power Play®<small>+ $1.00 a play</small></span><input type="checkbox" role="switch" checked /></label></div>
    <div class="card__body"><label class="switch"><span>Double Play®<small>+ $1.00 a play</small></span><input type="checkbox" role="switch" /></label></div>
  </section>
  <div class="bottom-bar"><p class="bottom-bar__total">2 plays, 1 draw<strong>$6.00</strong></p><button type="button" class="button">Continue</button></div>
</div>`;

/**
 * `more` adds classes to the link, not to the list item: `row--next` alone for some rows, and
 * `row--next row--down` for the last one.
 */
const menuRow = (name: string, text: string, more = '') =>
  `<li><a class="row ${more}" href="#">${icon(name)}<span class="row__text">${text}</span></a></li>`;

const menu = `<div class="menu stack">
  <h1 class="sr-only">Menu</h1>
  ${quickActions}
  <ul class="card list">
    ${menuRow('house', 'Home')}
    ${menuRow('cards', 'Draw Games', 'row--next')}
    ${menuRow('ticket', 'Scratch-Offs')}
    ${menuRow('gift', 'Second Chance / Tolvern Club', 'row--next')}
    ${menuRow('heart', 'My Favorites')}
    ${menuRow('game-controller', 'Player Tools', 'row--next')}
    ${menuRow('shield-check', 'Responsible Play')}
    ${menuRow('question', 'About Us', 'row--next row--down')}
  </ul>
</div>`;

/**
 * Uses a section with the role of a dialog instead of a `dialog` element, so it is visible at once
 * without `showModal`. The browser then does not block the page behind it, which is why the
 * gallery page sets `inert` there.
 */
const signInSheet = `<div class="popup"><section class="sheet" role="dialog" aria-modal="true" aria-labelledby="sheet-title">
  <div class="sheet__head"><h2 id="sheet-title">Sign In</h2>${iconButton('x', 'Close')}</div>
  ${signIn}
</section></div>`;

/**
 * The keys are the values of `?screen=` and also the texts of the links on the overview page, so a
 * new entry gets its link without further work. They go into the address unencoded; keep them to
 * letters and hyphens, like 'sign-in'. That entry reuses the home page whole and differs from it
 * only by the sheet above.
 */
export const screens: Record<string, Screen> = {
  home: { header: homeHeader, content: home },
  wizard: {
    header: `<div class="header-bar">${iconButton('caret-left', 'Back')}<h1 class="header-bar__title">Choose your numbers</h1>${favorites}</div>`,
    content: wizard,
  },
  menu: {
    header: `<div class="header-bar"><i class="header-bar__space"></i>${iconButton('x', 'Close')}</div>`,
    content: menu,
  },
  'sign-in': { header: homeHeader, content: home, above: signInSheet },
};
