/*
 * Shows an error in a centred dialog with a close button and, where the configuration allows it, a
 * second button that stores the app's logs. Opening and closing come from the parent classes; only
 * the drawing and the log button are added here.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { $, type DomEvent, type Fields } from 'site/core/framework';
import DialogTmpl from 'site/core/templates/DialogTmpl.html';
import { keepPhonesWhole } from 'site/core/utils/common/keepPhonesWhole';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { texts } from 'site/nls/firstTexts';
import { BaseAlertPopupView } from './BaseAlertPopupView';

/** Something went wrong. */
export class AlertPopupView extends BaseAlertPopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { ...super.events(), 'click #getLogsButton': this.getLogs };
  }

  override getTemplate() {
    return this.options.template ?? drawError;
  }

  /** For testers: keeps what the app has logged on the phone. */
  getLogs(event: DomEvent) {
    // Puts the outcome in place of the button, so it can't be pressed a second time.
    const tell = (outcome: string) => $(event.currentTarget).replaceWith(`<p role="status">${outcome}</p>`);
    const logGrabber = phonePlugin('logGrabber');
    if (!logGrabber) tell(texts.logsOnlyOnDevice);
    else {
      logGrabber.store(
        'V',
        () => tell(texts.logsStored),
        () => tell(texts.logsNotStored),
      );
    }
  }
}

function drawError({ dismissButtonLabel = texts.closeButton, ...data }: Fields) {
  const buttons = [{ id: 'closeButton', label: dismissButtonLabel, type: 'primary' }];
  if (MobileConfig.allowLogGrabber) buttons.push({ id: 'getLogsButton', label: texts.getLogs, type: 'light' });
  // The request's fields may replace the icon, but not `body` and `buttons`, which come after the
  // spread.
  return DialogTmpl({ icon: 'x-circle', ...data, body: keepPhonesWhole(data.body), buttons });
}
