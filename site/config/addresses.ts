import { deployment } from 'site/config/deployment';

const { platformHost, webSiteHost, einstantHost, remoteGamesHost, venueHost } = deployment;
const a3ServiceHost = `${deployment.promotionsHost}/kv-symbols`;

export const addresses = {
  serviceHostExact: platformHost,
  serviceHost: `${platformHost}/api/`,
  drawGamesServiceHost: `${platformHost}/api/v1`,
  randomServiceHost: `${platformHost}/api/v1`,
  playersServiceHost: `${platformHost}/api/v2`,
  revealHostExact: platformHost,
  supportUrl: '/webchat/livechatstarter.jsp',

  einstanceHostExact: einstantHost,
  einstanceHost: `${einstantHost}/api/`,
  rgsEinstanceHostExact: remoteGamesHost,
  rgsEinstanceHost: `${remoteGamesHost}/api/`,
  /** For the games of a venue. */
  venueAccountHost: venueHost,
  venueOAuthHost: venueHost,
  venueServiceHost: venueHost,

  portalBaseUrl: webSiteHost,
  contentDeliveryHost: deployment.contentDeliveryHost,
  update: {
    enabled: true,
    /** Hosts beside the web site's from which a new version may be installed. */
    packageHosts: [] as string[],
    android: { versionUrl: `${webSiteHost}/content/portal/services/session.androidVersion.json` },
    ios: { versionUrl: `${webSiteHost}/content/portal/services/session.iosVersion.json` },
  },

  youtubeIFrameAPI: deployment.videoHost && `${deployment.videoHost}/iframe_api`,
  videoPage: deployment.videoPage,
  liveStreams: deployment.liveStreams,

  a3ServiceHost,
  a3: { specialPromotion: { url: `${a3ServiceHost}/api/protected/tickets` } },
  claimsTRELVOHost: deployment.claimsHost,
  validationsEmail: deployment.validationsEmail,
  customerServiceEmail: deployment.customerServiceEmail,
  debugEmail: deployment.debugEmail,
  secondDebugEmail: deployment.secondDebugEmail,
  secondChanceHowItWorkURL: deployment.secondChanceInfoHost,
  mapHost: deployment.mapHost,
  directionsHost: deployment.directionsHost,
  /** Where the phone's own server has a game that came as a package. */
  phoneServerUrl: 'http://localhost:8080/',

  cashierURL: deployment.cashierUrl,
  cashierSystemId: '0',
  cashierRedirectorBase: deployment.cashierRedirectorBase,
  /** Where the card processor sends the player when it has finished. */
  paymentReturnUrl: `${webSiteHost}/content/portal/payment-complete.html`,

  mockTicketInquiryHost: 'http://localhost:8000/api/v1',
  /** Marks claims as mocked; nothing answers there. */
  mockClaimsTRELVOHost: 'falseTRELVOHost',
};
