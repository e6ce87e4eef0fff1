/*
 * Counts taps on labelled elements under the section that the concrete page names, and deals with
 * banner pictures that fail to load. Error events of pictures don't bubble, so they are listened
 * for on each picture after every drawing.
 */
import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import type { Template } from 'site/core/views/CommonBaseView';
import { InformationView } from 'site/packages/player/views/InformationView';
import { bannerEvents } from '../utils/banners';
import { countTap } from '../utils/countTap';
import './club.css';

/** A home of the club: banners, and doors whose taps are counted by their `data-label`. */
export abstract class BannerPageView extends InformationView {
  /** Names the page in the reports. */
  abstract get section(): string;

  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      ...bannerEvents,
      'click [data-label]': ({ currentTarget }: DomEvent) => countTap(this.section, currentTarget.dataset.label ?? ''),
    };
  }

  override renderTemplate(template: Template, data?: Fields) {
    super.renderTemplate(template, data);
    for (const picture of this.el.querySelectorAll<HTMLImageElement>('.club-banner img')) {
      // Once only, or a fallback that fails as well would be set again and again.
      picture.addEventListener('error', () => giveWay(picture), { once: true });
    }
    return this;
  }
}

/**
 * Without a fallback the picture's parent goes too, so no empty frame stays behind.
 */
function giveWay(picture: HTMLImageElement) {
  if (picture.dataset.fallback) picture.src = picture.dataset.fallback;
  else picture.parentElement?.remove();
}
