/*
 * Lists the player's wins and account notices on one page. Both lists are fetched before the page
 * is changed and kept in the view. A click on a win finds its notice by position and publishes a
 * request for a popup with the details.
 */
import type { DomEvent } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import type { NotificationModel } from 'site/externalServices/qz/models/NotificationsCollection';
import type { SecondChanceNotification } from 'site/externalServices/qz/models/SecondChanceModels';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import MyNotificationsTmpl from '../templates/MyNotificationsTmpl.html';
import { listTitle } from '../utils/winnerNotice';
import { MyNotificationWinnerDetailPopupView } from './MyNotificationWinnerDetailPopupView';

/** The wins that the player has acknowledged, and what the lottery has written about the account. */
export class MyNotificationsView extends BaseView {
  declare private wins: SecondChanceNotification[];
  declare private notifications: NotificationModel[];

  override get viewName() {
    return 'my-notifications';
  }

  override events() {
    return { 'click [data-index]': this.showWin };
  }

  override async handlePageChange() {
    // The two requests run side by side. If either fails, the page isn't changed, so half a list
    // is never shown.
    const [ofAccount, ofWins] = await Promise.all([
      services.getNotifications(),
      services.getSecondChanceWinnerNotifications(true),
    ]);
    this.notifications = ofAccount.model.models;
    this.wins = ofWins.body.notifications ?? [];
    await this.changePage();
  }

  override render() {
    // The titles keep the order of this.wins, because showWin uses the position to get back from a
    // row to its notice.
    const data = { wins: this.wins.map(listTitle), notifications: this.notifications };
    return this.renderPanels({ showNav: true }).renderTemplate(MyNotificationsTmpl, data);
  }

  private showWin({ currentTarget }: DomEvent) {
    const notification = this.wins[Number(currentTarget.dataset.index)];
    // The popup's template gets these parameters as its data and works out the texts and the claim
    // address from `notification`.
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: MyNotificationWinnerDetailPopupView,
      createElTemplateParams: { notification, showClaimInstructionsButton: true },
    });
  }
}
