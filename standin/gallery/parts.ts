/*
 * Collects further sections for the gallery, each a title with finished markup, which the gallery
 * page lists after those of `pieces`. Small local helpers build what repeats: buttons that open a
 * dialog, the dialogs themselves, lines of a board and header bars. They are constants that the
 * templates of `parts` call while the module loads, so they must stand above it; one moved below
 * would throw at import. The two style sheets are imported for their effect alone and bring no
 * names into the code.
 */
import { balls, icon, iconButton } from './markup';
import 'site/game/common/views/numberPicker.css';
import 'site/packages/featureTourManager/featureTour.css';

/**
 * Only writes the id into `data-opens`; the opening is done by the click handler of the gallery
 * page, which looks for `#` plus that id and calls `showModal` on what it finds. With 'failure'
 * the button leads to the dialog whose `id` is `failure`. The id therefore has to be valid in a
 * CSS selector as it stands, without spaces and not beginning with a digit.
 */
const opener = (id: string, text: string) =>
  `<button type="button" class="button button--second" data-opens="${id}">${text}</button>`;

/**
 * The dialog takes its accessible name from the element with the id `${id}-title`, which `markup`
 * has to bring: for 'success' that is the heading `success-title`. `replace` with a string changes
 * the first match only, and that is the class of the close button, which becomes `icon-button
 * popup__close`; a change to how `iconButton` orders its attributes could move that match.
 * `data-closes` makes the page's click handler close the nearest dialog around the button.
 */
const dialog = (id: string, markup: string) =>
  `<dialog class="popup" id="${id}" aria-labelledby="${id}-title"><div class="dialog">${iconButton('x', 'Close', ' data-closes').replace('icon-button', 'icon-button popup__close')}${markup}</div></dialog>`;

/**
 * The name of the play and its balls sit inside one button, so a press anywhere on them counts as
 * editing. For that reason `markup` must hold no button or link of its own, and the trash button
 * is placed beside the edit button, not in it. `number` appears both in the visible name and in
 * the trash button's label, which keeps the labels of several lines apart.
 */
const editable = (number: number, markup: string) => `<li class="board__line">
  <button type="button" class="board__edit"><span class="board__name">Play ${number} ${icon('pencil')}</span>${markup}</button>
  ${iconButton('trash', `Remove play ${number}`)}
</li>`;

/**
 * Draws a play that has no numbers yet, always as five empty balls. `state` is a class put on each
 * of the five, not on the row: with 'is-invalid' every ball is marked, without it they stay
 * neutral.
 */
const emptyBalls = (state = '') =>
  `<span class="balls">${`<span class="ball ball--empty ${state}"></span>`.repeat(5)}</span>`;

/**
 * Puts the menu button first and leaves the rest of the bar to `markup`. The section shows it
 * three times: for a visitor with a button to sign in, for a player with name, balance and points,
 * and with nothing but a spacer and a Cancel button.
 */
const headerBar = (markup: string) => `<div class="header-bar">${iconButton('list', 'Menu')}${markup}</div>`;

/** The pieces that one or two features have brought along. */
export const parts: Record<string, string> = {
  Header: `<div class="stack">
    ${headerBar(`<a class="header-bar__brand" href="#"><span>Korvel Lottery</span></a><button type="button" class="header-bar__chip">${icon('user-circle')}<span class="header-bar__club">Tolvern Club</span><span class="header-bar__join">Sign in or join</span></button>`)}
    ${headerBar(`<a class="header-bar__brand" href="#"><span>Korvel Lottery</span></a><div class="header-bar__player"><a class="header-bar__part" href="#" aria-label="My Account">${icon('user-circle')}</a><a class="header-bar__part header-bar__part--spare" href="#"><span class="header-bar__name">Sam</span></a><a class="header-bar__part" href="#"><span>$24.50</span><span>120 Points</span></a></div>`)}
    ${headerBar('<i class="header-bar__space"></i><button type="button" class="header-bar__part">Cancel</button>')}
  </div>`,

  'Plays to change': `<div class="board is-powerball">
    <div class="board__body board__head"><span><i class="game-image is-powerball">Powerball</i><small class="note">4 plays</small></span><strong class="amount">$8.00</strong></div>
    <div class="board__tear"></div>
    <ul class="list">
      ${editable(1, balls([5, 12, 23, 34, 45], undefined, '<abbr class="balls__mark" title="Quick Pick">QP</abbr>'))}
      <li class="board__line board__line--removed"><button type="button" class="button button--quiet button--small">${icon('arrow-clockwise')}Undo</button><span class="note">Play 2 was removed.</span></li>
      ${editable(3, emptyBalls())}
      ${editable(4, emptyBalls('is-invalid'))}
    </ul>
    <div class="board__body"><div class="board__more"><button type="button" class="button button--quiet button--small">See details</button>${iconButton('trash', 'Delete')}</div></div>
  </div>
  <p><span class="balls"><span class="ball ball--red">Q♥</span><span class="ball">7♠</span></span></p>`,

  'Number picker': `<div class="card"><div class="card__body number-picker is-powerball">
    <div class="number-picker__chosen">${balls([5, 12, 23])}${iconButton('backspace', 'Backspace')}</div>
    <p class="field__message" role="alert">Please pick two more numbers.</p>
    <dl class="hot-and-cold"><div><dt>${icon('flame')}HOT</dt><dd>7 19 23 <b>4</b></dd></div><div><dt>${icon('snowflake')}COLD</dt><dd>2 31 66 <b>9</b></dd></div></dl>
  </div></div>`,

  'Choices of a popup': `<div class="card"><div class="card__body stack">
    <div class="choices"><button type="button" class="pill" aria-pressed="true">1</button><button type="button" class="pill" aria-pressed="false">2</button><button type="button" class="pill" aria-pressed="false">5</button><button type="button" class="pill" disabled>10</button></div>
    <div class="choices choices--lines"><button type="button" class="pill" aria-pressed="false">7 Numbers<small>21 Tickets</small></button><button type="button" class="pill" aria-pressed="true">8 Numbers<small>56 Tickets</small></button></div>
  </div></div>`,

  'Steps by name': `<div class="game-face is-megamillions"><ol class="stages"><li class="is-complete">Playing Options</li><li class="is-active" aria-current="step">Add Plays</li><li>Draw Options</li></ol></div>`,

  'Explained step': `<section class="card card__body slide"><h3><span class="slide__number">1</span> Pick your numbers</h3><p>Mark them on the playslip, or take a Quick Pick.</p></section>`,

  'Results on a tile': `<article class="tile is-pick3"><div class="tile__body">
    <div class="tile__result tile__result--dense"><p class="tile__pair"><span>${icon('sun')} Midday</span><span>12/26/2026</span></p>${balls([4, 0, 9])}</div>
    <div class="tile__result tile__result--dense"><p class="tile__pair"><span>${icon('moon')} Evening</span><span>12/25/2026</span></p><span class="not-available">Not Available</span></div>
    <p class="tile__promotion">White Balls Remaining: 3</p>
  </div></article>`,

  'Card with a picture': `<aside class="card"><span class="picture picture--scratch picture--tide card__image"></span>${iconButton('x', 'Close').replace('icon-button', 'icon-button card__close')}
    <div class="card__body"><div class="card__head"><h3 class="card__title">Subscription</h3>${iconButton('info', 'Information')}</div>Plays every draw until you stop it.</div></aside>`,

  'Marked field': `<div class="card"><div class="card__body stack">
    <div class="field field--marked is-valid"><label class="field__label" for="marked">First Name</label><input class="field__input" id="marked" value="Sam" /></div>
    <div class="field field--marked is-invalid"><label class="field__label" for="wrong">Last Name</label><input class="field__input" id="wrong" value="7" aria-invalid="true" /></div>
  </div></div>`,

  'Even table, long facts': `<div class="card"><table class="table table--even"><thead><tr><th>Match</th><th>Odds</th></tr></thead><tbody><tr><th>5 + 1</th><td>1 : 292,201,338</td></tr></tbody></table>
    <div class="card__body"><dl class="facts"><dt>Draw Dates</dt><dd class="is-wide">Mon, 12/28/2026, Wed, 12/30/2026, Sat, 01/02/2027</dd></dl></div></div>`,

  'Small print': `<p class="notice"><b class="notice__mark" aria-hidden="true">18+</b><span>Must be 18 or older to play.</span></p>`,

  'Kinds of popup': `<div class="buttons">${opener('failure', 'Failure')}${opener('success', 'Success')}${opener('code', 'Code')}${opener('tour', 'Feature tour')}</div>
    ${dialog('failure', `<div class="popup__dialog">${icon('x-circle')}<h2 id="failure-title">Error</h2><p class="dialog__text">Your play was not saved.</p><button type="button" class="button" data-closes>OK</button></div>`)}
    ${dialog('success', `<div class="popup__dialog">${icon('check-circle')}<h2 id="success-title">Success</h2><p class="dialog__text">Your play was saved.</p><button type="button" class="button" data-closes>OK</button></div>`)}
    ${dialog('code', '<h2 id="code-title">Upgrade Token</h2><p class="popup__code">482 915</p>')}
    <dialog class="feature-tour show-left show-top" id="tour" aria-labelledby="tour-title" style="--x: 50vw; --y: 70vh; --spot: 50px">
      <i class="feature-tour__arrow" style="left: 50vw; bottom: calc(30vh + 70px)"></i>
      <section class="feature-tour__tip" style="left: 15vw; bottom: calc(30vh + 70px)"><h2 id="tour-title">Something new</h2><p>It is explained here.</p><button type="button" class="button button--small" data-closes>Got it</button></section>
    </dialog>`,
};
