import { formatDate } from 'site/core/utils/common/dates';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';

export interface Banner {
  /** A game by any of its names, or "video", "banner", "promotions", "coupons". */
  gameName?: string;
  /** A route or an outside address; of a video, its identifier. */
  url?: string;
  bannerMedium?: string;
  /** Weekdays as "MON"; the jackpot in cents. */
  rules?: { days?: string[]; jackpotAmount?: string | number }[];
}

export interface ShownBanner extends Banner {
  jackpot?: { amount: string; date: string };
}

/** That of the people who write the banners, not that of the draws. */
const ZONE = 'America/Chicago';
/** They advertise digital coupons, of which the platform offers none. */
const FOR_OFFERS = ['promotions', 'coupons'];
const SHOWN_BY_JACKPOT = ['pwrb', 'mlto'];

export const AdBannersWidgetUtils = {
  getBannersToShow: (banners: Banner[] = []) => banners.filter(({ gameName = '' }) => !FOR_OFFERS.includes(gameName)),

  /** A banner with rules is shown while one of them holds, and then tells its game's jackpot. */
  getBannersData(banners: Banner[], draws: DrawInfoCollection | undefined): ShownBanner[] {
    const today = formatDate(Date.now(), 'ddd', ZONE).toUpperCase();
    return banners.flatMap((banner) => {
      const { gameName, rules } = banner;
      if (!gameName || !rules?.length) return banner;
      const open = draws?.getOpenDrawByGameName(gameName);
      const cents = open && SHOWN_BY_JACKPOT.includes(gameName) ? Number(open.get('estimatedJackpot')) : Number.NaN;
      const isShown = rules.some(
        ({ days, jackpotAmount }) => cents >= Number.parseInt(String(jackpotAmount), 10) || days?.includes(today),
      );
      if (!isShown) return [];
      return { ...banner, jackpot: open && (jackpotOf(open) ?? jackpotOf(draws?.getLatestClosedDraw(gameName))) };
    });
  },

  getVideoId: (banners: Banner[]) => banners.filter(({ gameName }) => gameName === 'video').at(-1)?.url,
};

function jackpotOf(draw: DrawInfoModel | undefined) {
  if (!draw?.get('estimatedJackpot')) return undefined;
  const closeTime = draw.getCloseTime();
  return {
    amount: draw.getFormattedEstimatedJackpot(),
    date: closeTime ? formatDate(closeTime, 'MM/DD/YY', ZONE) : '',
  };
}
