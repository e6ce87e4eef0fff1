import { MobileConfig } from 'site/config/MobileConfig';
import { $, type Elements } from 'site/core/framework';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { Template } from 'site/core/views/CommonBaseView';
import { watchPictures } from 'site/core/views/pictures';
import { texts } from 'site/nls/i18n';

export interface InfinityScrollOptions<Item> {
  el: string | HTMLElement | Elements;
  /** Draws an item from `item` and `index`. */
  itemTemplate?: Template;
  /** Draws an item instead of the template. */
  itemRenderCallbackFN?(item: Item, index: number): string;
  /** The items of the current page. */
  getDisplayItemsCallbackFN(): Item[] | Promise<Item[]>;
  hasNextPageCallbackFN?(): boolean;
  /** Only tells when the end of the list is reached; its owner adds pages. */
  notificationMode?: boolean;
}

const { EVENTS } = MessageBus;
const lists = new WeakMap<HTMLElement, { destroy(): void }>();

/**
 * Draws a long list page by page: when the player comes near its end, INFINITY_SCROLL_NEXT_PAGE lets the owner move to
 * the next page, whose items are added. A list ends when its element leaves the page or gets another list.
 */
export class InfinityScrollWidget<Item = unknown> {
  isLoading = false;
  private readonly list: Elements;
  private readonly end = $('<div>');
  private readonly observer: IntersectionObserver;
  /** The drawing under way: a later one makes its reply worthless. */
  private drawing = 0;
  private wasInPage = false;

  constructor(private readonly options: InfinityScrollOptions<Item>) {
    this.list = $(options.el as HTMLElement).first();
    const list = this.list[0]!;
    lists.get(list)?.destroy();
    lists.set(list, this);
    this.observer = new IntersectionObserver((entries) => this.look(entries.at(-1)!.isIntersecting), {
      rootMargin: `0px 0px ${isIOSPlatform() ? 100 : 10}px`,
    });
    this.end.insertAfter(this.list);
    if (options.notificationMode) this.watchEnd();
  }

  /** Draws the current page, in place of what is there or after it. */
  async renderItems(append = false) {
    const drawing = ++this.drawing;
    this.setLoading(true);
    try {
      const items = await this.options.getDisplayItemsCallbackFN();
      if (drawing !== this.drawing) return;
      const markup = items.map((item, index) => this.drawItem(item, index)).join('');
      if (append) this.list.append(markup);
      else this.list.html(markup);
      watchPictures(this.list);
      this.setLoading(false);
      MessageBus.publish(EVENTS.INFINITY_SCROLL_RENDER_COMPLETE, this);
      this.watchEnd();
    } catch (error) {
      if (drawing !== this.drawing) return;
      console.error(error);
      this.setLoading(false);
      MessageBus.publish(EVENTS.INFINITY_SCROLL_RENDER_ERROR, this);
    }
  }

  destroy() {
    this.drawing++;
    this.observer.disconnect();
    this.end.remove();
  }

  private drawItem(item: Item, index: number): string {
    const { itemRenderCallbackFN, itemTemplate } = this.options;
    return itemRenderCallbackFN?.(item, index) ?? itemTemplate!({ texts, Config: MobileConfig, item, index });
  }

  /** Starts anew, so that a page too short to fill the screen is followed by the next. */
  private watchEnd() {
    this.observer.disconnect();
    this.observer.observe(this.end[0]!);
  }

  private look(isAtEnd: boolean) {
    const isInPage = this.list[0]!.isConnected;
    if (this.wasInPage && !isInPage) this.destroy();
    this.wasInPage = isInPage;
    if (isAtEnd && !this.isLoading) {
      if (!this.options.notificationMode) this.showNextPage();
      MessageBus.publish(EVENTS.INFINITY_SCROLL_END_PAGE, this);
    }
  }

  private showNextPage() {
    if (!this.options.hasNextPageCallbackFN?.()) return;
    MessageBus.publish(EVENTS.INFINITY_SCROLL_NEXT_PAGE, this);
    void this.renderItems(true);
  }

  /** Shows that items are on their way; drawing them ends it. */
  setLoading(isLoading: boolean) {
    this.isLoading = isLoading;
    const spinner = `<div class="loading-spinner dots" role="status" aria-label="${texts.loading}"><i></i></div>`;
    this.end.html(isLoading ? spinner : '');
  }
}
