/*
 * Shows the upcoming draws of the player's tickets as a carousel with running countdowns. The
 * wagers are asked for anew at each read, so when a draw closes or the automatic sign-in ends,
 * drawing again is enough to bring the list up to date. The countdowns live outside the template:
 * they start once the tiles are shown and have to be stopped by the function that starting them
 * returned.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { startCountdowns } from 'site/core/widgets/countdowns';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { ScanStoreNotifyManager } from 'site/packages/player/scanStoreNotify/utils/ScanStoreNotifyManager';
import { CarouselWidget } from '../carousel/CarouselWidget';
import MyTicketsWidgetTmpl from './MyTicketsWidgetTmpl.html';

/** The draws to come of the tickets that the player keeps in the app, each with the time left. */
class MyTicketsWidget extends CarouselWidget {
  declare private stopCountdowns: (() => void) | undefined;

  override getWrapperClass() {
    return 'carousel-widget carousel-widget--my-tickets';
  }

  override messageBusEventHandlers() {
    const { DRAW_HAS_CLOSED, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE } = MessageBus.EVENTS;
    return { [DRAW_HAS_CLOSED]: this.render, [SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: this.render };
  }

  override async read() {
    const items = (await ScanStoreNotifyManager.getUpcomingWagers()).map(({ wager, draw }) => ({
      game: GameConfigurationManager.getGameConfiguration(wager.gameClassName),
      address: `#myTickets/upcoming/${encodeURIComponent(draw.id)}/${encodeURIComponent(wager.id)}`,
      drawTime: draw.drawTime,
    }));
    return {
      title: texts.myTickets,
      tagline: texts.yourUpcomingDraws,
      link: { text: texts.seeAll, address: '#myTickets' },
      tiles: this.compileTemplate(MyTicketsWidgetTmpl, { items }),
    };
  }

  /**
   * Without this the countdowns would go on for tiles that have left the page.
   */
  override onParentRemove() {
    super.onParentRemove();
    this.stopCountdowns?.();
  }

  /**
   * A second show would otherwise leave the earlier countdowns running beside the new ones. On the
   * first show there is nothing to stop yet, hence the optional call.
   */
  protected override afterShow() {
    this.stopCountdowns?.();
    this.stopCountdowns = startCountdowns(this.$el);
  }
}

export const myTicketsWidget = new MyTicketsWidget();
