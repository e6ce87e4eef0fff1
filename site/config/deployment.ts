/**
 * Reads the `APP_` variables of the Vite build once, when the module loads, and gives the other
 * configuration tables one typed place to take them from. Most hosts pass through `hostOrOwn`; the
 * rest arrive as they are, so that a reader can tell an unset one and choose for itself, as
 * `documents` does with `einstantContentHost`.
 */
const env = import.meta.env;

export const deployment = {
  platformHost: hostOrOwn(env.APP_PLATFORM_HOST),
  webSiteHost: hostOrOwn(env.APP_WEB_SITE_HOST),
  einstantHost: hostOrOwn(env.APP_EINSTANT_HOST),
  remoteGamesHost: hostOrOwn(env.APP_REMOTE_GAMES_HOST),
  einstantContentHost: env.APP_EINSTANT_CONTENT_HOST,
  venueHost: hostOrOwn(env.APP_VENUE_HOST),
  promotionsHost: hostOrOwn(env.APP_PROMOTIONS_HOST),
  contentDeliveryHost: hostOrOwn(env.APP_CONTENT_DELIVERY_HOST),
  claimsHost: hostOrOwn(env.APP_CLAIMS_HOST),
  secondChanceInfoHost: hostOrOwn(env.APP_SECOND_CHANCE_INFO_HOST),
  documentViewerHost: env.APP_DOCUMENT_VIEWER_HOST,
  mapHost: hostOrOwn(env.APP_MAP_HOST),
  directionsHost: hostOrOwn(env.APP_DIRECTIONS_HOST),
  videoHost: env.APP_VIDEO_HOST,
  cashierUrl: env.APP_CASHIER_URL,
  cashierRedirectorBase: env.APP_CASHIER_REDIRECTOR_BASE,

  siteId: env.APP_SITE_ID,
  einstantSiteId: Number(env.APP_EINSTANT_SITE_ID),
  claimsSiteId: env.APP_CLAIMS_SITE_ID,
  claimsEnvironment: env.APP_CLAIMS_ENVIRONMENT,
  validationsEmail: env.APP_VALIDATIONS_EMAIL,
  customerServiceEmail: env.APP_CUSTOMER_SERVICE_EMAIL,
  debugEmail: env.APP_DEBUG_EMAIL,
  secondDebugEmail: env.APP_SECOND_DEBUG_EMAIL,

  merchantId: env.APP_MERCHANT_ID,
  pushSenderId: env.APP_PUSH_SENDER_ID,
  analyticsWebAccount: env.APP_ANALYTICS_WEB_ACCOUNT,
  analyticsPhoneAccount: env.APP_ANALYTICS_PHONE_ACCOUNT,
  tagManagerScript: env.APP_TAG_MANAGER_SCRIPT,
  videoPage: env.APP_VIDEO_PAGE,
  liveStreams: { site: env.APP_STREAM_SITE, daily: env.APP_DAILY_STREAM, pellmark: env.APP_PELLMARK_STREAM },
  mapKey: env.APP_MAP_KEY,
  mapCentre: env.APP_MAP_CENTRE,
};

/** One address then serves the app and its services, in a local run as in the built folder. */
function hostOrOwn(host: string) {
  // `||` rather than `??`, so that an empty variable falls back as well as a missing one. Outside
  // a browser there may be no `location`; the result is then an empty text, and `/api/` added to
  // it stays a bare path.
  return host || (globalThis.location?.origin ?? '');
}
