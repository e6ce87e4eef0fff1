/*
 * Shows keno's home page and keeps it in step with the draws. Entry reads the pay table and the
 * current draws before the page changes; render then builds the widgets and starts a DrawLoop. The
 * loop reports each awaited draw to the next-draw widget and to the ticket tabs, and its failures
 * become messages to the player. Removing the view stops the loop.
 */
import { afterPaint } from 'site/core/utils/afterPaint';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { BaseView } from 'site/core/views/BaseView';
import type { CurrentDraws } from 'site/game/common/live/DrawCache';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/i18n';
import { type PayTableRow, readPayTable } from '../payTable';
import { fontLoaded, penOf } from '../quavellAnimation/art/canvas';
import { paintSplash } from '../quavellAnimation/scenes/splash';
import KenoHomeTmpl from '../templates/KenoHomeTmpl.html';
import { DrawLoop } from '../utils/DrawLoop';
import { KenoDrawCache } from '../utils/KenoDrawCache';
import { kenoGame } from '../utils/kenoGame';
import { KenoActionWidget } from '../widgets/KenoActionWidget';
import { KenoHotAndColdNumbersWidget } from '../widgets/KenoHotAndColdNumbersWidget';
import { KenoNextDrawWidget } from '../widgets/KenoNextDrawWidget';
import './kenoHome.css';

/** In milliseconds. The picture takes a phone long to paint, so the page is on its way in before. */
const MOMENT = 50;

/** Follows keno from draw to draw, with the player's tickets. */
export class KenoHomeView extends BaseView {
  declare private odds: PayTableRow[];
  /**
   * Serves to start the loop; from then on the loop's own draws are the current ones.
   */
  declare private drawsAtEntry: CurrentDraws;
  declare private loop: DrawLoop;
  declare private nextDraw: KenoNextDrawWidget;
  declare private actions: KenoActionWidget;

  override get viewName() {
    return 'keno';
  }

  override get bodyClass() {
    return 'game-page';
  }

  override get className() {
    return 'stack keno';
  }

  override events() {
    return { 'click #kenoTicketsToggler': () => this.showTickets(!this.actions.showsTickets) };
  }

  override messageBusEventHandlers() {
    return this.atSignIn(() => (this.actions.tabs ? this.actions.tabs.openAgain() : this.showTickets(false)));
  }

  override async handlePageChange() {
    WagerManager.clear();
    // Must be finished before the page changes, since render uses the odds and the draws without
    // checking for them.
    await whileWaiting(this.getData());
    await this.changePage();
  }

  override render() {
    this.renderPanels({ showNav: true, showShoppingCart: true }).renderTemplate(KenoHomeTmpl);
    const slot = (mark: string) => ({ el: this.$(`[data-qz-selector=${mark}]`)[0] });
    // The page doesn't wait for these numbers to load.
    void this.addPart(new KenoHotAndColdNumbersWidget(slot('hotAndColdWidget'))).load();
    this.nextDraw = this.addPart(new KenoNextDrawWidget(slot('nextDrawWidget'))).render();
    // The draws are passed as a function because the loop doesn't exist yet at this point, and
    // because it replaces its draws as it goes on.
    const tickets = { odds: this.odds, draws: () => this.loop.draws };
    this.actions = this.addPart(new KenoActionWidget({ ...slot('actionWidgetContainer'), ...tickets }));
    this.showTickets(false);
    const stage = this.el.querySelector('canvas')!;
    afterPaint(() => paintSplash(penOf(stage, innerWidth)), MOMENT);
    // Starting the loop calls awaits at once, which uses the next-draw and action widgets, so both
    // must have been made by now.
    this.startLoop();
    return this;
  }

  override onViewRemove() {
    super.onViewRemove();
    // The view may be removed before it was rendered, when there is no loop yet.
    this.loop?.stop();
  }

  private async getData() {
    // A canvas doesn't repaint itself when a font arrives, so the font is awaited here, before the
    // splash is painted.
    [this.odds] = await Promise.all([readPayTable(), fontLoaded()]);
    this.drawsAtEntry = await KenoDrawCache.getCurrentDraws(kenoGame()).catch(() => {
      throw new ErrorForPlayer(texts.keno.noShow);
    });
    // Without the number of an open draw there is nothing to count down to, so the page isn't
    // opened.
    if (!this.drawsAtEntry.open.id) throw new ErrorForPlayer(texts.keno.kenoUnavailable);
  }

  private startLoop() {
    // A second render would otherwise leave the earlier loop running beside the new one, both
    // reporting to this view.
    this.loop?.stop();
    const isThere = this.presence();
    let isFailing = false;
    this.loop = new DrawLoop(this.drawsAtEntry, {
      awaits: (nextDrawNumber, nextDrawCountdown) => {
        isFailing = false;
        this.nextDraw.updateData({ nextDrawNumber, nextDrawCountdown });
        // This also happens when the loop wakes at night for the same draw, so the tickets may be
        // read again without a new draw.
        void this.actions.tabs?.readAgain();
      },
      failed: (message) => {
        isFailing = true;
        const title = texts.failureCallbackGenericTitle;
        // The function turns true once a draw is awaited again or the player has left the page,
        // when the message no longer applies.
        GlobalMessageNotifier.showInTurn({ message, title }, () => !isFailing || !isThere());
      },
    });
    this.loop.start();
  }

  private showTickets(areShown: boolean) {
    this.actions.displayActionContent(areShown);
    this.nextDraw.markTickets(areShown);
  }
}
