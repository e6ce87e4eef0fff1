import type { DomEvent, Fields } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import WatchDrawsFormWidgetTmpl from 'site/game/common/templates/WatchDrawsFormWidgetTmpl.html';
import { countTap } from 'site/game/common/utils/countTap';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** How many drawings in a row can be watched, and how far back they are kept. */
const MOST_DRAWS = 20;
const KEPT_DRAWS = 500;

interface WatchDrawsOptions {
  game: GameConfig;
  /** Runs just before the form leads to the drawings. */
  onNavigateCallback?(): void;
}

/** Leads to the drawing that is going on, or to past ones from a number on the player's ticket. */
export class WatchDrawsFormWidget extends BaseSubView {
  declare options: WatchDrawsOptions & Fields;
  declare private validation: FormValidation;
  declare private rules: Fields;
  /** Of the draws that were known at the last reading. */
  declare private latest: number;
  /** Settles when the form knows which draws there are; never fails. */
  declare private limited: Promise<void>;

  override get className() {
    return 'stack';
  }

  override events() {
    return {
      'click #currentDrawingSearch': this.watchCurrentDraw,
      'submit #watchDrawingsForm': this.watchDrawings,
    };
  }

  override render() {
    const { oneDraw, draws } = texts.watchDraws;
    const counts = Array.from({ length: MOST_DRAWS }, (_, index) => (index ? format(draws, index + 1) : oneDraw));
    this.renderTemplate(WatchDrawsFormWidgetTmpl, { counts });
    this.rules = { required: true, digits: true };
    this.latest = Number.POSITIVE_INFINITY;
    this.validation = validateForm(this.$('form')[0] as HTMLFormElement, {
      rules: { ticketId: this.rules },
      messages: { ticketId: texts.INVALID_DRAW_NUMBER },
    });
    this.limited = this.limit().catch((error) => this.showFailure(error, this.options.game.isKeno ? '#' : undefined));
    return this;
  }

  watchCurrentDraw() {
    this.report('go');
    this.goToDrawingView();
  }

  async watchDrawings(event: DomEvent) {
    event.preventDefault();
    this.report('find');
    await this.limited;
    const firstDraw = Number(this.$('#ticketId').val());
    // The player may have waited here for the draw.
    if (firstDraw > this.latest) {
      if (!(await this.carryOut(() => this.limit()))) return;
      this.rules.max = this.latest;
    }
    if (!this.validation.check()) return;
    this.goToDrawingView(firstDraw, Number(this.$('#consecutiveDrawings').val()));
  }

  /** To the drawing that is going on, unless it is told where to begin. */
  goToDrawingView(firstDraw?: number, count?: number) {
    const { game, onNavigateCallback } = this.options;
    const past = firstDraw && count ? `/${firstDraw}/${count}` : '';
    onNavigateCallback?.();
    const [here, drawings] = [NavigationUtils.getCurrentRoute(), `#game/${game.classname}/watchdrawings`];
    // A new search from the drawings themselves keeps the way by which the player came.
    if (!here.startsWith(drawings)) NavigationManager.leaveBackButtonUrl(here);
    NavigationUtils.redirect(`${drawings}${past}`);
  }

  private async limit() {
    const { apiName } = this.options.game;
    const reading = services.getDrawInfo({ previousDraws: 1, nextDraws: 0, gameNames: apiName });
    const latest = (await this.whileShown(reading)).model.getLatestClosedDraw(apiName)?.get('id');
    if (latest === undefined) return;
    this.latest = latest;
    this.rules.min = Math.max(latest - KEPT_DRAWS, 0);
  }

  private report(label: string) {
    countTap(this.options.game, 'Watch Drawings popup', label);
  }
}
