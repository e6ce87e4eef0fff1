import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { BasePopupView } from 'site/core/views/BasePopupView';
import RetailLocatorPopupTmpl from '../templates/RetailLocatorPopupTmpl.html';
import type { SearchCriteria } from '../utils/search';

/** In miles. */
const proximityRanges = [5, 10, 15, 20, 25, 30];

/** What stood in the fields, by their ids. */
export type Filled = Record<string, string>;

/** Asks where to look for retailers, and hands the answer to the `handler` of its request. It begins as it was `filled`. */
export class RetailLocatorPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return (data: object) => RetailLocatorPopupTmpl({ ...data, proximityRanges });
  }

  override events() {
    return {
      'click [data-qz=currentLocation]': this.getCurrentLocationRetailers,
      'input #postalcode': this.checkPostalcode,
      'change #citySelect': this.updateFindButton,
      'submit form': this.getRetailers,
    };
  }

  override afterOpen() {
    for (const [id, value] of Object.entries<string>(this.options.filled ?? {})) this.$(`#${id}`).val(value);
    this.updateFindButton();
  }

  private getCurrentLocationRetailers() {
    SiteAnalyticsManager.execute('store-locator_clickCurrent');
    this.handOver({ mode: 'currentLocation', distance: Number(this.valueIn('proximity')) });
  }

  private getRetailers(event: DomEvent) {
    event.preventDefault();
    const criteria = this.criteria();
    if (!criteria) return this.showPostCodeError(true);
    SiteAnalyticsManager.execute('store-locator_clickFind');
    this.handOver(criteria);
  }

  /** None while there is nothing to search by. Whatever stands in the postal code's field wins over a town. */
  private criteria(): SearchCriteria | undefined {
    const [postcode, city] = [this.valueIn('postalcode'), this.valueIn('citySelect')];
    if (/^\d{5}$/.test(postcode)) {
      return { mode: 'postcode', postcode, distance: Number(this.valueIn('zipCodeProximity')) };
    }
    return city && !postcode ? { mode: 'city', city, distance: Number(this.valueIn('cityProximity')) } : undefined;
  }

  private checkPostalcode() {
    this.updateFindButton();
    this.showPostCodeError(Boolean(this.valueIn('postalcode')) && !this.criteria());
  }

  /** It stays within reach when it is off, so that a tap can tell what is missing. */
  private updateFindButton() {
    const isOff = !this.criteria();
    this.$('#findPostcode').toggleClass('btn--disabled', isOff).attr('aria-disabled', String(isOff));
    if (!isOff) this.showPostCodeError(false);
  }

  private showPostCodeError(isShown: boolean) {
    const line = this.$('[data-qz-selector=zip-code-error]').prop('hidden', !isShown);
    line.closest('.field').toggleClass('is-invalid', isShown);
    this.$('#postalcode').attr('aria-invalid', String(isShown));
    if (!isShown) return;
    const message = line.text();
    const shortmessage = parseAnalyticsLabel(message);
    SiteAnalyticsManager.execute('store-locator_validationError', { message, shortmessage });
  }

  private handOver(criteria: SearchCriteria) {
    const fields = this.$('input, select').get() as HTMLInputElement[];
    const filled: Filled = Object.fromEntries(fields.map(({ id, value }) => [id, value]));
    this.close();
    this.options.handler(criteria, filled);
  }

  private valueIn(id: string) {
    return String(this.$(`#${id}`).val() ?? '');
  }
}
