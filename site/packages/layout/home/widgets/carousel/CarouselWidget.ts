import { watchPictures } from 'site/core/views/pictures';
import { BaseWidget } from '../BaseWidget';
import CarouselWidgetTmpl from './CarouselWidgetTmpl.html';
import './carouselWidget.css';

/** All of it markup, but for the address. */
export interface CarouselContent {
  title: string;
  tagline: string;
  /** At the top right, marked "topLink". */
  link: { text: string; address: string };
  tiles: string;
}

/**
 * A row of small tiles under a heading. Where the first read fails it is hidden until the next; a later one changes only
 * what has news.
 */
export abstract class CarouselWidget extends BaseWidget {
  /** The reading under way: a later one, or leaving the page, makes its reply worthless. */
  declare private reading: Promise<CarouselContent> | undefined;
  declare private tiles: string;

  /** Quietly: the rest of the page stays open to the player meanwhile. */
  abstract read(): Promise<CarouselContent>;

  override showLoading() {
    this.renderTemplate(CarouselWidgetTmpl);
  }

  override render() {
    void this.show();
    return this;
  }

  override onParentRemove() {
    super.onParentRemove();
    this.reading = undefined;
  }

  /** The tiles are in the page. */
  protected afterShow() {}

  private async show() {
    const reading = this.read();
    this.reading = reading;
    const content = await reading.catch((error) => void console.warn(`[${this.getWrapperClass()}] hidden`, error));
    if (reading !== this.reading) return;
    if (!content) this.renderOnceOnline();
    const row = this.$('[data-qz=carousel-widget]');
    if (row.length && (!content || content.tiles === this.tiles)) return;
    if (!content) return void this.$el.empty();
    this.tiles = content.tiles;
    const place = row.scrollLeft() ?? 0;
    this.renderTemplate(CarouselWidgetTmpl, { ...content });
    this.$('.carousel').scrollLeft(place);
    watchPictures(this.$el);
    this.$('.carousel').on('scroll', ({ currentTarget }) => this.carouselTagline(currentTarget));
    this.afterShow();
  }

  /** The tagline fades as the first tile leaves. */
  private carouselTagline({ scrollLeft, clientWidth }: HTMLElement) {
    this.$('[data-qz=carousel-widget-tagline]').css('opacity', Math.max(0, 1 - (3 * scrollLeft) / clientWidth));
  }
}
