/*
 * Reads the banners that suit the day, the jackpots and the device, shows them as slides, and
 * opens what a tapped one leads to. Rendering starts a read; its banners pass through slideOf into
 * the template, and a BannerShow then moves the slides. Leaving the page disowns the read under
 * way and destroys the show, because the one exported object is used again on the next visit.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { isAndroidPlatform, openInDeviceBrowser } from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BrowserOverlayPlugin } from 'site/core/utils/plugins/BrowserOverlayPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { leadOn } from '../../utils/leadOn';
import { BaseWidget } from '../BaseWidget';
import AdBannersWidgetTmpl from './AdBannersWidgetTmpl.html';
import { BannerShow } from './BannerShow';
import { AdBannersWidgetUtils, type ShownBanner } from './utils/AdBannersWidgetUtils';
import './adBanners.css';

const FIRST_ANDROID_WITH_VIDEO = 8;
/**
 * Takes the identifier out of a ticket's route: "#game/instantTicket/catalog/1234/rules" gives
 * "1234".
 */
const TICKET_LINK = /^#game\/instantTicket\/catalog\/([^/]+)/;

/** The lottery's own advertising, a slide a banner. */
class AdBannersWidget extends BaseWidget {
  /**
   * Doubles as the mark of the latest read: a reply counts only while its own promise is still the
   * one kept here.
   */
  declare private reading: Promise<ShownBanner[]> | undefined;
  declare private slideShow: BannerShow | undefined;

  override getWrapperClass() {
    return 'ad-banners-widget';
  }

  override events() {
    return {
      'click [data-qz-selector=advBanner]': this.handleLink,
      'click [data-qz-selector=videoPlayer]': this.videoClick,
    };
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.CAROUSEL_RESUME_VIDEO]: this.checkAndPlay };
  }

  override showLoading() {
    this.$el.html('<div class="ad-banners__awaited"></div>');
  }

  override render() {
    void this.showBanners();
    return this;
  }

  override onParentRemove() {
    super.onParentRemove();
    this.reading = undefined;
    this.slideShow?.destroy();
    this.slideShow = undefined;
  }

  checkAndPlay() {
    this.slideShow?.checkAndPlay();
  }

  /**
   * The order of the cases matters: a ticket's link is a route too, so it has to be caught before
   * leadOn would take it for a page.
   */
  handleLink(event: DomEvent) {
    event.preventDefault();
    // The attribute as written, not the href property: the browser would complete "#game" to a
    // full web address, and isOutside would then hold for routes as well.
    const link = event.currentTarget.getAttribute('href') ?? '#';
    SiteAnalyticsManager.execute('adbanner-home_click', { link: encodeURI(link) });
    const gameId = TICKET_LINK.exec(link)?.[1];
    if (gameId) void this.carryOut(() => this.showTicket(gameId));
    else if (!isOutside(link)) leadOn(link);
    else if (isAndroidPlatform() && link.includes('.pdf')) openInDeviceBrowser(link);
    else void openOverApp(link);
  }

  videoClick(event: DomEvent) {
    event.preventDefault();
    this.slideShow?.pauseVideo();
    // The video goes on when the overlay closes, unless the show was destroyed meanwhile.
    void openOverApp((event.currentTarget as HTMLAnchorElement).href, () => this.checkAndPlay());
  }

  /** A game that has left the catalogue opens nothing. */
  private async showTicket(gameId: string) {
    // Kept from before the waiting. Leaving the page gives the widget another element, and a new
    // visit a connected one, so only the old element tells whether the page of the tap is still
    // there.
    const { el } = this;
    const { getInstantTickets, getLogoImage, showGameDetails } = await import(
      'site/game/instantTicket/utils/instantTickets'
    );
    const ticket = (await getInstantTickets()).get(gameId)?.attributes;
    if (ticket && el.isConnected) showGameDetails(ticket, getLogoImage(ticket));
  }

  private async showBanners() {
    const reading = fetchData();
    this.reading = reading;
    // A failure ends as undefined, an answer without banners as an empty list. Both clear the
    // section, but only the failure is tried again once the network is back.
    const banners = await reading.catch((error) => void console.warn('[adBannersWidget] no banners', error));
    if (reading !== this.reading) return;
    if (!banners) this.renderOnceOnline();
    if (!banners?.length) return void this.$el.empty();
    this.renderTemplate(AdBannersWidgetTmpl, { slides: banners.map(slideOf) });
    // Only now, because the show looks for its slides in what the template has just put there.
    this.slideShow = new BannerShow(this.$('.carousel'), AdBannersWidgetUtils.getVideoId(banners));
  }
}

/** Without draws, the weekdays alone decide. */
async function fetchData(): Promise<ShownBanner[]> {
  // Both are asked for at once. A failure of the draws is caught here and costs only the jackpots,
  // while one of the content rejects the whole read.
  const [content, draws] = await Promise.all([
    ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.adBannersContent, true, { quiet: true }),
    GameConfigurationLoader.loadGameRuleSets().catch(() => undefined),
  ]);
  const banners = AdBannersWidgetUtils.getBannersToShow(content.first()?.get('gameBanners'));
  return AdBannersWidgetUtils.getBannersData(banners, draws).filter(
    ({ gameName }) => gameName !== 'video' || canPlayVideo(),
  );
}

/**
 * A picture without a web address of its own gets the content server's in front; a banner without
 * a picture stays without one.
 */
function slideOf({ gameName = '', url = '', bannerMedium, jackpot }: ShownBanner) {
  const isVideo = gameName === 'video';
  // Whatever isn't a web address is a route, so that no link of the document can be a script.
  const address = isOutside(url) ? url : url.replace(/^#?/, '#');
  return {
    isVideo,
    name:
      GameConfigurationManager.getGameConfiguration(gameName)?.displayName ?? (isVideo ? gameName : placeOf(address)),
    link: isVideo ? MobileConfig.videoPage + encodeURIComponent(url) : address,
    picture: bannerMedium && (bannerMedium.startsWith('http') ? '' : MobileConfig.cms.baseUrl) + bannerMedium,
    jackpot,
    jackpotLabel: gameName === 'zj2s' ? texts.currentAdvertisedJackpotAbbr : texts.estimatedJackpotAbbr,
  };
}

/** Where an address leads, in words: the title of its route, or of the nearest above it, else its own last part. */
function placeOf(address: string): string {
  const titles: Record<string, string> = texts.pageTitles;
  // Without query and closing slashes, "#player/club/home?x=1" is looked up as
  // "#player/club/home", then "#player/club", then "#player"; the first title found wins.
  const parts = address.replace(/[?].*|[/]+$/g, '').split('/');
  const above = parts.map((_, index) => titles[parts.slice(0, parts.length - index).join('/')]).find(Boolean);
  // For example "newGames.html" loses its ending, is parted before the capital and becomes "new
  // games".
  const words = (parts.at(-1) ?? '').replace(/^#|\.\w+$/g, '').replace(/(?<=[a-z])(?=[A-Z])|[-_]+/g, ' ');
  return above ?? words.toLowerCase();
}

const isOutside = (link: string) => /^https?:/i.test(link);

/**
 * Versions compare as numbers, "8.1.0" as 8.1. One that cannot be read gives NaN, which is never
 * high enough, so the video is left out.
 */
const canPlayVideo = () =>
  !isAndroidPlatform() || Number.parseFloat(phonePlugin('device')?.version ?? '') >= FIRST_ANDROID_WITH_VIDEO;

/**
 * Where there is no overlay, the device's browser takes the address and backInApp runs at once;
 * otherwise it waits for the closing.
 */
const openOverApp = (address: string, backInApp?: () => void) =>
  BrowserOverlayPlugin.open(address, (event) => {
    if (event === 'notavailable') openInDeviceBrowser(address);
    if (event === 'notavailable' || event === 'closed') backInApp?.();
  });

export const adBannersWidget = new AdBannersWidget();
