/*
 * Shows news in a centred dialog with one button to close it, unless the options bring their own
 * template.
 */
import type { Fields } from 'site/core/framework';
import DialogTmpl from 'site/core/templates/DialogTmpl.html';
import { texts } from 'site/nls/firstTexts';
import { BaseAlertPopupView } from './BaseAlertPopupView';

/** News, with the sign that its sender gives it. */
export class InfoPopupView extends BaseAlertPopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return this.options.template ?? drawNews;
  }
}

/**
 * `icon` comes before the spread, so the sender's data can replace it; `buttons` comes after and
 * can't be replaced.
 */
const drawNews = ({ dismissButtonLabel = texts.ok, ...data }: Fields) =>
  DialogTmpl({ icon: 'info', ...data, buttons: [{ id: 'closeButton', label: dismissButtonLabel }] });
