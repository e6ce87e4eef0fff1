/*
 * Draws a centred dialog with an info icon and a single close button, and holds back its opening
 * until its pictures are decoded.
 */
import type { Fields } from 'site/core/framework';
import DialogTmpl from 'site/core/templates/DialogTmpl.html';
import { BaseAlertPopupView } from 'site/core/views/BaseAlertPopupView';
import { texts } from 'site/nls/i18n';

/** A short help text, with its pictures. */
export class ToolTipPopupView extends BaseAlertPopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return drawTip;
  }

  override async open() {
    const pictures = this.$('img').get() as HTMLImageElement[];
    // With allSettled, a picture that fails to decode delays the popup but cannot keep it shut.
    await Promise.allSettled(pictures.map((picture) => picture.decode()));
    return super.open();
  }
}

const drawTip = (data: Fields) =>
  DialogTmpl({ ...data, icon: 'info', buttons: [{ id: 'closeButton', label: texts.closeButton }] });
