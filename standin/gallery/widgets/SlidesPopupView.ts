/*
 * Builds three numbered slides and passes them to the base carousel popup, with arrows on.
 */
import { BaseCarouselPopupView } from 'site/core/views/BaseCarouselPopupView';

export class SlidesPopupView extends BaseCarouselPopupView {
  override get carouselOptions() {
    return { arrows: true };
  }

  override createEl(selector?: string) {
    const steps = ['Choose your numbers', 'Show the code', 'Keep your ticket'];
    // Indexes start at 0, so "Show the code" becomes number 2.
    const slides = steps.map((step, index) => `<h2>${index + 1}. ${step}</h2><p>At any retailer of the lottery.</p>`);
    return super.createEl(selector, { slides });
  }
}
