import { $, type Elements, type Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import PopupContainerTmpl from 'site/core/templates/PopupContainerTmpl.html';
import { keepPhonesWhole } from 'site/core/utils/common/keepPhonesWhole';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { hideKeyboard } from 'site/core/utils/common/platform';
import { PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { texts } from 'site/nls/firstTexts';
import { CommonBaseView, type Template } from './CommonBaseView';
import { moveFocusTo, pageHeading } from './pageHeading';
import { pageVisit } from './pageVisit';

/** What made the popup close, if anything the player did. */
export type Cause = Pick<Event, 'preventDefault'>;

interface Notification {
  messageString: string;
  /** "I" information, "W" warning, "E" error. */
  messageType: string;
}

/**
 * Under every popup. An instance lives for one opening: the popup manager makes it with the request as its `options`,
 * awaits `beforeOpen`, and calls `createEl`, `open` and `afterOpen`.
 */
export class BasePopupView extends CommonBaseView {
  /** Resolves once the popup has been taken down. */
  declare popupRemoved: Promise<void>;
  /** The popup's root inside its markup. */
  declare myPopup: Elements;
  declare templateParams: Fields;
  declare private notifications: Notification[];
  declare private container: Elements;
  declare private openedFrom: Element | null;
  declare private beneath: BasePopupView | undefined;
  declare private settleRemoved: () => void;
  /** From the popup's end on, whether the page is still there over which it was closed. */
  declare private isPageThere: (() => boolean) | undefined;

  override preinitialize(options?: Fields) {
    super.preinitialize(options);
    this.notifications = [];
    this.popupRemoved = new Promise((resolve) => {
      this.settleRemoved = resolve;
    });
  }

  /** Published with the news that the popup has closed. */
  get popupName(): string | undefined {
    return undefined;
  }

  /** "centered" for a dialog, anything else for a sheet; each word is a class of the container. */
  get popupType() {
    return 'standard';
  }

  getTemplate(): Template {
    return this.options.template;
  }

  /** Work before the popup is drawn, on the data for its template; false keeps it from opening. */
  beforeOpen(_params: Fields): unknown {
    return undefined;
  }

  /** Draws the popup; its template finds the fields of the request, of the request's `data` and of `params`. */
  createEl(selector?: string, params: Fields = {}): Elements {
    this.templateParams = { ...this.options, ...this.options.data, ...params };
    this.renderTemplate(this.getTemplate(), this.templateParams);
    this.myPopup = selector ? this.$(selector) : this.$el.children();
    return this.$el;
  }

  /** Shows the popup over the page, which can't be reached meanwhile. */
  open(): unknown {
    this.subscribeMessageBusEvents();
    this.coverPage();

    const canBeClosed = !this.options.required && this.templateParams.showPopupContainerCloseButton !== false;
    const frame = /centered|alert/.test(this.popupType) ? 'dialog' : 'sheet';
    this.container = $(PopupContainerTmpl({ texts, type: this.popupType, frame, canBeClosed }));
    this.container.find('[data-qz-selector=popupContent]').append(this.el);
    this.container.on('click', '[data-qz-selector=popupClose]', (event) => this.closePopup(event));
    // A link to another page, as texts hold them. It leads on from wherever closing the popup leads.
    this.container.on('click', 'a[href^="#"]', (event) => {
      if (!canBeClosed || event.isDefaultPrevented()) return;
      this.closePopup();
      if (mobileapp.currentPopup === this) event.preventDefault();
    });
    this.container.appendTo('#container');
    this.showModal(canBeClosed);
    this.nameAfterHeading(!canBeClosed);
    MessageBus.publish(MessageBus.EVENTS.CONTENT_SHOWN, this.container);
    return undefined;
  }

  /** Work once the popup is in the page. */
  afterOpen(): unknown {
    return undefined;
  }

  /** The player closes the popup, in whatever way: an override may refuse it, or say what follows. */
  closePopup(event?: Cause): unknown {
    return this.close(event);
  }

  /** Takes the popup down; `runCancel` false leaves out its cancel callback. */
  close(event?: Cause, runCancel = true): false {
    event?.preventDefault();
    if (mobileapp.currentPopup !== this) return false;
    hideKeyboard();
    (this.container[0] as HTMLDialogElement).close();
    this.container.remove();
    this.remove();
    this.isPageThere = pageVisit.presence();
    this.uncoverPage();
    if (runCancel) this.cancelCallback(event);
    return false;
  }

  /** Closes the popup, and one beneath it, and leads on. */
  leaveFor(route: string) {
    this.closeBeneath();
    this.close();
    NavigationUtils.redirect(route);
  }

  cancelCallback(event?: Cause): unknown {
    return this.options.cancelCallback?.(event);
  }

  override carryOut(...task: Parameters<CommonBaseView['carryOut']>) {
    this.clearNotifications();
    return super.carryOut(...task);
  }

  /** What follows a popup belongs to the page over which it was closed. */
  protected override isOnPage() {
    return this.isPageThere?.() ?? true;
  }

  /** What fails in a popup is told inside it. */
  override showFailure(error: unknown) {
    if (!(error instanceof PlayerHasLeft)) this.addNotification(failureText(error));
  }

  /** Tells the player something in the element with the id "message", or below the popup's heading. */
  addNotification(messageString: string, messageType = 'E') {
    if (this.notifications.some((known) => known.messageString === messageString)) return;
    this.notifications.push({ messageString, messageType });
    this.refreshNotifications();
  }

  removeNotification(messageString: string) {
    this.notifications = this.notifications.filter((known) => known.messageString !== messageString);
    this.refreshNotifications();
  }

  clearNotifications() {
    this.notifications = [];
    this.refreshNotifications();
  }

  protected coverPage() {
    this.openedFrom = document.activeElement;
    hideKeyboard();
    this.beneath = mobileapp.currentPopup;
    mobileapp.currentPopup = this;
    mobileapp.disablebackbutton = true;
    $('body').addClass('popup-open');
    phonePlugin('statusBar')?.hide();
  }

  /** Where the page doesn't stay, or its player: the popup beneath this one was about them. */
  protected closeBeneath() {
    const { beneath } = this;
    if (!beneath) return;
    mobileapp.currentPopup = beneath;
    beneath.close();
    this.coverPage();
  }

  protected uncoverPage() {
    mobileapp.currentPopup = this.beneath;
    if (!this.beneath) {
      mobileapp.disablebackbutton = false;
      $('body').removeClass('popup-open');
      phonePlugin('statusBar')?.show();
    }
    this.giveFocusBack();
    this.settleRemoved();
    MessageBus.publish(MessageBus.EVENTS.POPUP_HAS_CLOSED, { popupName: this.popupName });
  }

  /** To where it was, or to the page's heading when that has gone or takes none. The browser does it, except after `hideKeyboard`. */
  private giveFocusBack() {
    const isLost = () => document.activeElement === document.body;
    if (isLost()) (this.openedFrom as HTMLElement | null)?.focus({ preventScroll: true });
    if (isLost()) moveFocusTo(this.beneath ? this.beneath.$('h1, h2, h3').get(0) : pageHeading());
  }

  private refreshNotifications() {
    const kinds: Record<string, string> = { E: 'error', W: 'warning', I: 'info' };
    const banners = this.notifications.map(
      ({ messageString, messageType }) =>
        `<div class="popup-notification banner banner--${kinds[messageType] ?? 'warning'}"><div>${keepPhonesWhole(messageString)}</div></div>`,
    );
    if (!this.$('#message').length) this.addMessageArea();
    this.$('#message').attr('role', 'alert').html(banners.join(''));
  }

  private addMessageArea() {
    const heading = this.$('h1, h2, h3').first();
    const area = '<div id="message" class="popup__message"></div>';
    if (heading.length) heading.closest('.sheet__head').add(heading).first().after(area);
    else this.$el.prepend(area);
  }

  private showModal(canBeClosed: boolean) {
    const dialog = this.container[0] as HTMLDialogElement;
    dialog.showModal();
    // "cancel" is the Escape key or a phone's back gesture; pressed again, it closes the dialog whatever we say.
    this.container.on('cancel close', (event) => {
      if (event.target !== dialog) return;
      event.preventDefault();
      if (canBeClosed) this.closePopup(event);
      if (dialog.isConnected && !dialog.open) dialog.showModal();
    });
  }

  private nameAfterHeading(takesFocus: boolean) {
    const heading = this.$('h1, h2, h3, .dialog__text').first();
    if (heading.length) {
      this.container.find('#dialogTitle').remove();
      if (!heading.attr('id')) heading.attr('id', `${this.cid}-title`);
      this.container.attr('aria-labelledby', heading.attr('id') as string);
    }
    if (takesFocus) heading.attr('tabindex', -1).trigger('focus');
  }
}
