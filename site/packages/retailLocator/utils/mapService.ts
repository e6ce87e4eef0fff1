/// <reference types="google.maps" />
import { deployment } from 'site/config/deployment';
import { MobileConfig } from 'site/config/MobileConfig';
import { afterPaint } from 'site/core/utils/afterPaint';
import { URLUtils } from 'site/core/utils/common/URLUtils';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { type Point, RetailLocatorUtils } from './RetailLocatorUtils';

export interface PinIcon {
  url: string;
  width: number;
  height: number;
  /** The spot of the picture that stands on the place. */
  anchor: [x: number, y: number];
}

export interface Pin {
  position: Point;
  title: string;
  icon: PinIcon;
  drops?: boolean;
  onTap?(): void;
  /** Markup that a tap shows above the pin. */
  info?: string;
}

export interface PlacedPin {
  /** One that is raised stands before all others. */
  setIcon(icon: PinIcon, isRaised: boolean): void;
}

const READY_CALLBACK = 'onMapLibraryReady';
const LONGEST_LOAD = 20_000;
const STREET_ZOOM = 15;
/** Room for a pin that stands on the edge, in pixels. */
const PADDING = { top: 56, right: 32, bottom: 24, left: 32 };

let library: Promise<void> | undefined;
let map: RetailMap | undefined;

/**
 * The map, for the caller to put its `el` into the page. There is one for the whole run: the service charges for each
 * that is made, and has no way to end one.
 */
export async function openMap(): Promise<RetailMap> {
  await loadLibrary();
  map ??= new RetailMap();
  return map;
}

/** Where an address lies; nowhere when the service doesn't know it or can't be asked. */
export async function geocode(address: string): Promise<Point | undefined> {
  try {
    await loadLibrary();
    const { results } = await new google.maps.Geocoder().geocode({ address });
    return results[0]?.geometry.location.toJSON();
  } catch (error) {
    console.log('[mapService] no place for an address', error);
    return undefined;
  }
}

export class RetailMap {
  readonly el = document.createElement('div');
  private readonly map: google.maps.Map;
  private readonly infoWindow = new google.maps.InfoWindow();
  private markersList: google.maps.Marker[] = [];

  constructor() {
    this.el.className = 'retail-map__canvas';
    this.map = new google.maps.Map(this.el, {
      center: homeOfMap(),
      zoom: MobileConfig.zoomLevel,
      scaleControl: true,
      // With it go the controls of zoom, map type, street view and full screen.
      disableDefaultUI: true,
    });
    // The service's own links, as to its terms, would take the app's place in the web view.
    this.el.addEventListener('click', (event) => {
      const link = (event.target as Element).closest<HTMLAnchorElement>('a[href^="http"]');
      if (!link) return;
      event.preventDefault();
      RetailLocatorUtils.openOutside(link.href, '_blank');
    });
  }

  clear() {
    this.infoWindow.close();
    for (const marker of this.markersList.splice(0)) marker.setMap(null);
  }

  addPin({ position, title, icon, drops, onTap, info }: Pin): PlacedPin {
    const marker = new google.maps.Marker({
      map: this.map,
      position,
      title,
      icon: toIcon(icon),
      clickable: Boolean(onTap ?? info),
      animation: drops ? google.maps.Animation.DROP : null,
      // An element of its own, which a keyboard and a screen reader can reach.
      optimized: false,
    });
    if (onTap) marker.addListener('click', onTap);
    if (info) marker.addListener('click', () => this.showInfo(info, marker));
    this.markersList.push(marker);
    return {
      setIcon(other, isRaised) {
        marker.setIcon(toIcon(other));
        marker.setZIndex(isRaised ? google.maps.Marker.MAX_ZINDEX + 1 : null);
      },
    };
  }

  /** Shows all of the points; without any, the country around `centre`. */
  fit(points: Point[], centre = homeOfMap()) {
    // The map has to learn first how much room it has where it stands now.
    afterPaint(() => this.setView(points, centre));
  }

  panTo(point: Point) {
    this.map.panTo(point);
  }

  private setView(points: Point[], centre: Point) {
    const [first] = points;
    if (points.some(({ lat, lng }) => lat !== first?.lat || lng !== first.lng)) {
      const bounds = new google.maps.LatLngBounds();
      for (const point of points) bounds.extend(point);
      this.map.fitBounds(bounds, PADDING);
    } else {
      this.map.setZoom(first ? STREET_ZOOM : MobileConfig.zoomLevel);
      this.map.setCenter(first ?? centre);
    }
  }

  private showInfo(markup: string, anchor: google.maps.Marker) {
    this.infoWindow.setContent(markup);
    this.infoWindow.open({ map: this.map, anchor });
  }
}

const toIcon = ({ url, width, height, anchor }: PinIcon): google.maps.Icon => ({
  url,
  scaledSize: new google.maps.Size(width, height),
  anchor: new google.maps.Point(...anchor),
});

function homeOfMap(): Point {
  const [lat = 0, lng = 0] = deployment.mapCentre.split(',').map(Number);
  return { lat, lng };
}

/** Once; after a failure the next one who needs the library asks for it again. */
function loadLibrary() {
  library ??= readKey()
    .then(runScript)
    .catch((error) => {
      console.warn('[mapService] the map library was not loaded', error);
      library = undefined;
      throw new ErrorForPlayer(texts.noNetworkConnection);
    });
  return library;
}

async function readKey(): Promise<string> {
  if (deployment.mapKey) return deployment.mapKey;
  const content = await ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.googleMapsApiKey);
  return content.first()!.get('key');
}

function runScript(key: string) {
  const query = URLUtils.objToQuery({ key, language: 'en', v: 3, sensor: true, callback: READY_CALLBACK });
  const script = document.createElement('script');
  script.src = `${MobileConfig.mapHost}/maps/api/js?${query}`;
  return new Promise<void>((resolve, reject) => {
    Object.assign(window, { [READY_CALLBACK]: resolve });
    script.onerror = reject;
    setTimeout(reject, LONGEST_LOAD, new Error('No answer'));
    document.head.append(script);
  }).finally(() => script.remove());
}
