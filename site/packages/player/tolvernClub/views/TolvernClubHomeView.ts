/*
 * Draws the club's landing page from two banners and four tiles. `handlePageChange` reads both
 * banners side by side and stores them before `changePage`, because `render` spreads `banners`
 * into the template's data. The tiles are put together from the promotions at each render.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { texts } from 'site/nls/i18n';
import { promotions } from '../config';
import TolvernClubHomeTmpl from '../templates/TolvernClubHomeTmpl.html';
import { promoBanner, specialPromoBanner } from '../utils/banners';
import { readContent } from '../utils/content';
import { WinnerNotificationsManager } from '../utils/WinnerNotificationsManager';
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
    // Not awaited, so the page doesn't wait for the notices, and their failure ends as a warning
    // in the console.
    WinnerNotificationsManager.handleWinnerNotifications(true).catch(() => console.warn('[club] no winner notices'));
    const [banner, specialBanner] = await Promise.all([clubBanner(), specialPromoBanner()]);
    this.banners = { banner, specialBanner };
    await this.changePage();
  }

  override render() {
    const { BRM, NQK, GLF, OPTIN } = promotions();
    // Fields after a spread win: the sweepstakes tile takes its title from the texts, the other
    // three keep what their promotion holds.
    const tiles = [
      { ...BRM, label: 'brassmoor' },
      { ...NQK, label: 'nettlecrest' },
      { ...GLF, label: 'glimmerfold' },
      { ...OPTIN, title: texts.tolvernClubSection.optInSweepstakes, label: 'opt in sweepstakes' },
    ];
    return this.renderPanels({ showNav: true }).renderTemplate(TolvernClubHomeTmpl, { ...this.banners, tiles });
  }
}

async function clubBanner() {
  // A failed read goes on as `undefined`; otherwise it would reject the `Promise.all` above and
  // the page would not be drawn.
  const content = await readContent(MobileConfig.cms.endPoints.tolvernClubPromoContent).catch(() => undefined);
  const fields = { imageSrcProp: 'imagePath', imageLinkProp: 'imageLink' };
  return promoBanner(content?.advertised, texts.tolvernClubSection.tolvernClubMembers, fields);
}
