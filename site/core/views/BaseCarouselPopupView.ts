/*
 * Puts a carousel into a popup: it is built once the markup is in the page and taken down before
 * the popup's elements are removed. A subclass can change its settings through `carouselOptions`.
 */
import BaseCarouselPopupTmpl from 'site/core/templates/BaseCarouselPopupTmpl.html';
import { Carousel, type CarouselOptions } from 'site/core/widgets/Carousel';
import { BasePopupView } from './BasePopupView';
import type { Template } from './CommonBaseView';

/** Shows its `slides`, each a markup, one at a time. A counter marked "slideCount" goes between the arrows. */
export class BaseCarouselPopupView extends BasePopupView {
  declare carousel: Carousel;

  get carouselOptions(): CarouselOptions {
    return {};
  }

  override getTemplate(): Template {
    return BaseCarouselPopupTmpl;
  }

  override open() {
    super.open();
    this.carousel = new Carousel(this.$('[data-qz-selector=slick-carousel]'), this.carouselOptions);
    this.$('[data-qz-selector=slideCount]').insertAfter(this.$('.carousel__controls > :first-child'));
    const { slides } = this.carousel;
    // Snap positions count from zero, so the first slide is shown as 1.
    slides.on('select', () => this.$('[data-qz-selector=currentSlideNumber]').text(slides.selectedScrollSnap() + 1));
  }

  override close(...how: Parameters<BasePopupView['close']>) {
    this.carousel.destroy();
    return super.close(...how);
  }
}
