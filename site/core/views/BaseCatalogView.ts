import { $, type Collection, type Fields, type Model } from 'site/core/framework';
import type { PagedCollection } from 'site/core/models/PagedCollection';
import CatalogEmptyTmpl from 'site/core/templates/CatalogEmptyTmpl.html';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { InfinityScrollWidget } from 'site/core/widgets/InfinityScrollWidget';
import { BaseView } from './BaseView';
import type { Template } from './CommonBaseView';
import type { FilterManager, FilterPanelView } from './FilterPanelView';

export type CatalogManager = Pick<FilterManager, 'setSort' | 'getFilteredCollection'>;

/**
 * A catalogue: all items are loaded once a visit, then filtered, sorted and shown page by page. Its template has the
 * elements "#filters span" for the count and `data-qz` "catalog-list" for the items.
 */
export abstract class BaseCatalogView extends BaseView {
  /** Nothing until they have been loaded. */
  declare items: Collection<Model> | undefined;
  declare filteredItems: PagedCollection;
  declare filterView: FilterPanelView | undefined;
  declare private list: InfinityScrollWidget<Fields>;

  abstract get filterManager(): CatalogManager;
  abstract get template(): Template;
  abstract get itemTemplate(): Template;
  /** Texts for an empty result. */
  abstract get i18n(): { filterNoResults: string; filterAlertTitle: string };
  abstract itemProvider(): Promise<Collection<Model>>;

  panelSettings(): Fields {
    return { showNav: true, showProfileButton: true, hideUserbar: false, showShoppingCart: true };
  }

  templateParams(): Fields {
    return {};
  }

  /** Makes the filter manager ready, and the controls that the page has for it. */
  initializeFilter(): void {}

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.INFINITY_SCROLL_NEXT_PAGE]: this.nextPage };
  }

  override async handlePageChange() {
    this.items = undefined;
    await this.changePage();
    const { list } = this;
    list.setLoading(true);
    this.items = await this.whileShown(this.itemProvider().finally(() => list.setLoading(false)));
    await this.showItems();
  }

  /** They have just come. */
  showItems() {
    return this.renderItems();
  }

  override render() {
    this.renderPanels(this.panelSettings());
    this.renderTemplate(this.template, this.templateParams());
    this.initializeFilter();
    this.list = new InfinityScrollWidget({
      el: this.$('[data-qz=catalog-list]'),
      itemTemplate: this.itemTemplate,
      getDisplayItemsCallbackFN: () => this.getDisplayItems(),
      hasNextPageCallbackFN: () => this.filteredItems.hasNextPage(),
    });
    return this;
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
    if (count) return;
    const { filterNoResults: message, filterAlertTitle: title } = this.i18n;
    this.$('[data-qz=catalog-list]').html(CatalogEmptyTmpl({ text: message }));
    GlobalMessageNotifier.showInTurn({ message, title, icon: 'magnifying-glass' });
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
    return Math.max(1, sizes.filter(([applies]) => applies).at(-1)?.[1] ?? 10);
  }
}
