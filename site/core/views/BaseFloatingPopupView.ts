import { $, type EventCallback } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import BaseFloatingPopupTmpl from 'site/core/templates/BaseFloatingPopupTmpl.html';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { phonePlugin } from 'site/core/utils/plugins/phone';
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
      'click [data-qz-selector=popupContainerDismiss]': this.closePopup,
    };
  }

  override open() {
    const known: BaseFloatingPopupView | undefined = mobileapp.chatPopup;
    if (known) return known.maximize();
    mobileapp.chatPopup = this;
    this.subscribeMessageBusEvents();
    this.$el.appendTo('#container');
    // The Escape key and a phone's back gesture put the chat aside.
    this.dialog.addEventListener('close', () => this.minimize());
    this.nameMenuEntry(texts.menuSupportAriaLabelActive);
    this.maximize();
  }

  minimize() {
    this.dialog.close();
    this.showAside(true);
    phonePlugin('statusBar')?.show();
  }

  maximize() {
    this.showAside(false);
    phonePlugin('statusBar')?.hide();
    if (!this.dialog.open) this.dialog.showModal();
  }

  override closePopup(event?: Cause) {
    event?.preventDefault();
    delete mobileapp.chatPopup;
    this.showAside(true);
    this.remove();
    this.nameMenuEntry(texts.menuSupportAriaLabelInActive);
    phonePlugin('statusBar')?.show();
    MessageBus.publish(MessageBus.EVENTS.POPUP_HAS_CLOSED, { popupName: this.popupName });
  }

  private get dialog() {
    return this.$('#supportPopupContainer')[0] as HTMLDialogElement;
  }

  private showAside(isAside: boolean) {
    mobileapp.disablebackbutton = !isAside;
    $('body').toggleClass('popup-open', !isAside);
    this.$('#supportChatFloatingIcon').prop('hidden', !isAside);
  }

  private nameMenuEntry(label: string) {
    $('#menuSupportChat').attr('aria-label', label);
  }
}
