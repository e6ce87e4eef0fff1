/*
 * Finds the closed draws that a page address asks for, and plays them in an animation within the
 * page. handlePageChange leads the way: it reads the latest draw through the cache or a range
 * through readRange, keeps what parseDrawData accepts, lets the page render, and hands the draws
 * to the AnimationWidget that render has made. From then on the animation reports each start over
 * the message bus, and onDrawStart brings the buttons and the caption in line with it. Subclasses
 * supply the game, its cache, its animation and the reading of ranges.
 */
import type { DomEvent } from 'site/core/framework';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { formatDate } from 'site/core/utils/common/dates';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { GameConfig } from 'site/game/common/GameConfig';
import { countTap } from 'site/game/common/utils/countTap';
import { texts } from 'site/nls/i18n';
import { type Animation, AnimationWidget } from './AnimationWidget';
import { type DrawCache, NoOpenDraw } from './DrawCache';
import type { Position } from './stage/bridge';
import PlayingTmpl from './templates/PlayingTmpl.html';
import WatchDrawingTmpl from './templates/WatchDrawingTmpl.html';
import './watchDrawing.css';

const GREYED = 'btn--disabled';
const WHOLE = /^\d+$/;
/** For how many draws the numbers may be still to come, when most players watch. */
const LATE_RESULTS = 5;

/** Replays the latest draw of a fast game, or some in a row. */
export abstract class WatchDrawingView extends BaseView {
  /**
   * As parsed and in rising order of id; onDrawStart takes a draw's place in the row from its
   * index here.
   */
  declare private draws: Draw[];
  declare private host: AnimationWidget;

  abstract get game(): GameConfig;
  abstract get cache(): DrawCache;
  abstract get animation(): Animation;
  /** Said where nothing can be played and no service tells why. */
  abstract get failureMessage(): string;
  abstract readRange(first: number, last: number): Promise<{ model: DrawInfoCollection }>;
  /** The draw as the animation needs it; nothing for one that it can't play. */
  abstract parseDrawData(draw: Draw): Draw | undefined;

  override get viewName() {
    return `watch-drawings-${this.game.classname}`;
  }

  override get className() {
    return 'stack';
  }

  /**
   * The arrow functions look up the host at the time of the tap, since each render puts a new one
   * in its place.
   */
  override events() {
    return {
      'click .tile-link': this.reportTap,
      'click #btnWatchPreviousDraw': () => this.host.previousDraw(),
      'click #btnWatchNextDraw': () => this.host.nextDraw(),
      'click #btnPastDrawings': this.onPastDrawingsClick,
    };
  }

  override messageBusEventHandlers() {
    // The widget builds this topic from the same prefix when the animation reports DRAW_START, so
    // the two patterns must stay alike.
    return { [`${this.animation.topicPrefix}_ANIMATION_DRAW_START`]: this.onDrawStart };
  }

  override async handlePageChange(drawId = 'current', consecutiveDraws = '1') {
    const found = await whileWaiting(drawId === 'current' ? this.readLatest() : this.search(drawId, consecutiveDraws));
    // Draws that can't be played drop out here. The sort matters because the animation plays the
    // list as it stands and takes its neighbours for the previous and next draw.
    const draws = found.flatMap((draw) => this.parseDrawData(draw) ?? []).sort((a, b) => a.id - b.id);
    if (!draws.length) throw new ErrorForPlayer(this.failureMessage);
    this.draws = draws;
    await this.changePage();
    // The answer is false if the frame doesn't report ready in time or has no window to call.
    if (!(await whileWaiting(this.host.animate(draws)))) throw new ErrorForPlayer(this.failureMessage);
  }

  override render() {
    const { game, animation } = this;
    this.renderPanels({ backUrl: NavigationManager.backButtonUrl || '#' });
    this.renderTemplate(WatchDrawingTmpl, { game });
    // The widget takes over an element of the template, so the template has to be rendered first.
    const el = this.$('[data-qz-selector=animation]')[0];
    this.host = this.addPart(new AnimationWidget({ el, animation, title: texts.watchDraws.title })).render();
    return this;
  }

  onPastDrawingsClick() {
    const createElTemplateParams = { classname: this.game.classname };
    MessageBus.publish(MessageBus.EVENTS.OPEN_WATCH_DRAWS_POPUP, { createElTemplateParams });
  }

  private onDrawStart({ currDraw, prevDraw, nextDraw }: Position) {
    const grey = (tile: string, isGreyed: boolean) =>
      this.$(tile).toggleClass(GREYED, isGreyed).attr('aria-disabled', String(isGreyed));
    grey('#btnWatchPreviousDraw', !prevDraw);
    grey('#btnWatchNextDraw', !nextDraw);
    // For a draw that isn't in the list the index is -1: the time stays undefined and the place
    // becomes 0.
    const index = this.draws.findIndex(({ id }) => id === currDraw);
    const { drawTime } = this.draws[index] ?? {};
    const time = drawTime && formatDate(drawTime, texts.dateFormats.winningNumbersDateFormatBubblixAndKeno);
    this.$('[data-qz-selector=playing]').html(
      PlayingTmpl({ texts, id: currDraw, time, place: index + 1, count: this.draws.length }),
    );
  }

  private async readLatest(): Promise<Draw[]> {
    try {
      // Clearing first makes the cache ask anew. An overdue open draw is acceptable in the end, as
      // only the previous one gets played.
      const { previous } = await this.cache.clearCache().getCurrentDraws(this.game, { acceptStale: true });
      if (!previous || this.parseDrawData(previous)) return previous ? [previous] : [];
      // The latest draw can't be played yet, so the five before it are searched: for 100 these are
      // 95 to 99, and the last playable one of the reply is taken.
      const earlier = await this.search(String(previous.id - LATE_RESULTS), String(LATE_RESULTS));
      return earlier.filter((draw) => this.parseDrawData(draw)).slice(-1);
    } catch (error) {
      // An empty list makes handlePageChange show the failure message; other errors keep their
      // own.
      if (error instanceof NoOpenDraw) return [];
      throw error;
    }
  }

  private async search(first: string, count: string): Promise<Draw[]> {
    // Both come as text from the address. Anything but digits, such as "-3" or "12a", finds
    // nothing and sends no request.
    if (!WHOLE.test(first) || !WHOLE.test(count)) return [];
    try {
      // The range includes both ends: 100 with a count of 5 reads 100 to 104, and a count of 0
      // reads just 100.
      const { model } = await this.readRange(Number(first), Number(first) + Math.max(Number(count) - 1, 0));
      return model.models.map(({ attributes }) => attributes).filter(({ status }) => status === 'CLOSED');
    } catch {
      throw new ErrorForPlayer(this.failureMessage);
    }
  }

  private reportTap({ currentTarget: tile }: DomEvent) {
    // Greying is only a class and an ARIA state, so the click still arrives and has to be left out
    // of the count here.
    if (tile.classList.contains(GREYED)) return;
    const text = tile.textContent;
    countTap(this.game, 'Watch Drawings', parseAnalyticsLabel(text, true), parseAnalyticsLabel(text));
  }
}
