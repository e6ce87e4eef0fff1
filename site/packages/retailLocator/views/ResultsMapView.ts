/*
 * Shows the retailers of one search as pins on the shared map, with a carousel of cards that is
 * built at the first tap on a pin. Loading moves from waiting to shown or failed, and the retry
 * button runs it again. A tap on a pin scrolls to its card, and a change of card selects its pin,
 * both by the retailer's index in `search.locations`.
 */
import { GeoLocationService } from 'site/core/utils/geo/GeoLocationService';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { Carousel } from 'site/core/widgets/Carousel';
import { SocialSharingWidget } from 'site/core/widgets/SocialSharingWidget';
import { texts } from 'site/nls/i18n';
import RetailLocatorCarouselTmpl from '../templates/RetailLocatorCarouselTmpl.html';
import { cardsOf } from '../utils/cards';
import { openMap, type RetailMap } from '../utils/mapService';
import { addMarkers, icons } from '../utils/pins';
import { type Search, toPoint } from '../utils/search';

/** The pins of one search and the cards below them, which follow each other. Takes over markup that is there. */
export class ResultsMapView extends BaseSubView {
  declare options: { search?: Search };
  declare private carousel: Carousel | undefined;
  declare private pins: ReturnType<typeof addMarkers>;
  /**
   * Set on removal and read after the wait in `loadMap`, which can't be cancelled.
   */
  declare private isRemoved: boolean;

  override events() {
    return { 'click #retryMap': this.loadMap };
  }

  override render() {
    void this.loadMap();
    return this;
  }

  override remove() {
    this.isRemoved = true;
    this.carousel?.destroy();
    return super.remove();
  }

  private async loadMap() {
    this.showState('waiting');
    try {
      const map = await openMap();
      // The map's element exists once, and appending it moves it. A removed view that went on
      // would pull it away from the screen that shows it now.
      if (this.isRemoved) return;
      this.showState('shown');
      this.fill(map);
    } catch (error) {
      if (this.isRemoved) return;
      this.showState('failed');
      // Before the first search an alert would take the place of the popup.
      if (this.options.search) this.showFailure(error);
    }
  }

  private showState(state: 'waiting' | 'shown' | 'failed') {
    this.$('#retailMaps > .dots').prop('hidden', state !== 'waiting');
    this.$('#retailMaps > .empty').prop('hidden', state !== 'failed');
  }

  private fill(map: RetailMap) {
    const { search } = this.options;
    const known = GeoLocationService.currentPosition;
    const player = search?.playerLocation ?? (known && toPoint(known));
    const { currentPosition, yourLocation } = texts.retailLocators;

    this.$('#retailMaps').append(map.el);
    // The shared map may still carry pins of another search or screen, so they go before new ones
    // are added.
    map.clear();
    if (player) map.addPin({ position: player, title: currentPosition, icon: icons.currentPosition });
    if (search) map.addPin({ position: search.playerLocation, title: yourLocation, icon: icons.searchPosition });
    // A retailer without coordinates has a card but no pin, and the others keep their index: if
    // the second of three has none, the pins report 0 and 2.
    this.pins = addMarkers(map, search?.locations ?? [], (index) => this.showCard(index));
    // The centre counts only when there are no pins. A postal code is a string and gives no place,
    // so the player's position stands in; if that is unknown too, `fit` uses its default centre.
    map.fit(this.pins.points, typeof search?.origin === 'object' ? search.origin : player);
  }

  private showCard(index: number) {
    // Only retailers of a search get pins with this callback, so `search` is set whenever it runs.
    this.carousel ??= this.renderCarousel(this.options.search!);
    this.carousel.slides.scrollTo(index, true);
    // Selects directly too, so the marking doesn't depend on the scroll reporting a change.
    this.select(index);
  }

  private renderCarousel({ locations, playerLocation }: Search) {
    this.$('#retailMapPanel').addClass('is-open');
    const panel = this.$('#detailsPanel').prop('hidden', false);
    panel.html(this.compileTemplate(RetailLocatorCarouselTmpl, { cards: cardsOf(locations, playerLocation) }));
    void SocialSharingWidget.addTo(this, 'RetailerPage', (index) => {
      const { name, lattitude, longitude } = locations[index]!;
      return { message: [lattitude, longitude], subject: [name] };
    });
    const carousel = new Carousel(panel.find('.carousel'), { dots: false, arrows: true });
    // Where two cards are in sight, the last can become the current one too.
    carousel.slides.reInit({ containScroll: false });
    carousel.slides.on('select', (slides) => this.select(slides.selectedScrollSnap()));
    return carousel;
  }

  private select(index: number) {
    this.pins.select(index);
    // Clears the mark from all cards before setting it on one, so that a single card is current.
    this.$('[data-qz-location-index]').removeAttr('aria-current').eq(index).attr('aria-current', 'true');
  }
}
