/**
 * Builds the bits of markup that the gallery's pages share, as plain strings. The functions put
 * their arguments into a template as they stand, so a text must already be fit for HTML. The
 * constants are finished while the module loads, and several of them call `icon`, `iconButton` or
 * `balls`, which therefore have to stay above them.
 */
export const icon = (name: string) => `<span class="icon icon--${name}" aria-hidden="true"></span>`;

/**
 * `more` lands right behind an attribute, so it has to begin with a space, as ' data-closes' does.
 * The icon is hidden from screen readers, which leaves `label` as the button's only name.
 */
export const iconButton = (name: string, label: string, more = '') =>
  `<button type="button" class="icon-button" aria-label="${label}"${more}>${icon(name)}</button>`;

/**
 * `extra` is compared with undefined and not tested for truth, so an extra ball 0 would still be
 * drawn. `balls([4, 0, 9])` gives three plain balls and no extra one. To pass `more` without an
 * extra ball, give undefined in between.
 */
export const balls = (plain: number[], extra?: number, more = '') =>
  `<span class="balls">${plain.map((number) => `<span class="ball">${number}</span>`).join('')}${
    extra === undefined ? '' : `<span class="ball ball--extra">${extra}</span>`
  }${more}</span>`;

export const quickActions = `<nav class="card quick-actions" aria-label="Quick actions">
  <a href="#"><span class="icon-tile">${icon('scan')}</span>Check my Ticket</a>
  <a href="#"><span class="icon-tile">${icon('trophy')}</span>Winning Numbers</a>
  <a href="#"><span class="icon-tile">${icon('map-pin')}</span>Retailer Locator</a>
  <a href="#"><span class="icon-tile">${icon('ticket')}</span>Scratch Offs</a>
</nav>`;

/**
 * The count stands twice, in the label for screen readers and in the badge; change both together.
 */
export const favorites = `<a class="icon-button" href="#" aria-label="My Favorites, 3">${icon('heart')}<b class="badge">3</b></a>`;

/**
 * `game` is a class such as `is-pick3`, set on the tile and again on the game's image, while
 * `name` is the text to show. `result` is finished markup, usually from `balls`.
 */
export const gameTile = (game: string, name: string, amount: string, result: string) => `<article class="tile ${game}">
  <a class="game-face" href="#">
    <i class="game-image ${game}">${name}</i>
    <span class="tile__label">Estimated Jackpot Amount</span>
    <strong class="tile__amount">${amount}</strong>
    <span class="tile__note">Cash Option $ 193.4 Million</span>
    <span class="tile__tag">Next Draw: Mon, 12/28/2026</span>
  </a>
  <div class="tile__body">
    <p class="tile__pair"><span>Winning Numbers</span><span>Sat, 12/26/2026</span></p>
    ${result}
  </div>
  <div class="tile__links"><a href="#">Past Drawings</a><a href="#">ePLAYSLIP</a><a href="#">Check My Ticket</a></div>
</article>`;

/**
 * `picture` is only the end of a class name: 'ember' becomes `picture--ember`.
 */
export const scratchTile = (picture: string, name: string, price: string) => `<a class="tile" href="#">
  <span class="picture picture--scratch picture--${picture}"></span>
  <span class="tile__body"><b class="tile__title">${name}</b><span class="note">${price}</span></span>
</a>`;

export const board = `<ul class="list">
  <li class="board__line">${balls([5, 12, 23, 34, 45], 7)}${iconButton('trash', 'Remove play A')}</li>
  <li class="board__line">${balls([2, 19, 31, 47, 60], 21)}${iconButton('trash', 'Remove play B')}</li>
</ul>`;

/**
 * The shared `name` makes the four radios one group, so choosing 5 clears the 1 that is checked at
 * first.
 */
export const drawings = `<fieldset>
  <legend class="card__title">How many drawings?</legend>
  <div class="segments">${[1, 2, 5, 10]
    .map((count) => `<label><input type="radio" name="drawings"${count === 1 ? ' checked' : ''} />${count}</label>`)
    .join('')}</div>
</fieldset>`;

/**
 * Shows one plain field and one in its invalid state. `aria-describedby` ties the password to its
 * message by id, so the two ids must change together. The button has the type `button`, so
 * pressing it does not submit the form and reload the gallery.
 */
export const signIn = `<form class="stack">
  <div class="field">
    <label class="field__label" for="email">Email Address</label>
    <input class="field__input" id="email" type="email" value="sam@example.com" autocomplete="username" />
  </div>
  <div class="field is-invalid">
    <label class="field__label" for="password">Password</label>
    <input class="field__input" id="password" type="password" value="abc" autocomplete="current-password" aria-invalid="true" aria-describedby="password-message" />
    <p class="field__message" id="password-message">Please enter your password.</p>
  </div>
  <div>
    <label class="check"><input type="checkbox" checked />Keep me signed in</label>
    <div class="buttons buttons--column"><button type="button" class="button">Sign In</button><a class="button button--quiet" href="#">Forgot your password?</a></div>
  </div>
</form>`;
