/*
 * Shows the player's active and paused subscriptions as a carousel on the home page. Reading goes
 * in a fixed order: the game rules are loaded, the games open to subscription are taken from them,
 * and the service is asked for subscriptions to those games. Each model then becomes plain data
 * for the tile template. The end of the automatic sign-in draws the widget again, since the list
 * depends on who is signed in.
 */
import { inDollars } from 'site/core/utils/common/money';
import { asWord } from 'site/core/utils/common/words';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { SubscriptionsServiceManager } from 'site/externalServices/qz/services/v1/SubscriptionsServiceManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { CarouselWidget } from '../carousel/CarouselWidget';
import MySubscriptionsWidgetTmpl from './MySubscriptionsWidgetTmpl.html';

/**
 * Goes to the service as one string, so a further status is added after a comma without a space.
 */
const STATUSES = 'ACTIVE,PAUSED';
const ITEMS_TO_DISPLAY = 6;

/** The player's subscriptions that aren't over, newest first. */
class MySubscriptionsWidget extends CarouselWidget {
  override getWrapperClass() {
    return 'carousel-widget carousel-widget--my-subscriptions';
  }

  override events() {
    // The first handler doesn't cancel the click: it sets the way back to the home page, and the
    // tile's own address leads on.
    return {
      'click [data-qz-selector=subscription]': () => NavigationManager.leaveBackButtonUrl('#'),
      'click [data-qz-selector=createSubscription]': this.chooseGame,
    };
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: this.render };
  }

  override async read() {
    // The open draws tell which games can be subscribed to.
    await GameConfigurationLoader.loadGameRuleSets();
    const games = GameConfigurationManager.getSubscribableGames();
    const { model } = await SubscriptionsServiceManager.getSubscriptions(STATUSES, games, 0, ITEMS_TO_DISPLAY, true);
    // The sorting covers just what the service returned, so the request decides which
    // subscriptions are among them, not this line.
    const items = model.newestFirst().map(tileOf);
    const { title, tagline } = texts.subscriptionsWidget;
    return {
      title,
      tagline,
      link: { text: texts.viewAll, address: '#player/mysubscriptions' },
      tiles: this.compileTemplate(MySubscriptionsWidgetTmpl, { items }),
    };
  }

  chooseGame() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('site/packages/player/mySubscriptions/views/AllSubscriptionsPopupView'),
      createElPopupSelector: '#allGamesPopup',
    });
  }
}

/**
 * A game without configuration still gets a tile, with its raw name and an empty class name. The
 * id is encoded so that it stays one part of the route: "a/b" becomes "a%2Fb". `pause` is false
 * for any status but PAUSED, so the template can test it and print it.
 */
function tileOf(subscription: SubscriptionModel) {
  const name = subscription.getGameName();
  const game = GameConfigurationManager.getGameConfiguration(name);
  return {
    classname: game?.classname ?? '',
    name: game?.displayName ?? name,
    address: `#player/mysubscriptions/detail/${encodeURIComponent(subscription.id ?? '')}`,
    price: inDollars(subscription.getPrice()),
    boards: subscription.getTicketCount(),
    // Nothing is bought meanwhile.
    pause: subscription.get('status') === 'PAUSED' && asWord(subscription.get('status')),
  };
}

export const mySubscriptionsWidget = new MySubscriptionsWidget();
