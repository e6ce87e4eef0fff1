/*
 * Lists the player's subscriptions under a status filter and opens the popup of games to subscribe
 * to. Drawing the page builds the filter bar and an endless list, then has the list load the
 * subscriptions of the current status. A changed filter stores the new status first and loads
 * again, as the loading reads it from the view.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { EndlessList } from 'site/core/widgets/EndlessList';
import { FilterBar } from 'site/core/widgets/FilterBar';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { listSubscriptions, SUBSCRIPTIONS } from 'site/game/common/utils/wager/readSubscriptions';
import { texts } from 'site/nls/i18n';
import MySubscriptionsFilterTmpl from '../templates/MySubscriptionsFilterTmpl.html';
import MySubscriptionsItemsTmpl from '../templates/MySubscriptionsItemsTmpl.html';
import MySubscriptionsTmpl from '../templates/MySubscriptionsTmpl.html';
import NoSubscriptionsTmpl from '../templates/NoSubscriptionsTmpl.html';
import { shownStatus } from '../utils/subscriptionFacts';
import { AllSubscriptionsPopupView } from './AllSubscriptionsPopupView';
import './subscriptions.css';

/** The player's subscriptions of one status, or of all. */
export class MySubscriptionsView extends BaseView {
  /** Lasts from visit to visit. */
  declare private status: string;
  /**
   * Made anew by render, so renderItems must not run before it.
   */
  declare private list: EndlessList<SubscriptionModel>;

  override initialize() {
    // Set here and not in render, which would otherwise throw away the player's filter at every
    // redraw.
    this.status = 'ALL';
  }

  override get viewName() {
    return 'myAccount';
  }

  override get className() {
    return 'stack';
  }

  override events() {
    return {
      'change [name=subscriptionStatus]': this.filterItems,
      'click [data-qz-selector=createSubscription]': () => this.carryOut(() => this.showAllSubscriptionsPopup()),
    };
  }

  override updateTitle() {
    document.title = texts.mysubscriptions;
  }

  override render() {
    // Has to come first: both parts below look up their elements in this markup.
    this.renderPanels({ showNav: true }).renderTemplate(MySubscriptionsTmpl);
    const statuses = MobileConfig.mySubscriptionsFilters.subscriptionsStatuses;
    // The current status goes along, so that the panel can show a filter kept from an earlier
    // visit.
    const panel = this.compileTemplate(MySubscriptionsFilterTmpl, { statuses, chosen: this.status });
    const filters = { label: texts.filter, panel };
    this.addPart(new FilterBar({ el: this.$('[data-qz-selector=filter]')[0], filters })).render();
    const el = this.$('[data-qz-selector=subscriptions]')[0];
    // drawItem is a constant defined below the class. That works because render runs after the
    // whole module has been evaluated.
    this.list = this.addPart(new EndlessList({ el, drawItem, empty: NoSubscriptionsTmpl({ texts }) }));
    this.renderItems();
    return this;
  }

  private renderItems() {
    // Not awaited, so render returns while the items are still on their way. The status is read
    // when the list calls the function, not when the function is made.
    void this.list.show(() => listSubscriptions(this.status));
  }

  private filterItems({ currentTarget }: DomEvent) {
    // Must be stored before renderItems, which takes no argument and reads the field.
    this.status = (currentTarget as HTMLInputElement).value;
    this.renderItems();
  }

  private async showAllSubscriptionsPopup() {
    // The popup picks its games as soon as its template is asked for; opened before the
    // configurations are there, it could miss them.
    await this.whileShown(GameConfigurationLoader.whenLoaded());
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: AllSubscriptionsPopupView,
      createElPopupSelector: '#allGamesPopup',
    });
  }
}

/**
 * The named values come after the spread attributes and win over them: the template gets the
 * status as shownStatus words it, not the raw one. The id is encoded because it becomes part of an
 * address.
 */
const drawItem = (subscription: SubscriptionModel) =>
  MySubscriptionsItemsTmpl({
    ...subscription.attributes,
    texts,
    address: `${SUBSCRIPTIONS}/detail/${encodeURIComponent(subscription.id ?? '')}`,
    game: GameConfigurationManager.getGameConfiguration(subscription.getGameName()),
    gameName: subscription.getGameName(),
    status: shownStatus(subscription),
    price: inDollars(subscription.getPrice()),
    ticketCount: subscription.getTicketCount(),
  });
