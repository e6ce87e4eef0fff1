import { $, type Collection, type Fields, type Model } from 'site/core/framework';
import type { PagedCollection } from 'site/core/models/PagedCollection';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { InfinityScrollWidget } from 'site/core/widgets/InfinityScrollWidget';
import { BaseView } from './BaseView';
import type { Template } from './CommonBaseView';
import type { FilterManager, FilterPanelView } from './FilterPanelView';

/** The choices above the list; made with its place, its parameters and what to call when a choice is made. */
export type FilterWidgetClass = new (
  place: HTMLElement,
  params: Fields,
  filter: (choice: Fields) => void,
  sort: (choice: string) => void,
) => { render(): unknown };

/**
 * A catalogue: all items are loaded once a visit, then filtered, sorted and shown page by page. Its template has the
 * elements "#filterPanel" for the choices, "#filters span" for the count and `data-qz` "catalog-list" for the items.
 */
export abstract class BaseCatalogView extends BaseView {
  /** Nothing until they have been loaded. */
  declare items: Collection<Model> | undefined;
  declare filteredItems: PagedCollection;
  declare filterView: FilterPanelView | undefined;
  declare private list: InfinityScrollWidget<Fields>;

  abstract get filterManager(): FilterManager;
  abstract get template(): Template;
  abstract get itemTemplate(): Template;
  /** Texts for an empty result. */
  abstract get i18n(): { filterNoResults: string; filterAlertTitle: string };
  abstract itemProvider(): Promise<Collection<Model>>;

  get filterWidget(): FilterWidgetClass | undefined {
    return undefined;
  }

  templateParams(): Fields {
    return {};
  }

  filterParams(): Fields {
    return {};
  }

  /** Makes the filter manager ready and, where the page has one, the slide-in panel. */
  initializeFilter(): void {}

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.INFINITY_SCROLL_NEXT_PAGE]: this.nextPage };
  }

  override async handlePageChange() {
    await this.changePage();
    this.list.setLoading(true);
    this.items = await this.whileShown(this.itemProvider());
    await this.renderItems();
  }

  override render() {
    this.renderPanels({ showNav: true, showProfileButton: true, hideUserbar: false, showShoppingCart: true });
    this.renderTemplate(this.template, this.templateParams());
    this.initializeFilter();
    const place = this.$('#filterPanel')[0];
    if (this.filterWidget && place) {
      const filter = (choice: Fields) => this.filterCatalogItems(choice);
      const sort = (choice: string) => this.sortCatalogItems(choice);
      new this.filterWidget(place, this.filterParams(), filter, sort).render();
    }
    this.list = new InfinityScrollWidget({
      el: this.$('[data-qz=catalog-list]'),
      itemTemplate: this.itemTemplate,
      getDisplayItemsCallbackFN: () => this.getDisplayItems(),
      hasNextPageCallbackFN: () => this.filteredItems.hasNextPage(),
    });
    return this;
  }

  filterCatalogItems(_choice: Fields) {
    return this.renderItems();
  }

  sortCatalogItems(choice: string) {
    this.filterManager.setSort(choice);
    return this.renderItems();
  }

  openFilterPanel(event: Event) {
    event.preventDefault();
    this.filterView?.open();
  }

  /** Draws the list anew from the first page of what passes the filters. */
  async renderItems() {
    if (!this.items) return;
    this.filteredItems = this.filterManager.getFilteredCollection(this.items, this.getNumberOfElementsPerPage());
    await this.list.renderItems();
    const count = this.filteredItems.getFilteredLength();
    this.$('#filters span').text(count);
    window.scrollTo(0, 0);
    if (!count) this.showAlert(this.i18n.filterNoResults, this.i18n.filterAlertTitle);
  }

  getDisplayItems(): Fields[] | Promise<Fields[]> {
    return this.filteredItems.toJSON();
  }

  nextPage() {
    this.filteredItems.nextPage();
  }

  /** As many as the window shows, and a row more on a phone. */
  getNumberOfElementsPerPage() {
    const { innerWidth: width, innerHeight: height } = window;
    const rows = Math.round((height - (($('#header').outerHeight() ?? 0) + 170)) / 172);
    const sizes: [applies: boolean, count: number][] = [
      [width < 479, 2 * (rows + 1)],
      [width >= 479 && width < 668, 3 * (rows + 1)],
      [width > 668, 4 * (rows + 1)],
      [width > 767 && height > width, 5 * rows],
      [width > 767 && width > height, 6 * rows],
    ];
    return Math.max(1, sizes.findLast(([applies]) => applies)?.[1] ?? 10);
  }
}
