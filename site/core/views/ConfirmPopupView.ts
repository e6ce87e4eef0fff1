/*
 * Asks the player a question in a centred dialog, drawn by the template in the options or else by
 * `drawQuestion`.
 */
import type { Fields } from 'site/core/framework';
import DialogTmpl from 'site/core/templates/DialogTmpl.html';
import { texts } from 'site/nls/firstTexts';
import { BaseConfirmPopupView } from './BaseConfirmPopupView';

export class ConfirmPopupView extends BaseConfirmPopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return this.options.template ?? drawQuestion;
  }
}

function drawQuestion(data: Fields) {
  const { confirmButtonLabel = texts.confirm, cancelButtonLabel = texts.cancel } = data;
  const cancel = { id: 'cancelConfirmButton', label: cancelButtonLabel, type: data.cancelButtonType ?? 'light' };
  const confirm = { id: 'confirmButton', label: confirmButtonLabel, type: data.confirmButtonType ?? 'primary' };
  // `icon` and `buttons` come after the spread, so the caller's data can't replace them. With
  // `hideCancelButton` the confirm button stands alone.
  return DialogTmpl({ ...data, icon: 'warning', buttons: data.hideCancelButton ? [confirm] : [cancel, confirm] });
}
