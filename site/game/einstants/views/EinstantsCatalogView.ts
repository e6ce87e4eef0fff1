/*
 * Shows the catalogue of games as a sorted, filterable list. `itemProvider` turns the catalogue
 * into a collection whose items carry a price for sorting and the game model for the tile.
 * `showItems` builds the filter panel and ends in `filterCatalogItems`, which copies the checked
 * inputs into the filter manager and renders again. A change in the panel, the clear button and a
 * completed sign-in all come back to that same step.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { Collection, type DomEvent, type EventCallback, type Fields } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { SortedCatalogView } from 'site/core/views/SortedCatalogView';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { texts } from 'site/nls/i18n';
import { i18n } from '../nls/i18n';
import EinstantsCatalogTmpl from '../templates/EinstantsCatalogTmpl.html';
import EinstantsClearFiltersTmpl from '../templates/filters/EinstantsClearFiltersTmpl.html';
import EinstantsFilterTmpl from '../templates/filters/EinstantsFilterTmpl.html';
import { EinstantsCatalogUtils } from '../utils/EinstantsCatalogUtils';
import { EinstantsFilterManager } from '../utils/EinstantsFilterManager';
import { GameTiles, TILE_TAP } from './GameTiles';
import './catalog.css';

/** Every game that this phone can play. */
export class EinstantsCatalogView extends SortedCatalogView {
  /**
   * Drawing and tapping must share this instance: the item template registers an action for each
   * tile that it draws, and the tap handler looks it up here.
   */
  private readonly tiles = new GameTiles();

  override get viewName() {
    return 'einstants-catalog';
  }

  override get filterManager() {
    return EinstantsFilterManager;
  }

  override get template() {
    return EinstantsCatalogTmpl;
  }

  override get itemTemplate() {
    return ({ item }: Fields) => `<li>${this.tiles.game(item.game)}</li>`;
  }

  override get i18n() {
    return i18n;
  }

  override get pageSizes() {
    return [50];
  }

  override events(): Record<string, EventCallback> {
    return {
      // The arrow keeps `this` on the tiles, whose `open` needs its own map.
      [TILE_TAP]: (event: DomEvent) => this.tiles.open(event),
      'change [data-qz-selector=filter-panel] input': this.filterCatalogItems,
      'click [data-qz-selector=clear-filter]': this.clearFilters,
    };
  }

  override messageBusEventHandlers() {
    return {
      ...super.messageBusEventHandlers(),
      [MessageBus.EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE]: this.handlePostLogin,
    };
  }

  override filterBar() {
    return {
      sortChoices: MobileConfig.einstantsCatalogFilters.sort,
      filters: { label: texts.filter, panel: '' },
      actions: this.compileTemplate(EinstantsClearFiltersTmpl),
    };
  }

  /** The games decide what can be filtered. What the player has chosen stays so, as far as they have it. */
  override showItems() {
    // Read before the panel's markup is replaced, as the new inputs know nothing of what was
    // checked.
    const chosen = this.$(':checked').get() as HTMLInputElement[];
    const { themes, prices } = MobileConfig.einstantsCatalogFilters;
    const groups = [
      { name: 'themes', legend: texts.themes, choices: themes.map((theme) => [theme, theme]) },
      { name: 'price', legend: texts.price, choices: prices.map(({ amount, text }) => [amount, text]) },
    ];
    this.$('[data-qz-selector=filter-panel]').html(this.compileTemplate(EinstantsFilterTmpl, { groups }));
    // A choice that the new panel lacks matches no input and so falls away. `CSS.escape` keeps a
    // quote in a theme's name from ending the selector early.
    for (const { name, value } of chosen) this.$(`[name=${name}][value="${CSS.escape(value)}"]`).prop('checked', true);
    return this.filterCatalogItems();
  }

  override initializeFilter() {
    super.initializeFilter();
    // The manager isn't this view's own object, so filters set earlier could still be in it.
    this.filterManager.resetFilters();
  }

  /** A game whose price the player chooses is sorted by its usual one. */
  override async itemProvider() {
    // `id`, `price` and `game` follow the spread and so win over attributes of the same name. An
    // undefined price with a `defaultPrice` of 500 gives 500, while a price of 0 stays 0.
    const catalog = await EinstantsCatalogUtils.getCatalogItems(true);
    return new Collection(
      catalog.map((game) => ({
        ...game.attributes,
        id: game.id,
        price: game.get('price') ?? game.get('defaultPrice'),
        game,
      })),
    );
  }

  override onViewRemove() {
    super.onViewRemove();
    RevealManager.setBuyProcessInProgressStatus(false);
  }

  filterCatalogItems() {
    const chosen = (name: string) =>
      (this.$(`[name=${name}]:checked`).get() as HTMLInputElement[]).map(({ value }) => value);
    this.filterManager.setFilters({ themes: chosen('themes'), price: chosen('price') });
    // With nothing checked there is nothing to clear, so the button is hidden.
    this.$('[data-qz-selector=clear-filter]').prop('hidden', !this.$(':checked').length);
    return this.renderItems();
  }

  clearFilters() {
    // Unchecking by script fires no change event, hence the explicit call of `filterCatalogItems`
    // below.
    this.$(':checked').prop('checked', false);
    // The focus moves before the filtering hides the clear button that was tapped.
    this.$('#filterBtn').trigger('focus');
    return this.filterCatalogItems();
  }

  /** Each player has a catalogue of their own. A purchase that waited for the sign-in goes on by itself. */
  async handlePostLogin() {
    // A failed reading leaves the old items assigned and is shown here instead of being passed on
    // to the message bus.
    try {
      this.items = await this.whileShown(this.itemProvider());
      await this.showItems();
    } catch (error) {
      this.showFailure(error, this.failureUrl);
    }
  }
}
