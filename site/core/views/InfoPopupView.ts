import type { Fields } from 'site/core/framework';
import DialogTmpl from 'site/core/templates/DialogTmpl.html';
import { texts } from 'site/nls/firstTexts';
import { BaseAlertPopupView } from './BaseAlertPopupView';

/** Something went well. */
export class InfoPopupView extends BaseAlertPopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return this.options.template ?? drawSuccess;
  }
}

const drawSuccess = ({ dismissButtonLabel = texts.ok, ...data }: Fields) =>
  DialogTmpl({ icon: 'check-circle', ...data, buttons: [{ id: 'closeButton', label: dismissButtonLabel }] });
