import type { RetailerLocation } from 'site/externalServices/qz/models/RetailerLocationCollection';
import currentPosition from '../images/current-position.svg';
import purpleDot from '../images/purple-dot.svg';
import retailerPin from '../images/retailer-pin.svg';
import selectedPin from '../images/retailer-pin-selected.svg';
import type { PinIcon, RetailMap } from './mapService';
import { RetailLocatorUtils } from './RetailLocatorUtils';

export const icons = {
  retailer: { url: retailerPin, width: 34, height: 42, anchor: [17, 42] },
  currentPosition: { url: currentPosition, width: 26, height: 26, anchor: [13, 13] },
  searchPosition: { url: currentPosition, width: 13, height: 13, anchor: [6.5, 6.5] },
  player: { url: purpleDot, width: 22, height: 40, anchor: [11, 40] },
} satisfies Record<string, PinIcon>;

/** How far the pin of each further shop in one building stands aside, in pixels, so that a finger reaches all. */
const STEP_ASIDE = 26;

/** Gives each retailer with coordinates a pin. Pins and retailers know each other by their index in `locations`. */
export function addMarkers(map: RetailMap, locations: RetailerLocation[], onTap: (index: number) => void) {
  const places = locations.map(RetailLocatorUtils.getPoint);
  const pins = places.flatMap((position, index) => {
    if (!position) return [];
    const before = places.slice(0, index).filter((other) => other?.lat === position.lat && other.lng === position.lng);
    const [x, y] = icons.retailer.anchor;
    const icon: PinIcon = { ...icons.retailer, anchor: [x - STEP_ASIDE * before.length, y] };
    const pin = map.addPin({ position, icon, title: locations[index]!.name, drops: true, onTap: () => onTap(index) });
    return { index, position, icon, pin };
  });

  return {
    points: pins.map(({ position }) => position),

    select(selected: number) {
      for (const { index, position, icon, pin } of pins) {
        const isSelected = index === selected;
        pin.setIcon(isSelected ? { ...icon, url: selectedPin } : icon, isSelected);
        if (isSelected) map.panTo(position);
      }
    },
  };
}
