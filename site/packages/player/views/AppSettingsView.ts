/*
 * Changes the size of the text by slider, in single steps or back to the standard. The handlers
 * pass a number to `apply`, and the slider itself holds the size between taps; `render` gives it
 * its start from `currentTextSize()`.
 */
import { currentTextSize, setTextSize, TEXT_SIZE } from 'site/core/bootstrap/textSize';
import type { EventCallback } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import AppSettingsTmpl from '../templates/AppSettingsTmpl.html';
import './pages.css';

/** The size of the app's text. */
export class AppSettingsView extends BaseView {
  override events(): Record<string, EventCallback> {
    return {
      'change [name=textSize]': () => this.apply(this.slider.valueAsNumber),
      'click [data-qz-selector=decrease]': () => this.apply(this.slider.valueAsNumber - 1),
      'click [data-qz-selector=increase]': () => this.apply(this.slider.valueAsNumber + 1),
      'click [data-qz-selector=reset]': () => this.apply(TEXT_SIZE.standard),
    };
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(AppSettingsTmpl, {
      ...TEXT_SIZE,
      size: currentTextSize(),
    });
  }

  /** The slider keeps the size within its ends. */
  private apply(size: number) {
    this.slider.valueAsNumber = size;
    // Read back on purpose: on a slider that ends at 10, a step to 11 is stored as 10.
    setTextSize(this.slider.valueAsNumber);
  }

  private get slider() {
    return this.$('[name=textSize]')[0] as HTMLInputElement;
  }
}
