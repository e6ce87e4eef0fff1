import EmblaCarousel, { type EmblaCarouselType } from 'embla-carousel';
import { $, type Elements } from 'site/core/framework';
import { wantsNoMotion } from 'site/core/utils/common/platform';
import { texts } from 'site/nls/i18n';

export interface CarouselOptions {
  /** Begins again after the last slide. */
  loop?: boolean;
  align?: 'start' | 'center';
  dots?: boolean;
  arrows?: boolean;
}

/** Moves a "carousel" piece of the skin slide by slide. `slides` tells about changes and goes to a slide. */
export class Carousel {
  readonly slides: EmblaCarouselType;
  private readonly controls = $('<div class="carousel__controls">');

  constructor(place: Elements, { loop = false, align = 'start', dots = true, arrows = false }: CarouselOptions = {}) {
    const isStill = wantsNoMotion();
    place.addClass('carousel--driven');
    this.slides = EmblaCarousel(place[0]!, { loop, align, duration: isStill ? 0 : 25, watchFocus: false });
    this.followFocus(place);
    this.controls.insertAfter(place);
    if (arrows)
      this.addArrow(
        texts.previousArrowLeft,
        'caret-left',
        () => this.previous(loop),
        () => loop || this.slides.canScrollPrev(),
      );
    if (dots) this.addDots();
    if (arrows)
      this.addArrow(
        texts.nextArrowRight,
        'caret-right',
        () => this.next(loop),
        () => loop || this.slides.canScrollNext(),
      );
  }

  destroy() {
    $(this.slides.rootNode()).off('.carousel');
    this.slides.destroy();
    this.controls.remove();
  }

  /** The library follows the Tab key alone; a screen reader moves the focus without it. A finger moves the slides itself. */
  private followFocus(place: Elements) {
    place.on('focusin.carousel', ({ target, currentTarget }) => {
      const slide = this.slides.slideNodes().findIndex((each) => each.contains(target));
      const stop = this.slides.internalEngine().slideRegistry.findIndex((shown) => shown.includes(slide));
      if (stop < 0 || target.matches(':active')) return;
      // Undoes the browser's own try, of which the library knows nothing.
      currentTarget.scrollLeft = 0;
      this.slides.scrollTo(stop, true);
    });
  }

  // Slides that are too few to form a ring still begin again, by moving all the way back.

  private previous(loop: boolean) {
    if (this.slides.canScrollPrev()) this.slides.scrollPrev();
    else if (loop) this.slides.scrollTo(this.slides.scrollSnapList().length - 1);
  }

  private next(loop: boolean) {
    if (this.slides.canScrollNext()) this.slides.scrollNext();
    else if (loop) this.slides.scrollTo(0);
  }

  private addDots() {
    const dots = $('<div class="carousel__dots">').appendTo(this.controls);
    const count = this.slides.scrollSnapList().length;
    for (let index = 0; index < count; index++) {
      const label = `${index + 1} / ${count}`;
      $('<button type="button">')
        .attr('aria-label', label)
        .on('click', () => this.slides.scrollTo(index))
        .appendTo(dots);
    }
    const mark = () => {
      const current = this.slides.selectedScrollSnap();
      dots.children().each((index, dot) => {
        $(dot)
          .toggleClass('is-active', index === current)
          .attr('aria-current', String(index === current));
      });
    };
    this.slides.on('select', mark);
    mark();
  }

  private addArrow(label: string, icon: string, move: () => void, canMove: () => boolean) {
    const picture = `<span class="icon icon--${icon}" aria-hidden="true"></span>`;
    const arrow = $('<button type="button" class="icon-button">')
      .attr('aria-label', label)
      .html(picture)
      .on('click', move)
      .appendTo(this.controls);
    // Not disabled outright: at the end of the slides it keeps the focus.
    const mark = () => arrow.attr('aria-disabled', String(!canMove()));
    this.slides.on('select', mark).on('reInit', mark);
    mark();
  }
}
