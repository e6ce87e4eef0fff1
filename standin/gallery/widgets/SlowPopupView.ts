/*
 * Shows a code field with one button that reports a failure and one that closes the popup.
 */
import type { Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';

/** Takes `wait` milliseconds to prepare. */
export class SlowPopupView extends BasePopupView {
  override events() {
    return {
      'click [data-fails]': () => this.addNotification('That was not accepted.'),
      'click [data-ends]': this.close,
    };
  }

  /**
   * The promise resolves when the timer fires. A missing wait counts as 0, which still resolves in
   * a later task and not at once.
   */
  override beforeOpen({ wait = 0 }: Fields) {
    return new Promise((resolve) => setTimeout(resolve, wait));
  }

  override getTemplate() {
    return () => `<h2>Your code</h2><div class="stack"><label class="field"><span class="field__label">Code</span><input class="field__input" /></label>
      <button type="button" class="button" data-fails>Try it</button>
      <button type="button" class="button button--quiet" data-ends>Done</button></div>`;
  }
}
