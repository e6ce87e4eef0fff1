import { SECOND } from 'site/config/durations';
import { getTimerFormat } from 'site/core/utils/common/dates';
import { formatCountdown } from 'site/core/utils/common/timeLeft';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { ScanStoreNotifyManager } from 'site/packages/player/scanStoreNotify/utils/ScanStoreNotifyManager';
import { CarouselWidget } from '../carousel/CarouselWidget';
import MyTicketsWidgetTmpl from './MyTicketsWidgetTmpl.html';

/** The draws to come of the tickets that the player keeps in the app, each with the time left. */
class MyTicketsWidget extends CarouselWidget {
  declare private timer: ReturnType<typeof setInterval> | undefined;

  override getWrapperClass() {
    return 'carousel-widget carousel-widget--my-tickets';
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

  override onParentRemove() {
    super.onParentRemove();
    clearInterval(this.timer);
  }

  /** A countdown keeps the pattern that it began with. */
  protected override afterShow() {
    const countdowns = this.$('[data-countdown]')
      .get()
      .map((element) => {
        const time = Number(element.dataset.countdown);
        return { element, time, pattern: getTimerFormat(time) };
      });
    const tick = () => {
      for (const { element, time, pattern } of countdowns) {
        const text = formatCountdown(time - Date.now(), pattern);
        if (text !== element.textContent) element.textContent = text;
      }
    };
    tick();
    if (countdowns.length) this.timer = setInterval(tick, SECOND);
  }
}

export const myTicketsWidget = new MyTicketsWidget();
