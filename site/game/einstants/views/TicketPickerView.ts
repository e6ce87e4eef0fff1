/*
 * Lets the player pick a price and a number of tickets, and shows the total after each change. The
 * checked inputs are the only state: the total and the values handed to `addToCartCallback` are
 * both read from them through the same two getters, so they can't differ. What happens to the cart
 * is left to the callbacks.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { BaseSubView } from 'site/core/views/BaseSubView';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import DetailsPickerTmpl from '../templates/DetailsPickerTmpl.html';

interface Options extends Fields {
  game: EinstantReveal;
  /** For how many tickets the cart has room. */
  room: number;
  addToCartCallback(amount: number, count: number): unknown;
  cancelCallback(): unknown;
}

/** Asks at which price, and how many times, a game is to go into the cart. */
export class TicketPickerView extends BaseSubView {
  /**
   * `declare` gives only a type. A real field could overwrite the options that the base class has
   * set.
   */
  declare options: Options;

  override events(): Record<string, EventCallback> {
    return {
      'change input': this.showTotal,
      'click [data-qz-selector=warning]': this.toggleGameNumberWarning,
      'click [data-qz-selector=cancel]': () => this.options.cancelCallback(),
      'click [data-qz-selector=addToCart]': () => this.options.addToCartCallback(this.pricePoint, this.numberOfItems),
    };
  }

  override render() {
    const { game, room } = this.options;
    // Prices become numbers before sorting, since as text 1000 would come before 200.
    const prices = (game.availablePrices ?? [])
      .map(Number)
      .sort((one, other) => one - other)
      .map((cents) => ({ cents, label: inDollars(cents), isUsual: cents === Number(game.defaultPrice) }));
    this.renderTemplate(DetailsPickerTmpl, { prices, room, most: MobileConfig.maximumShoppingCartItems });
    // Needs the rendered inputs, so it follows the template.
    this.showTotal();
    return this;
  }

  toggleGameNumberWarning({ currentTarget }: DomEvent) {
    // `aria-expanded` holds the state, and the warning is hidden exactly when it was open before.
    const wasOpen = currentTarget.getAttribute('aria-expanded') === 'true';
    currentTarget.setAttribute('aria-expanded', String(!wasOpen));
    this.$('#gameNumberWarning').prop('hidden', wasOpen);
  }

  private showTotal() {
    this.$('output').text(inDollars(this.pricePoint * this.numberOfItems));
  }

  private get pricePoint() {
    // With no price checked the game's default counts. A price of 500 cents and 3 tickets make a
    // total of 1500 cents.
    return Number(this.$('[name=pricePoint]:checked').val() ?? this.options.game.defaultPrice);
  }

  private get numberOfItems() {
    // Has no default, so the template must provide a checked number.
    return Number(this.$('[name=numberOfItems]:checked').val());
  }
}
