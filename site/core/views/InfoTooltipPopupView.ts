/*
 * Shows a centred popup with an info icon, the given body and one button, unless the options bring
 * a template.
 */
import type { Fields } from 'site/core/framework';
import DialogTmpl from 'site/core/templates/DialogTmpl.html';
import { texts } from 'site/nls/firstTexts';
import { BaseAlertPopupView } from './BaseAlertPopupView';

/** Explains something on the page. */
export class InfoTooltipPopupView extends BaseAlertPopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return this.options.template ?? drawTip;
  }
}

/**
 * Read only when `getTemplate` runs, so it may stand below the class.
 */
const drawTip = ({ body }: Fields) =>
  DialogTmpl({ body, icon: 'info', buttons: [{ id: 'closeButton', label: texts.ok }] });
