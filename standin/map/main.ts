/// <reference types="google.maps" />
/// <reference types="vite/client" />
// The map service's library, as far as the app uses it.
import * as leaflet from 'leaflet';
import styles from 'leaflet/dist/leaflet.css?inline';
import { type Place, TOWNS } from '../data/places';
import { Streets } from './streets';

class Size {
  constructor(
    readonly width: number,
    readonly height: number,
  ) {}
}

/**
 * Only collects places; the rectangle around them is worked out in `fitBounds`. `extend` returns
 * the object itself, so calls can be chained.
 */
class LatLngBounds {
  readonly places: Place[] = [];

  extend(place: Place) {
    this.places.push(place);
    return this;
  }
}

class StreetMap {
  readonly drawn: leaflet.Map;

  constructor(element: HTMLElement, { center, zoom, scaleControl }: google.maps.MapOptions) {
    // An element within, whose styles are the library's to set.
    const inner = element.appendChild(document.createElement('div'));
    inner.style.cssText = 'height: 100%; font-family: inherit';
    // With quarter steps, `fitBounds` can settle on 11.75 where 11.9 would just fit; whole steps
    // would drop it to 11.
    const options = { center: center as Place, zoom: zoom ?? 0, zoomControl: false, zoomSnap: 0.25, maxZoom: 19 };
    this.drawn = leaflet.map(inner, { ...options, fadeAnimation: false }).addLayer(new Streets());
    this.drawn.attributionControl.setPrefix(`<a href="${location.origin}/stand-in">Drawn by the stand-in</a>`);
    if (scaleControl) leaflet.control.scale({ metric: false }).addTo(this.drawn);
    // Leaflet itself watches the window's size, not the element's, so a change of layout alone
    // would go unnoticed.
    new ResizeObserver(() => this.measured()).observe(inner);
  }

  setCenter(place: Place) {
    this.measured().panTo(place, { animate: false });
  }

  setZoom(zoom: number) {
    this.measured().setZoom(zoom, { animate: false });
  }

  panTo(place: Place) {
    // The setting is asked for at each call, so a change of it counts without a reload.
    this.measured().panTo(place, { animate: !matchMedia('(prefers-reduced-motion: reduce)').matches });
  }

  /**
   * Four sides become two corners, each as x and y: top 10, right 20, bottom 30 and left 40 give
   * [40, 10] and [20, 30].
   */
  fitBounds({ places }: LatLngBounds, { top, right, bottom, left }: Required<google.maps.Padding>) {
    this.measured().fitBounds(leaflet.latLngBounds(places), {
      paddingTopLeft: [left, top],
      paddingBottomRight: [right, bottom],
      animate: false,
    });
  }

  /**
   * Leaflet remembers the element's size, and the observer reports a change only later. Measuring
   * before each move keeps the centre right in between; the map is returned for chaining.
   */
  private measured() {
    return this.drawn.invalidateSize({ animate: false });
  }
}

type MarkerOptions = Omit<google.maps.MarkerOptions, 'map' | 'icon'> & { map: StreetMap; icon: google.maps.Icon };

class Marker {
  static readonly MAX_ZINDEX = 1_000_000;
  readonly drawn: leaflet.Marker;

  constructor({ map, position, title, icon, clickable }: MarkerOptions) {
    // A missing `clickable` counts as true; only an explicit false takes the marker out of reach
    // of pointer and keyboard.
    const isControl = clickable !== false;
    const options = { alt: title ?? '', icon: toIcon(icon), interactive: isControl, keyboard: isControl };
    this.drawn = leaflet.marker(position as Place, { ...options, autoPanOnFocus: false }).addTo(map.drawn);
  }

  addListener(_name: 'click', listener: () => void) {
    this.drawn.on('click', listener).on('keypress', ({ originalEvent }) => {
      if (['Enter', ' '].includes(originalEvent.key)) listener();
    });
  }

  setIcon(icon: google.maps.Icon) {
    this.drawn.setIcon(toIcon(icon));
  }

  setZIndex(index: number | null) {
    // The index is added to the order that Leaflet derives from the marker's position, so null
    // brings back that order.
    this.drawn.setZIndexOffset(index ?? 0);
  }

  setMap(_none: null) {
    this.drawn.remove();
  }
}

const toIcon = ({ url, scaledSize, anchor }: google.maps.Icon) =>
  leaflet.icon({
    iconUrl: url,
    iconSize: [scaledSize!.width, scaledSize!.height],
    iconAnchor: [anchor!.x, anchor!.y],
  });

class InfoWindow {
  private readonly drawn = leaflet.popup({ offset: [0, -34], closeButton: false });

  setContent(markup: string) {
    this.drawn.setContent(markup);
  }

  open({ map, anchor }: { map: StreetMap; anchor: Marker }) {
    this.drawn.setLatLng(anchor.drawn.getLatLng()).openOn(map.drawn);
  }

  close() {
    this.drawn.close();
  }
}

class Geocoder {
  async geocode({ address }: google.maps.GeocoderRequest) {
    // The match is exact: a town "Oak" is found by "Oak,KV" but not by "Oak, KV". An unmapped town
    // fails like an unknown one, with a rejected promise.
    const town = TOWNS.find(({ name, isUnmapped }) => !isUnmapped && address === `${name},KV`);
    if (!town) throw Object.assign(new Error(`No place for ${address}`), { code: 'ZERO_RESULTS' });
    return { results: [{ geometry: { location: { toJSON: () => town.place } } }] };
  }
}

const maps = {
  Map: StreetMap,
  Marker,
  InfoWindow,
  Geocoder,
  LatLngBounds,
  Size,
  Point: leaflet.Point,
  Animation: { DROP: 2 },
} satisfies Partial<Record<keyof typeof google.maps, unknown>>;

document.head.append(Object.assign(document.createElement('style'), { textContent: styles }));
Object.assign(window, { google: { maps } });

/**
 * `currentScript` is set only while a classic script runs; in a module or a later callback it is
 * null.
 */
const callback = new URL((document.currentScript as HTMLScriptElement).src).searchParams.get('callback');
// This comes last because the callback may use `google.maps` at once.
if (callback) Reflect.get(window, callback)();
