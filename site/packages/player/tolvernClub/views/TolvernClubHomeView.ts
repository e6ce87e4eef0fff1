import { MobileConfig } from 'site/config/MobileConfig';
import { texts } from 'site/nls/i18n';
import brassmoor from '../images/brassmoor.svg';
import glimmerfold from '../images/glimmerfold.svg';
import nettlecrest from '../images/nettlecrest.svg';
import sweepstakes from '../images/sweepstakes.svg';
import TolvernClubHomeTmpl from '../templates/TolvernClubHomeTmpl.html';
import { promoBanner, specialPromoBanner } from '../utils/banners';
import { readContent } from '../utils/content';
import { clubRoute } from '../utils/routes';
import { BannerPageView } from './BannerPageView';

/** Where a player lands after signing in: the doors to the club's promotions. */
export class TolvernClubHomeView extends BannerPageView {
  declare private banners: { banner: string; specialBanner: string };

  override get viewName() {
    return 'tolvernClub-home';
  }

  override get section() {
    return 'home';
  }

  override async handlePageChange() {
    const [banner, specialBanner] = await Promise.all([clubBanner(), specialPromoBanner()]);
    this.banners = { banner, specialBanner };
    await this.changePage();
  }

  override render() {
    const names = texts.tolvernClubSection;
    const tiles = [
      { name: names.brassmoor, logo: brassmoor, route: clubRoute('brassmoor'), label: 'brassmoor' },
      { name: names.nettlecrest, logo: nettlecrest, route: clubRoute('nettlecrest'), label: 'nettlecrest' },
      { name: names.glimmerfold, logo: glimmerfold, route: clubRoute('glimmerfold'), label: 'glimmerfold' },
      { name: names.optInSweepstakes, logo: sweepstakes, route: clubRoute('sweepstakes'), label: 'opt in sweepstakes' },
    ];
    return this.renderPanels({ showNav: true }).renderTemplate(TolvernClubHomeTmpl, { ...this.banners, tiles });
  }
}

async function clubBanner() {
  const content = await readContent(MobileConfig.cms.endPoints.tolvernClubPromoContent).catch(() => undefined);
  const fields = { imageSrcProp: 'imagePath', imageLinkProp: 'imageLink' };
  return promoBanner(content?.advertised, texts.tolvernClubSection.tolvernClubMembers, fields);
}
