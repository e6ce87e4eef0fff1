/*
 * Reads drawings for the current filter, groups them by type and opens the details of a tapped
 * one. A filter change reaches `filterCatalogItems`, which keeps the answer in `draws`; both
 * drawing the list and looking up a tile work from that copy, so a new order needs no new request.
 * Subclasses supply the request, the fact on a tile and the details view.
 */
import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { readInto } from 'site/core/views/readInto';
import type { SecondChanceDraw, SecondChanceDrawsCollection } from 'site/externalServices/qz/models/SecondChanceModels';
import type { Filter } from '../filters/SecondChanceFilterWidget';
import SecondChanceDrawTmpl from '../templates/SecondChanceDrawTmpl.html';
import { type Fact, formatPrize } from '../utils/formats';
import { SecondChanceGameManager } from '../utils/SecondChanceGameManager';
import type { DrawDetailsView } from './DrawDetailsView';
import { FilteredListView } from './FilteredListView';

/** Drawings in a row for each type; a tile opens its details. */
export abstract class DrawListView extends FilteredListView {
  /** Nothing while they are on their way. */
  declare private draws: SecondChanceDraw[] | undefined;

  protected abstract get detailsView(): new (
    options: Fields,
  ) => DrawDetailsView;
  protected abstract read(filter: Filter): Promise<SecondChanceDrawsCollection>;
  /** What a tile says below the value of the prizes. */
  protected abstract factOf(draw: SecondChanceDraw): Fact;

  override events(): Record<string, EventCallback> {
    return { 'click [data-qz-selector=detailsBtn]': this.showDetails };
  }

  override filterCatalogItems(filter: Filter) {
    // Until the new answer arrives, `renderDraws` and `showDetails` then do nothing with the old
    // list.
    this.draws = undefined;
    const draw = ({ models }: SecondChanceDrawsCollection) => {
      this.draws = models.map(({ attributes }) => attributes);
      this.renderDraws();
    };
    return readInto(this.list, () => this.read(filter), draw);
  }

  /**
   * An override also sets the order of the groups: types B, A, B give group B first, then A.
   */
  protected sorted(draws: SecondChanceDraw[]) {
    return draws;
  }

  protected renderDraws() {
    if (!this.draws) return;
    const groups = SecondChanceGameManager.parseDraws(this.sorted(this.draws));
    // `factOf` is passed on detached, so as a plain method it can't count on `this` being the
    // view.
    const data = { groups, formatPrize, factOf: this.factOf };
    this.list.html(groups.length ? this.compileTemplate(SecondChanceDrawTmpl, data) : this.emptyMarkup());
  }

  private showDetails({ currentTarget }: DomEvent) {
    // Data attributes are strings, so drawing 7 is compared as "7".
    const draw = this.draws?.find(({ drawNumber }) => String(drawNumber) === currentTarget.dataset.drawNumber);
    if (draw) new this.detailsView({ panels: this.panels, draw }).open([], () => this.el.isConnected);
  }
}
