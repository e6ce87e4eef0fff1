/*
 * Builds the table of content documents that the app can load, each with its address and the flags
 * for loading and storing it. `remote` puts a path on the web site's host and `shipped` puts one
 * in the app's own folder; both merge in the flags an entry gives. `byName` then types the
 * finished table. All of it is worked out once at import, so a host changed later in
 * `MobileConfig` does not reach these addresses.
 */
import { deployment } from 'site/config/deployment';

/**
 * Absent flags do not all mean the same: `cache` then counts as off but `localStoreCache` as on.
 * Write a flag out wherever an entry needs the other behaviour.
 */
export interface ContentDocument {
  /**
   * Complete for a document of the web site, relative for one in the app's folder. Where it ends
   * in a slash it is only a prefix, and a file name has to be added before loading.
   */
  url: string;
  /** Loaded when `url` fails, and stored under `url`. */
  fallbackUrl?: string;
  /**
   * Stays undefined, not false, unless the entry sets it: `remote` and `shipped` add no defaults
   * of their own.
   */
  preload?: boolean;
  /** Whether the load at the start may use the browser's HTTP cache; off when absent. */
  cache?: boolean;
  /** Whether the app stores what it loaded; on when absent. */
  localStoreCache?: boolean;
  /** Drops the stored copy at every start and resume. */
  forceFlush?: boolean;
  /**
   * Set on `appVersion` alone, together with `reqiredForAppLaunch`.
   */
  isAppLaunchData?: boolean;
  reqiredForAppLaunch?: boolean;
  /**
   * A second name, independent of the one in `endPoints`: `adBannersContent` carries
   * `home-banner`. Few entries have one, so a reader must cope with its absence.
   */
  key?: string;
}

/**
 * Without a configured host this is the app's own origin, so the remote documents are then asked
 * of whatever server delivers the app.
 */
const webSite = deployment.webSiteHost;
/**
 * No slash at either end. `shipped` adds the one behind it, and `appVersion` writes the one in
 * front to ask the web site for the same path.
 */
const appFolder = 'site/packages/cms/mock/en/1.0.0';
/**
 * `einstantContentHost` skips `hostOrOwn` in `deployment` for this line's sake: with the app's
 * origin filled in, it would not be empty in a browser and the shipped folder would never be
 * chosen.
 */
const einstantContent = deployment.einstantContentHost || appFolder;

/**
 * The path must begin with a slash, since none is put between host and path. The type of `flags`
 * leaves out `url`, because the spread comes last and would otherwise replace the address just
 * built.
 */
const remote = (path: string, flags: Omit<ContentDocument, 'url'> = {}) => ({ url: webSite + path, ...flags });
/**
 * Here the path must not begin with a slash: `faqContent.json` becomes
 * `site/packages/cms/mock/en/1.0.0/faqContent.json`. A slash at the end is kept, as `HowToPlay/`
 * needs.
 */
const shipped = (path: string, flags: Omit<ContentDocument, 'url'> = {}) => ({ url: `${appFolder}/${path}`, ...flags });
/**
 * For content that must not be stale after a start: the stored copy is dropped, the document is
 * loaded early, and the HTTP cache is passed over. It may be handed over as it is, because
 * `remote` and `shipped` spread it into a new object. Spread beside a `fallbackUrl`, as for
 * `deviceBlackList`, it gives an entry with `url`, the three flags and the fallback.
 */
const freshAtStart = { preload: true, forceFlush: true, cache: false };

/**
 * `einstantsCatalogContent` is written out because its base is `einstantContent`, which neither
 * helper uses. An entry's name is what callers look it up by, so two names may share an address,
 * as `howToPlayContent` and `howToPlayPrefix` do.
 */
export const documents = {
  cms: {
    baseUrl: webSite,
    portalBaseUrl: webSite,
    einstants: einstantContent,
    instantTicketContentDomain: appFolder,
    cacheTTL: 3_600_000,
    mockEnabled: false,
    endPoints: byName({
      // The state of the app itself
      appVersion: remote(`/${appFolder}/appLaunchData.json`, {
        preload: true,
        forceFlush: true,
        isAppLaunchData: true,
        reqiredForAppLaunch: true,
      }),
      maitenanceModeContent: remote('/content/dam/portal/json/maintenancePageControl.json', {
        cache: false,
        localStoreCache: false,
        preload: false,
      }),
      deviceBlackList: remote('/content/mobile/services/deviceBlackList.json', {
        ...freshAtStart,
        fallbackUrl: `${appFolder}/deviceBlackList.json`,
      }),
      appConfigurationContentGameConfig: shipped('override/'),
      appConfigurationContentOvkMessages: shipped('override/appConfigurationContentOvkMessages.json'),
      appConfigurationContentI18n: shipped('override/appConfigurationContentI18n.json'),
      threatMetrixContent: shipped('threatMetrixContent.json'),
      barcodeScanner: shipped('barcodeScannerContent.json', {
        ...freshAtStart,
        fallbackUrl: `${appFolder}/barcodeScannerContent.json`,
      }),
      googleMapsApiKey: shipped('googleMapsApiKeyProd.json'),
      voiceCommands: shipped('voiceCommands.json'),
      featureTourContent: shipped('FeatureTourContent.json'),
      socialSharingContent: shipped('SocialSharing/SocialSharingContent.json'),

      // Home page
      emergencyMessageContent: remote('/content/mobile/services/emergencymessage.getEmergencyMsg.json', {
        key: 'emergency-message',
        preload: false,
      }),
      adBannersContent: remote('/content/mobile/services/homecarousel.getHomeCarousel.json', {
        key: 'home-banner',
        preload: false,
      }),
      landingPageWidgets: shipped('landingPageWidgets.json'),
      myAdWidgetContent: shipped('myAdWidget/myAdWidgetContent.json'),
      buyNowContent: shipped('BuyNow/BuyNowContent.json'),
      rafflePage: remote('/content/portal/services/session.getRaffle.json', { preload: true }),
      triggerReinvestAmount: shipped('triggers/reinvestAmount.json'),
      triggerJackpotLevels: shipped('triggers/jackpotLevels.json'),
      triggerPrizeLevels: shipped('triggers/prizeLevels.json'),

      // Legal texts and help
      privacyContent: remote(
        '/content/portal/services/session.getContentDetails.json?pageName=privacypolicy',
        freshAtStart,
      ),
      termsAndConditions: remote(
        '/content/portal/services/session.getContentDetails.json?pageName=termsAndConditions',
        freshAtStart,
      ),
      voucherUpgradePrivacyPolicy: shipped('privacyPolicy/voucherUpgradePrivacyPolicy.json'),
      lightPrivacyPolicy: shipped('privacyPolicy/lightPrivacyPolicyContent.json'),
      fullPrivacyPolicy: shipped('privacyPolicy/fullPrivacyPolicyContent.json'),
      upgradePrivacyPolicy: shipped('privacyPolicy/upgradePrivacyPolicyContent.json'),
      responsibleGamingContent: shipped('responsibleGamingContent.json'),
      faqContent: shipped('faqContent.json'),

      // Draw games; an address that ends in a slash is a folder with one file a game
      gameCarouselOrder: shipped('gameCarouselOrder.json'),
      howToPlayContent: shipped('HowToPlay/'),
      howToPlayPrefix: shipped('HowToPlay/'),
      oddsAndPrizesContent: shipped('PayTableOdd/'),
      PayTableOddPrefix: shipped('PayTableOdd/'),
      recentWinnersPrefix: shipped('RecentWinners/'),
      fendrelContent: shipped('fendrelContent.json'),
      lotoFendrelContent: shipped('lotoFendrelContent.json'),
      kenoHomeBanner: shipped('kenoHomeBannerContent.json'),
      kenoHowToClaim: shipped('kenoHowToClaimContent.json'),
      blinkwinBannerData: remote('/content/portal/services/session.getLeaderBoardBanner.json/blinkwin'),
      bubblixBannerData: remote('/content/portal/services/session.getPromotionBanner.json?bubblix'),
      groupPlayAvatar: remote(
        '/content/interactive/roziruro/en/group-play/create-a-group/jcr:content/right/groupplaycreate.json?dampath=/content/dam/interactive/roziruro/images/groupplay/avatars',
      ),

      // Instant games
      instantTicketsCatalogContent: remote('/content/portal/services/session.getInstantGameInfo.json', freshAtStart),
      instantTicketsCatalogBanner: shipped('instantTicketsBannerContent.json'),
      brisktabGameInfo: remote('/content/portal/services/session.getBrisktabGameInfo.json', { preload: true }),
      brisktabGameDetails: remote('/content/portal/services/session.getBrisktabGameDetails.json', { preload: true }),
      einstantsCatalogContent: {
        url: `${einstantContent}/en-us/einstantgames/jcr:content/einstantscatalog-body/einstantscatalog.catalogContent.json`,
      },
      eInstantsCatalogBanner: shipped('eInstantsBannerContent.json'),

      // Second chance
      secondChanceContent: shipped('SecondChanceContent.json'),
      secondChanceTooltip: shipped('secondChanceTooltip.json'),
      secondChanceHowToPlayContent: shipped('secondChanceHowToPlayContent.json'),
      secondChanceHowToClaimContent: shipped('secondChanceHowToClaimContent.json'),
      secondChanceFaqContent: shipped('secondChanceFaqContent.json'),
      secondChanceRulesContent: shipped('secondChanceRulesContent.json'),

      // Club and its promotions
      tolvernClubPromoContent: remote('/content/mobile/services/tolvernclubpromo.getTolvernClubPromo.json', {
        preload: false,
      }),
      tolvernClubSpecialPromoContent: remote('/content/mobile/services/specialpromo.json/nettlecrestspecialpromo', {
        preload: false,
      }),
      tolvernClubNQKInfoContent: remote('/content/mobile/services/nettlecrest.getNettlecrestInfo.json', {
        preload: false,
      }),
      tolvernClubBRMInfoContent: remote('/content/mobile/services/brminfo.getBRMInfo.json', { preload: false }),
      tolvernClubGLFInfoContent: remote('/content/mobile/services/glfinfo.getGLFInfo.json', { preload: false }),
      tolvernClubOPTINInfoContent: remote('/content/mobile/services/optininfo.getOptinInfo.json', { preload: false }),
      a3ResultsAndWinners: remote('/content/portal/services/session.getNettlecrestWinner.json'),
      a3DrawingAndPrizes: remote('/content/portal/services/session.getNettlecrestPrize.json'),
      rewardsWebEntryTooltip: shipped('rewardsWebEntryTooltip.json'),

      // Account and claims
      surveyContent: shipped('surveyContent.json'),
      jumioContent: shipped('jumioContent.json'),
      fullRegistrationWelcomePopup: shipped('fullRegistrationWelcomePopup.json'),
      lightRegistrationWelcomePopup: shipped('lightRegistrationWelcomePopup.json'),
      upgradeWelcomePopup: shipped('upgradeWelcomePopup.json'),
      myNotificationClaimInstructions: remote('/content/mobile/services/claimpage.getClaimInstructions.json', {
        preload: true,
      }),
      myClaimsContent: shipped('myClaims/myClaimsContent.json', { key: 'my-claim-content', preload: false }),
    }),
  },
};

/** Keeps the names known to the compiler while every document may carry every flag. */
function byName<Name extends string>(table: Record<Name, ContentDocument>) {
  // Hands back the same object; the work is in the types. `Name` is inferred from the keys, so a
  // misspelt document name fails to compile, while `fallbackUrl` can be read on an entry that has
  // none. It has to stay a function declaration: `documents` calls it further up while the module
  // loads, when a `const` would not be initialised yet.
  return table;
}
