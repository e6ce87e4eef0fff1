/*
 * Builds and updates the game's page elements, while the rules stay with the caller. The markup is
 * created once, detached, and the methods then change parts of it found by class. A round runs
 * from cover through deal and uncover to celebrate, and the fields given to deal are kept for the
 * later two. Buttons are described as Action records, which offer and ask turn into elements.
 */
import { escapeHtml } from 'site/nls/format';
import styles from './game.css?inline';
import { SPARKLE, SYMBOLS } from './symbols';

/** A button; one that does nothing is switched off. */
export interface Action {
  label: string;
  act?(): void;
  isQuiet?: boolean;
  /**
   * Left undefined, the button is no toggle; false marks it as a toggle that is not pressed.
   */
  isChosen?: boolean;
}

/**
 * The division selects the picture and marks winners; the amount is text already formatted for
 * display.
 */
interface Field {
  division: number;
  amount: string;
}

const FIELDS = 9;
const CONFETTI = 48;

const MARKUP = `<style>${styles}</style>
<div class="ta-bar">
  <button type="button" class="ta-exit"><span aria-hidden="true">‹</span> Exit</button>
  <p class="ta-chip ta-try">Free try</p>
  <p class="ta-chip ta-balance" hidden>Balance <b></b></p>
</div>
<div class="ta-head"><h1></h1><p>Win up to <b></b></p></div>
<div class="ta-table"><div class="ta-board" role="group" aria-label="Fields"></div></div>
<p class="ta-message" role="status"></p>
<div class="ta-controls"></div>
<div class="ta-confetti" aria-hidden="true"></div>
<dialog class="ta-question" aria-labelledby="taQuestion"></dialog>`;

/** All that the player of "three alike" sees. */
export class Stage {
  /**
   * Field initializers run before the constructor body, so part can already search this element
   * there.
   */
  private readonly root = Object.assign(document.createElement('div'), { className: 'ta', innerHTML: MARKUP });
  private fields: Field[] = [];

  constructor(exit: () => void) {
    this.part('.ta-exit').onclick = exit;
    this.cover();
  }

  enter(container: HTMLElement) {
    container.append(this.root);
  }

  dress(name: string, hue: number) {
    this.part('h1').textContent = name;
    this.root.style.setProperty('--hue', String(hue));
    // Passes the length on to the styles, 11 for "Three Alike".
    this.root.style.setProperty('--letters', String(name.length));
  }

  markTry(isTry: boolean) {
    this.root.classList.toggle('is-try', isTry);
  }

  showTopPrize(amount: string) {
    this.part('.ta-head b').textContent = amount;
  }

  showBalance(amount: string) {
    this.part('.ta-balance').hidden = false;
    this.part('.ta-balance b').textContent = amount;
  }

  say(text: string) {
    this.part('.ta-message').textContent = text;
  }

  /** A board without a ticket. */
  cover() {
    // Removes the traces of an earlier win before the fields are rebuilt.
    this.root.classList.remove('has-won');
    this.part('.ta-confetti').replaceChildren();
    // New buttons replace the old ones, and with them go their click handlers, opened state and
    // labels.
    this.part('.ta-board').innerHTML = Array.from(
      { length: FIELDS },
      (_, place) =>
        `<button type="button" class="ta-field" style="--place:${place}" aria-label="Field ${place + 1}" disabled>
          <span class="ta-prize"></span><span class="ta-foil">${SPARKLE}</span>
        </button>`,
    ).join('');
  }

  deal(fields: Field[], open: (place: number) => void) {
    // Starts from fresh, disabled buttons, which the loop below then enables.
    this.cover();
    this.fields = fields;
    for (const [place, button] of this.buttons.entries()) {
      Object.assign(button, { disabled: false, onclick: () => open(place) });
    }
    this.buttons[0]?.focus();
  }

  /** Several at once turn one after the other. */
  uncover(places: number[]) {
    for (const [turn, place] of places.entries()) {
      const [button, { division, amount }] = [this.buttons[place]!, this.fields[place]!];
      // Divisions count from 1, so division 1 takes the first symbol, and numbers past the last
      // symbol wrap around to the start. A division below 1 would find none.
      const [name, picture] = SYMBOLS[(division - 1) % SYMBOLS.length]!;
      button.firstElementChild!.innerHTML = `${picture}<b style="--letters:${amount.length}">${escapeHtml(amount)}</b>`;
      // The position within this call, not on the board: uncovering places 4 and 7 gives turns 0
      // and 1.
      button.style.setProperty('--turn', String(turn));
      button.setAttribute('aria-label', `Field ${place + 1}: ${name}, ${amount}`);
      // Unlike disabled, this keeps the button focusable. It also remains clickable, so the caller
      // has to ignore a place that is already open.
      button.setAttribute('aria-disabled', 'true');
      button.classList.add('is-open');
    }
  }

  celebrate(division: number | undefined, words: string, amount: string) {
    this.root.classList.add('has-won');
    for (const [place, button] of this.buttons.entries()) {
      // Compares by division, so every field with the winning division is marked.
      button.classList.toggle('is-winner', this.fields[place]?.division === division);
    }
    // The amount is escaped but the words are inserted as markup, so callers should pass fixed
    // text there.
    this.part('.ta-message').innerHTML = `${words} <strong>${escapeHtml(amount)}</strong>`;
    const piece = () => `<i style="--x:${Math.random()};--y:${Math.random()};--z:${Math.random()}"></i>`;
    this.part('.ta-confetti').innerHTML = Array.from({ length: CONFETTI }, piece).join('');
  }

  /** The focus stays in its place among the buttons. */
  offer(actions: Action[], prices: Action[] = []) {
    const controls = this.part('.ta-controls');
    // Has to be read before the buttons are replaced. If the focus is elsewhere the index is -1,
    // no button is found below, and the focus is left alone.
    const focused = [...controls.querySelectorAll('button')].indexOf(document.activeElement as HTMLButtonElement);
    // Prices come before actions, so a price keeps its index when the same rows are drawn again.
    controls.replaceChildren(...(prices.length ? [row('ta-prices', prices)] : []), row('ta-actions', actions));
    controls.querySelectorAll('button')[focused]?.focus();
  }

  wait() {
    this.part('.ta-controls').innerHTML = '<span class="ta-wait" role="img" aria-label="One moment"></span>';
  }

  ask(text: string, more: string | undefined, actions: Action[]) {
    const question = this.part('.ta-question') as HTMLDialogElement;
    question.innerHTML = `<h2 id="taQuestion">${escapeHtml(text)}</h2>${more ? `<p>${escapeHtml(more)}</p>` : ''}`;
    // The click reaches the row after the button's own handler, so the action runs first and then
    // the dialog closes.
    question.appendChild(row('ta-actions', actions)).onclick = () => question.close();
    // A dialog that is already open just gets the new content.
    if (!question.open) question.showModal();
  }

  private get buttons() {
    // Queried anew at each use, because cover replaces the buttons.
    return [...this.root.querySelectorAll<HTMLButtonElement>('.ta-field')];
  }

  /**
   * The cast assumes that the selector occurs in MARKUP; a missing element would surface at the
   * caller as null.
   */
  private part(selector: string) {
    return this.root.querySelector(selector) as HTMLElement;
  }
}

function row(className: string, actions: Action[]) {
  const buttons = actions.map(({ label, act, isQuiet, isChosen }) => {
    const button = document.createElement('button');
    // Tests for undefined and not for falsehood, so that an unchosen price still gets
    // aria-pressed="false".
    if (isChosen !== undefined) button.setAttribute('aria-pressed', String(isChosen));
    const className = isQuiet ? 'is-quiet' : '';
    // Without an act the button is disabled, which the replay countdown uses for its label.
    return Object.assign(button, { type: 'button', className, textContent: label, disabled: !act, onclick: act });
  });
  const element = Object.assign(document.createElement('div'), { className });
  element.append(...buttons);
  return element;
}
