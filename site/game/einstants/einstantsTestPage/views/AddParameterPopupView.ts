/*
 * Shows a small form in a centred popup and, once it is submitted, closes the popup and passes on
 * the trimmed name.
 */
import type { DomEvent } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import AddParameterTmpl from '../templates/AddParameterTmpl.html';

/** Asks for the name of a parameter, and hands it to `addParamCallback`. */
export class AddParameterPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { submit: this.add };
  }

  override getTemplate() {
    return AddParameterTmpl;
  }

  add(event: DomEvent) {
    // Read before closing, so the value doesn't depend on the field outliving the popup. A blank
    // name only closes it.
    const name = String(this.$('[name=parameterName]').val()).trim();
    this.close(event);
    if (name) this.options.addParamCallback?.(name);
  }
}
