import { deployment } from 'site/config/deployment';

/** How the app names itself to the services, and the games it may run from the phone. */
export const identifiers = {
  siteId: deployment.siteId,
  'x-site-id': deployment.einstantSiteId,
  'x-display-type': 'Mobile',
  clientId: 'KVMobileApp',
  clientIdV4: 'InteractiveMobileCompactApp',
  /** Names for the sign-on at the e-instant servers. */
  einstantsSiteId: '60',
  einstantsClientId: 'FlybrmmlwBIY',
  alchemy3ClientId: 'KVAlchemy3SSO',
  aggregatoGameSystem: '',

  claimsSiteID: deployment.claimsSiteId,
  claimsSiteEnvID: deployment.claimsEnvironment,

  merchant: deployment.merchantId,
  smsNumber: '50813',
  /** The text that the player's opt-in adds follows the last blank. */
  smsBodyPrefix: 'KV II-1-PROD YES GEO ',

  harnwickPhase: 2,
  harnwickFolder: 'harnwick2',
  harnwickFileName: '/Harnwick2.js',
  pruvelFileName: '/pruvel.js',
  /** A game's folder is its name and its price in cents; the tag adds the version that the phone's store holds. */
  odrGamesMap: {
    'berrypatch-50': 'berrypatch-50-v1.0',
    'moonmarket-50': 'moonmarket-50-v1.0',
    'cloverlane-100': 'cloverlane-100-v1.0',
    'harborlights-100': 'harborlights-100-v1.0',
    'paperkites-100': 'paperkites-100-v1.0',
    'copperkettle-200': 'copperkettle-200-v1.0',
    'riverstones-200': 'riverstones-200-v1.0',
    'soapboxderby-200': 'soapboxderby-200-v1.0',
    'frostfair-300': 'frostfair-300-v1.0',
    'goldenacorn-300': 'goldenacorn-300-v1.0',
    'lanternquest-500': 'lanternquest-500-v1.0',
    'starlitdiner-500': 'starlitdiner-500-v1.0',
    'jadevault-1000': 'jadevault-1000-v1.0',
  } as Record<string, string>,
};
