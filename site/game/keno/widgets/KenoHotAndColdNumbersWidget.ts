/*
 * Shows one of two lists of keno numbers, hot or cold, with a toggler that swaps them. The view is
 * drawn once before the statistics are there and again when they have come. A toggle only flips a
 * flag and draws anew, so it sends no second request: both lists were taken from the same reply.
 */
import { BaseSubView } from 'site/core/views/BaseSubView';
import { StatisticsServiceManager } from 'site/externalServices/qz/services/v1/StatisticsServiceManager';
import { texts } from 'site/nls/i18n';
import KenoHotAndColdNumbersTmpl from '../templates/KenoHotAndColdNumbersTmpl.html';
import { kenoGame } from '../utils/kenoGame';

/** The numbers that came most often, or those that came least. Without statistics it takes no room, and says nothing. */
export class KenoHotAndColdNumbersWidget extends BaseSubView {
  declare private lists: Record<'hot' | 'cold', { result: number | string }[]> | undefined;
  declare private isCold: boolean;

  override events() {
    return { 'click #kenoNumbersToggler': this.toggle };
  }

  async load() {
    const game = kenoGame();
    const { apiName = '' } = game;
    this.render();
    const reply = await StatisticsServiceManager.getDrawStatistics(apiName, 0, true).catch(() => undefined);
    const statistics = reply?.model.get(apiName);
    // A failed request ends here as well as a reply without this game, since the catch turns a
    // rejection into undefined.
    if (!statistics) return void this.remove();
    this.lists = { hot: statistics.getPrimaryHotNumbers(game), cold: statistics.getPrimaryColdNumbers(game) };
    this.render();
  }

  override render() {
    const hot = { title: texts.keno.hotNumbers, icon: 'flame', numbers: this.lists?.hot };
    const cold = { title: texts.keno.coldNumbers, icon: 'snowflake', numbers: this.lists?.cold };
    // isCold is unset until the first toggle, so the hot numbers come first.
    const [shown, other] = this.isCold ? [cold, hot] : [hot, cold];
    return this.renderTemplate(KenoHotAndColdNumbersTmpl, { shown, other, awaited: kenoGame().maxPrimarySelections });
  }

  toggle() {
    this.isCold = !this.isCold;
    this.render();
  }
}
