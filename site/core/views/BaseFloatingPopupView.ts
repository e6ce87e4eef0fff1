import { $, type EventCallback } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import BaseFloatingPopupTmpl from 'site/core/templates/BaseFloatingPopupTmpl.html';
import { texts } from 'site/nls/i18n';
import { BasePopupView, type Cause } from './BasePopupView';
import type { Template } from './CommonBaseView';

/** The support chat. It can be put aside and goes on behind a floating icon, while other popups come and go. */
export class BaseFloatingPopupView extends BasePopupView {
  override getTemplate(): Template {
    return BaseFloatingPopupTmpl;
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz-selector=popupContainerMinimize]': this.minimize,
      'click [data-qz-selector=popupContainerMaximize]': this.maximize,
      'click [data-qz-selector=popupContainerDismiss]': this.end,
    };
  }

  override open() {
    const known: BaseFloatingPopupView | undefined = mobileapp.chatPopup;
    if (known) return known.maximize();
    mobileapp.chatPopup = this;
    this.subscribeMessageBusEvents();
    this.$el.appendTo('#container');
    // The Escape key and a phone's back gesture put the chat aside.
    this.dialog.addEventListener('close', () => {
      if (!this.dialog.open) this.minimize();
    });
    this.nameMenuEntry(texts.menuSupportAriaLabelActive);
    this.maximize();
  }

  maximize() {
    this.icon.prop('hidden', true);
    this.coverPage();
    this.dialog.showModal();
  }

  minimize() {
    if (mobileapp.currentPopup !== this) return;
    this.icon.prop('hidden', false);
    this.dialog.close();
    this.uncoverPage();
  }

  /** Makes room for another popup, or for the way back. */
  override close(): false {
    this.minimize();
    return false;
  }

  private end(event: Cause) {
    event.preventDefault();
    delete mobileapp.chatPopup;
    this.nameMenuEntry(texts.menuSupportAriaLabelInActive);
    this.minimize();
    this.remove();
  }

  private get dialog() {
    return this.$('#supportPopupContainer')[0] as HTMLDialogElement;
  }

  private get icon() {
    return this.$('#supportChatFloatingIcon');
  }

  private nameMenuEntry(label: string) {
    $('#menuSupportChat').attr('aria-label', label);
  }
}
