/*
 * Offers a button for each kind of popup and message, so that they can be tried by hand. The
 * actions table drives the screen: render turns its keys into buttons, and act looks the clicked
 * key up again and runs its function. Popups go out as requests on the message bus, while messages
 * go through the notifier.
 */
import type { DomEvent } from 'site/core/framework';
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';

const open = (request: PopupRequest) => MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, request);
/**
 * A function and not a class: the popup's module is loaded when this is called.
 */
const slowPopup = () => import('./SlowPopupView');

/**
 * A key serves as button label and as data-action value. It is put into an attribute as it stands,
 * so it must contain no double quotes.
 */
const actions: Record<string, () => unknown> = {
  Alert: () => GlobalMessageNotifier.showAlert('Your card has expired.', 'Error'),
  Information: () => GlobalMessageNotifier.showInfo('Your address was changed.', 'Saved'),
  'Tool tip': () => GlobalMessageNotifier.showTooltip('The number stands below the bar code.'),
  Confirm: () =>
    GlobalMessageNotifier.showConfirmPopup({
      data: { header: 'Remove this play?', body: 'Its numbers are not kept.', confirmButtonLabel: 'Remove' },
      // Runs after the player confirms and answers with a second message.
      confirmCallback: () => GlobalMessageNotifier.showInfo('The play was removed.'),
    }),
  // The wait value is the one that beforeOpen in SlowPopupView reads: 0 here, 1000 milliseconds
  // for the slow sheet below.
  Sheet: () => open({ popupClass: slowPopup, createElTemplateParams: { wait: 0 } }),
  'Slow sheet': () => open({ popupClass: slowPopup, createElTemplateParams: { wait: 1000 } }),
  'Sheet that must be answered': () => open({ popupClass: slowPopup, required: true }),
  Carousel: () => open({ popupClass: () => import('./SlidesPopupView') }),
  'Support chat': () =>
    open({
      popupClass: () => import('site/core/views/BaseFloatingPopupView'),
      createElTemplateParams: { chatUrl: 'about:blank' },
    }),
  'Page message': () => GlobalMessageNotifier.show({ message: 'Prices were updated.' }),
  'Message on the next page': () => GlobalMessageNotifier.queueMessage({ message: 'Welcome back.', type: 'page' }),
  'Ticket notice': () => GlobalMessageNotifier.showPushToast(),
  'Two notices': () => {
    // Both notices are queued before the chained display is started, so that it has two to show.
    GlobalMessageNotifier.queueMessage({ title: 'Powerball', body: 'The jackpot is $ 412 Million.' });
    GlobalMessageNotifier.queueMessage({ title: 'Keno', body: 'The next draw is in 4 minutes.' });
    GlobalMessageNotifier.showToastChainedNotification();
  },
};

export class PopupsView extends BaseView {
  override events() {
    return { 'click [data-action]': this.act };
  }

  override render() {
    const buttons = Object.keys(actions).map(
      (name) => `<button type="button" class="button button--second" data-action="${name}">${name}</button>`,
    );
    this.$el.html(`<h1 class="sr-only">Popups</h1><div class="stack">${buttons.join('')}</div>`);
    return this.renderPanels({ title: 'Popups and messages' });
  }

  act({ currentTarget }: DomEvent) {
    // A name without an entry in the table does nothing.
    actions[currentTarget.dataset.action!]?.();
  }
}
