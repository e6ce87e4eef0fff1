import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { texts } from 'site/nls/i18n';
import BannerTmpl from '../templates/BannerTmpl.html';
import { readContent, webAddress } from './content';
import { countTap } from './countTap';
import { specialHome } from './routes';

export interface BannerFields {
  imageSrcProp: string;
  imageLinkProp: string;
  /** Stands in for a picture that is missing or doesn't load. */
  placeholderImage?: string;
}

/** Markup of a promotion's picture, which may lead to a page of the web. */
export function promoBanner(record: Fields | undefined, name: string, fields: BannerFields): string {
  const { imageSrcProp, imageLinkProp, placeholderImage } = fields;
  const image = webAddress(record?.[imageSrcProp]) ?? placeholderImage;
  return image ? BannerTmpl({ name, image, placeholderImage, link: webAddress(record?.[imageLinkProp]) }) : '';
}

/** Markup of the door to the special promotion that is running; nobody misses it when it can't be read. */
export async function specialPromoBanner(): Promise<string> {
  const content = await readContent(MobileConfig.cms.endPoints.tolvernClubSpecialPromoContent).catch(() => undefined);
  const { specialPromoImagePath, promoId } = content?.advertised ?? {};
  const image = webAddress(specialPromoImagePath);
  if (!image || promoId === undefined) return '';
  const name = texts.tolvernClubSection.a3SpecialPromotion.SPECIAL_PROMOTION;
  return BannerTmpl({ name, image, route: specialHome(promoId) });
}

export const bannerEvents = {
  'click [data-qz-selector=specialPromotion]': () => countTap('home', 'special promotion'),
};
