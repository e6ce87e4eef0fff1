/*
 * Shows one drawing with its prize, its facts and a single button. Subclasses supply the title,
 * the facts and what the button says and does, while the layout stays here. The drawing arrives
 * through the options, as `DrawListView` passes it, so nothing is read from a service.
 */
import type { EventCallback } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import type { SecondChanceDraw } from 'site/externalServices/qz/models/SecondChanceModels';
import DrawDetailsTmpl from '../templates/DrawDetailsTmpl.html';
import { type Fact, formatPrize } from '../utils/formats';
import { SecondChanceView } from './SecondChanceView';

/** The `draw` of its options. It has no address of its own: the way back runs the list's route again. */
export abstract class DrawDetailsView extends SecondChanceView {
  abstract get title(): string;
  protected abstract facts(draw: SecondChanceDraw): Fact[];
  /**
   * Belongs together with `act`: this is the promise on the button, that is what a tap carries
   * out.
   */
  protected abstract get actionLabel(): string;
  protected abstract act(draw: SecondChanceDraw): void;

  override get viewName() {
    return 'secondChanceDrawDetails';
  }

  override events(): Record<string, EventCallback> {
    // Wrapped so that `act` receives the drawing instead of the click event.
    return { 'click [data-qz-selector=actionBtn]': () => this.act(this.options.draw) };
  }

  override render() {
    const { draw } = this.options;
    this.renderPanels({
      title: this.title,
      backUrl: NavigationUtils.getCurrentRoute(),
      hideUserbar: true,
      hideShoppingCartButton: true,
    });
    return this.renderTemplate(DrawDetailsTmpl, {
      name: draw.drawName,
      prize: formatPrize(draw.totalPrizeValue),
      facts: this.facts(draw),
      actionLabel: this.actionLabel,
    });
  }
}
