/*
 * Holds the main sections of the gallery as finished strings, one for each kind of control or
 * block, with its states side by side. The gallery page turns the title of an entry into a heading
 * and places the markup under it, in the order of the entries. The markup comes partly from the
 * shared builders and partly from the helpers defined here. Everything is put together once, while
 * the module loads, so the helpers have to be defined before `pieces`, and values such as prices
 * and dates are fixed text that no state changes.
 */
import { balls, board, drawings, gameTile, icon, iconButton, quickActions, scratchTile } from './markup';

/**
 * The key is the CSS class that gives an element the look of a game, and the value is the name
 * shown to the reader. Both sections that go through `eachGame` take their games from here, so a
 * line added to this record appears in 'Game tile' and in 'Game names' at once, at the same place
 * in the order. The class needs styles of its own elsewhere; adding it here only puts it into the
 * markup.
 */
const games: Record<string, string> = {
  'is-powerball': 'Powerball',
  'is-megamillions': 'Mega Millions',
  'is-pick3': 'Pick 3',
  'is-pick4': 'Pick 4',
  'is-pick6': 'Pick 6',
  'is-cash4': 'Cash 4',
  'is-cash5': 'Cash 5',
  'is-pellmark': 'Pellmark',
  'is-bubblix': 'Bubblix',
  'is-brisktab': 'Brisktab',
  'is-keno': 'Keno',
  'is-snapquill': 'Snapquill',
  'is-handfort': 'Handfort',
};

/**
 * Calls `draw` once for each entry of `games`, in the order in which they are written, and joins
 * the results into one string. The empty separator matters: an array put straight into a template
 * would be joined with commas, which would show up between the tiles. For the first entry `draw`
 * receives 'is-powerball' and 'Powerball', which is the order that `gameTile` expects for its
 * first two arguments.
 */
const eachGame = (draw: (game: string, name: string) => string) =>
  Object.entries(games)
    .map(([game, name]) => draw(game, name))
    .join('');

/**
 * Frames an input with its label and message, but does not touch the input itself. The caller's
 * `input` must therefore carry the same `id`, or the label points at nothing, and it has to set
 * `aria-invalid` and `aria-describedby` on its own. With the id 'zip' the message gets the id
 * `zip-message`, which is what that input refers to. `state` is a class on the outer element, such
 * as `is-invalid` or `is-valid`. Without a message the paragraph is still there, only empty.
 */
const field = (id: string, label: string, input: string, state = '', message = '') => `<div class="field ${state}">
  <label class="field__label" for="${id}">${label}</label>
  ${input}
  <p class="field__message" id="${id}-message">${message}</p>
</div>`;

/**
 * Wraps markup in a card with one padded body. Sections whose content is not to sit in that body
 * write the card out themselves: in 'List and rows' the list is itself the card, and in 'Table'
 * the table is a direct child of it. An extra class on the outer element goes into `more`.
 */
const card = (markup: string, more = '') => `<div class="card ${more}"><div class="card__body">${markup}</div></div>`;

/**
 * `kind` picks the colouring through a class and `name` picks the icon; they are separate because
 * the names differ, as with 'error', which is shown with the icon 'warning'. The Dismiss button
 * carries no `data-closes`, so the click handler of the gallery page does nothing with it and the
 * toast stays in view.
 */
const toast = (kind: string, name: string, text: string) =>
  `<div class="toast toast--${kind}">${icon(name)}<p class="toast__text">${text}</p>${iconButton('x', 'Dismiss')}</div>`;

/**
 * The key is the visible heading of the section, so renaming one changes the page. In 'Balls' the
 * picker counts from index 0 but shows index + 1: the indices 4, 11 and 16 appear as the pressed
 * balls 5, 12 and 17, and index 20 as the disabled ball 21. In 'Ticket tile' each name serves
 * twice, as the end of the picture's class and as the title. In 'Sheet and dialog' both Keep and
 * Remove merely close the dialog, since `data-closes` is all they carry.
 */
export const pieces: Record<string, string> = {
  Button: card(`<div class="stack">
    <div class="buttons"><button type="button" class="button">Primary</button><button type="button" class="button button--second">Second</button></div>
    <div class="buttons"><button type="button" class="button button--quiet">Quiet</button><button type="button" class="button button--danger">Delete</button></div>
    <div class="buttons"><button type="button" class="button" disabled>Off</button><button type="button" class="button is-loading">Paying</button></div>
    <button type="button" class="button button--wide">${icon('shopping-cart')}Add to Cart</button>
    <div><button type="button" class="button button--small button--second">Small</button> ${iconButton('share', 'Share')} ${iconButton('trash', 'Remove')}</div>
  </div>
  <div class="game-face is-cash5"><button type="button" class="button button--light button--wide">Play Now</button></div>`),

  Field: card(`<div class="stack">
    ${field('name', 'First Name', '<input class="field__input" id="name" placeholder="As on your ID" />', '', 'As it stands on your ID.')}
    ${field('zip', 'ZIP Code', '<input class="field__input" id="zip" value="123" aria-invalid="true" aria-describedby="zip-message" />', 'is-invalid', 'A ZIP code has five digits.')}
    ${field('code', 'Promotion Code', '<input class="field__input" id="code" value="SPRING" />', 'is-valid', '$5.00 will be added.')}
    ${field('pin', 'Password', `<div class="field__box"><input class="field__input" id="pin" type="password" value="secret" />${iconButton('eye', 'Show the password')}</div>`)}
    <div class="field-row">
      ${field('state', 'State', '<div class="field__box field__box--select"><select class="field__input" id="state"><option>KV</option></select></div>')}
      ${field('account', 'Account', '<input class="field__input" id="account" value="203 441" readonly />')}
    </div>
    ${field('note', 'Message', '<textarea class="field__input" id="note"></textarea>')}
  </div>`),

  'Checkbox, radio, switch': card(`
    <label class="check"><input type="checkbox" checked />Keep me signed in</label>
    <label class="check"><input type="checkbox" />Send me the news</label>
    <label class="check is-invalid"><input type="checkbox" />I am 18 or older</label>
    <label class="check"><input type="checkbox" checked disabled />Always on</label>
    <label class="check"><input type="radio" name="pay" checked />Card</label>
    <label class="check"><input type="radio" name="pay" />Bank account</label>
    <label class="switch"><span>Power Play®<small>+ $1.00 a play</small></span><input type="checkbox" role="switch" checked /></label>
    <label class="switch"><span>Double Play®<small>+ $1.00 a play</small></span><input type="checkbox" role="switch" /></label>
    <label class="switch"><span>Not offered</span><input type="checkbox" role="switch" disabled /></label>`),

  'Segments and pills': card(`<div class="stack">
    ${drawings}
    <div class="segments"><button type="button" aria-pressed="true">Straight</button><button type="button" aria-pressed="false">Box</button><button type="button" disabled>Pair</button></div>
    <div class="pills"><button type="button" class="pill is-selected">All</button><button type="button" class="pill">$1</button><button type="button" class="pill">$2</button><button type="button" class="pill">${icon('funnel')}Filter</button><label class="pill"><input type="checkbox" checked />New</label><button type="button" class="pill" disabled>Sold out</button></div>
  </div>`),

  'List and rows': `<ul class="card list">
    <li><a class="row row--next" href="#">${icon('user-circle')}<span class="row__text">My Account<span class="row__note">sam@example.com</span></span></a></li>
    <li><a class="row row--next" href="#">${icon('wallet')}<span class="row__text">Balance</span><span class="row__value">$24.50</span></a></li>
    <li><a class="row row--next is-unread" href="#">${icon('bell')}<span class="row__text">Messages</span><b class="badge">2</b></a></li>
    <li><a class="row is-selected" href="#" aria-current="true">${icon('ticket')}<span class="row__text">Selected</span></a></li>
    <li class="row"><span class="row__text">Plain row</span><span class="row__value">12/28/2026</span></li>
  </ul>`,

  Accordion: `<div class="card">
    <details class="accordion" open><summary class="accordion__head">How do I claim a prize?</summary><div class="accordion__body">Up to $599 at any retailer, above that by mail.</div></details>
    <details class="accordion"><summary class="accordion__head">Where can I play?</summary><div class="accordion__body">Anywhere in the state.</div></details>
  </div>`,

  Tabs: `<div class="card"><div class="tabs" role="tablist"><button type="button" role="tab" aria-selected="true">Active</button><button type="button" role="tab" aria-selected="false">Past</button><button type="button" role="tab" aria-selected="false">Winners</button></div><div class="card__body">Tickets whose drawings are still to come.</div></div>`,

  Balls: card(`<div class="stack is-powerball">
    ${balls([5, 12, 23, 34, 45], 7, '<b class="balls__times">X3</b>')}
    <span class="balls"><span class="ball is-match">5</span><span class="ball">12</span><span class="ball is-match">23</span><span class="ball ball--empty"></span><span class="ball ball--empty"></span></span>
    <span class="balls balls--small"><span class="ball">5</span><span class="ball">12</span><span class="ball">23</span><span class="ball ball--extra">7</span></span>
    <div class="picker">${Array.from({ length: 21 }, (_, index) => `<button type="button" class="ball" aria-pressed="${[4, 11, 16].includes(index)}"${index === 20 ? ' disabled' : ''}>${index + 1}</button>`).join('')}</div>
  </div>`),

  Board: `<div class="board is-powerball">${board}<div class="board__tear"></div><div class="board__body"><dl class="facts"><dt>Drawing</dt><dd>Mon, 12/28/2026</dd><dt>Total</dt><dd>$6.00</dd></dl></div></div>`,

  'Game tile': `<div class="carousel"><div class="carousel__track">${eachGame((game, name) => gameTile(game, name, '$ 412 Million', balls([5, 12, 23, 34], 7)))}</div></div>`,

  'Ticket tile': `<div class="carousel carousel--small"><div class="carousel__track">${['ember', 'fern', 'tide', 'lantern', 'frost', 'kite'].map((name) => scratchTile(name, name, '$5')).join('')}</div></div>
    <div class="carousel__dots"><button type="button" class="is-active" aria-label="Page 1" aria-current="true"></button><button type="button" aria-label="Page 2"></button></div>`,

  'Game names': card(
    `<div class="pills">${eachGame((game, name) => `<i class="game-image ${game}">${name}</i>`)}</div>`,
  ),

  'Quick actions': quickActions,

  'Banner and toast': `<div class="stack">
    <a class="banner banner--promo is-pick6" href="#">${icon('gift')}<span><strong>Two plays for one</strong>On Pick 6, until Sunday.</span></a>
    <div class="banner">${icon('info')}<p>Drawings are held at 10:57 PM.</p></div>
    <div class="banner banner--success">${icon('check-circle')}<p>You won $12.00.</p></div>
    <div class="banner banner--error">${icon('warning')}<p>Your card has expired.</p></div>
    ${toast('info', 'info', 'Prices were updated.')}
    ${toast('success', 'check-circle', 'Saved to your favorites.')}
    ${toast('error', 'warning', 'We could not reach the lottery. Please try again.')}
  </div>`,

  'Sheet and dialog': `<div class="buttons"><button type="button" class="button button--second" data-opens="sheet">Sheet</button><button type="button" class="button button--second" data-opens="dialog">Dialog</button></div>
    <dialog class="popup" id="sheet" aria-labelledby="sheet-title"><div class="sheet"><div class="sheet__head"><h2 id="sheet-title">Sort by</h2>${iconButton('x', 'Close', ' data-closes')}</div>
      <label class="check"><input type="radio" name="sort" checked />Newest</label><label class="check"><input type="radio" name="sort" />Price</label></div></dialog>
    <dialog class="popup" id="dialog" aria-labelledby="dialog-title"><div class="dialog">${icon('trash')}<h2 id="dialog-title">Remove this play?</h2><p class="dialog__text">Its numbers are not kept.</p>
      <div class="buttons"><button type="button" class="button button--second" data-closes>Keep</button><button type="button" class="button" data-closes>Remove</button></div></div></dialog>`,

  Waiting: `<div class="stack">
    <div class="card" role="status"><span class="sr-only">Loading</span><div class="skeleton"><i></i><i></i><i></i></div></div>
    ${card('<span class="dots"><i></i></span><progress value="0.6" aria-label="Upload"></progress>')}
    <div class="loader__main" role="status"><span class="dots"><i></i></span>One moment</div>
  </div>`,

  Empty: `<div class="card empty"><span class="picture picture--empty"></span><h3>No tickets yet</h3><p>Tickets that you buy or scan are kept here.</p><a class="button" href="#">Play Now</a></div>`,

  Marks: card(`<div class="stack is-keno">
    <div class="pills"><b class="badge">3</b><b class="badge badge--win">Winner</b><b class="badge badge--quiet">Pending</b><b class="badge badge--game">New</b></div>
    <div class="steps" role="img" aria-label="Step 2 of 4"><i class="is-complete"></i><i class="is-active"></i><i></i><i></i></div>
  </div>`),

  Table: `<div class="card is-powerball"><table class="table">
    <thead><tr><th>Match</th><th>Winners</th><th>Prize</th></tr></thead>
    <tbody><tr><th>5 of 5</th><td>0</td><td>$1,000,000</td></tr><tr class="is-selected"><th>4 of 5</th><td>312</td><td>$100</td></tr><tr><th>3 of 5</th><td>9,870</td><td>$7</td></tr></tbody>
  </table></div>`,

  Guide: `<section class="card guide is-powerball"><h2>How to fill out your playslip</h2>
    <ol class="guide__steps"><li><b>Mark five numbers</b> from 1 to 69.</li><li><b>Hand it in</b> at a retailer's.</li></ol></section>
    <p class="is-powerball"><span class="matches"><i></i><i></i><i></i><i class="is-extra"></i></span></p>`,

  Pictures: card('<span class="picture picture--barcode"></span><span class="picture picture--code"></span>'),
};
