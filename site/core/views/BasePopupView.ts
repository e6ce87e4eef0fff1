import { $, type Elements, type Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import PopupContainerTmpl from 'site/core/templates/PopupContainerTmpl.html';
import { statusBar } from 'site/core/utils/device/plugins';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { CommonBaseView, type Template } from './CommonBaseView';

/** Under every popup. One instance lives for one opening; the popup manager makes it, draws it and opens it. */
export class BasePopupView extends CommonBaseView {
  /** Resolved once the popup has been taken down. */
  declare popupRemoved: Promise<void>;
  /** The popup's root inside its markup. */
  declare myPopup: Elements;
  declare private container: Elements;
  declare private settleRemoved: () => void;

  override initialize(options?: Fields) {
    super.initialize(options);
    this.popupRemoved = new Promise((resolve) => {
      this.settleRemoved = resolve;
    });
  }

  /** Published with the news that the popup has closed. */
  get popupName(): string | undefined {
    return undefined;
  }

  /** "standard" for a sheet, "centered" or "alert" for a dialog; further words become classes too. */
  get popupType() {
    return 'standard';
  }

  getTemplate(): Template {
    return () => '';
  }

  /** Loads what the popup needs before it is drawn; false keeps it from opening. */
  beforeOpen(_params: Fields): unknown {
    return undefined;
  }

  createEl(selector?: string, params: Fields = {}): Elements {
    this.renderTemplate(this.getTemplate(), params);
    this.myPopup = selector ? this.$(selector) : this.$el.children();
    return this.$el;
  }

  open(): unknown {
    statusBar.hide();
    this.subscribeMessageBusEvents();
    const [frame] = /^(centered|alert)/.test(this.popupType) ? ['dialog'] : ['sheet'];
    const showPopupContainerCloseButton = this.options.showPopupContainerCloseButton !== false;
    this.container = $(PopupContainerTmpl({ type: this.popupType, frame, showPopupContainerCloseButton }));
    this.container.find('[data-qz-selector=popupContent]').append(this.el);
    this.container.on('click', '[data-qz-selector=popupClose]', (event) => this.closePopup(event.originalEvent));
    this.container.on('cancel', (event) => this.closePopup(event.originalEvent));
    $('#container').append(this.container);
    (this.container[0] as HTMLDialogElement).showModal();
    mobileapp.currentPopup = this;
    mobileapp.disablebackbutton = true;
    $('body').addClass('popup-open');
    return undefined;
  }

  /** The popup is in the page. */
  afterOpen() {}

  /** The player closes the popup. */
  closePopup(event?: Event): unknown {
    return this.close(event);
  }

  /** Takes the popup down; `runCancel` false leaves out its cancel callback. */
  close(event?: Event, runCancel = true): false {
    event?.preventDefault();
    this.unsubscribeMessageBusEvents();
    (this.container[0] as HTMLDialogElement).close();
    this.container.remove();
    delete mobileapp.currentPopup;
    mobileapp.disablebackbutton = false;
    $('body').removeClass('popup-open');
    statusBar.show();
    this.settleRemoved();
    MessageBus.publish(MessageBus.EVENTS.POPUP_HAS_CLOSED, { popupName: this.popupName });
    if (runCancel) this.cancelCallback(event);
    return false;
  }

  cancelCallback(event?: Event): unknown {
    return this.options.cancelCallback?.(event);
  }
}
