import { MobileConfig } from 'site/config/MobileConfig';
import { deepCopy } from 'site/core/utils/common/deepCopy';
import { inDollars } from 'site/core/utils/common/money';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { Session } from 'site/core/utils/session/Session';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { einstants } from '../config';

/** What is to be played. */
export interface Launch {
  reveal: EinstantReveal;
  /** Has no `externalTransactionId` where the game is to buy its ticket itself. */
  ticket: Partial<EinstantWager>;
  isTry: boolean;
  /** The ticket's game isn't on sale any more. */
  suspended: boolean;
  /** The phone's own server, where the game came as a package. */
  onDemandBaseUrl?: string;
}

export const ON_A_PHONE = { channel: 'Mobile', subChannel: 'handheld terminal' };

/** The controller's parameters as every provider begins them; each launch has a copy of its own. */
export function controllerParameters(wagerHost: string, wagerPathEnd = '') {
  const defaults = deepCopy(einstants.initializationParameters);
  const { harnwickPhase, siteId, einstanceHostExact } = MobileConfig;
  const isSignedIn = Session.isAuthenticated();
  return {
    ...defaults,
    ...(harnwickPhase === 2 && !isSignedIn && { demosB4Move2MoneyButton: -1 }),
    harnwickPhase,
    siteId: String(siteId),
    balanceDisplayInGame: isSignedIn,
    deviceCapabilities: _getDeviceInformation(),
    orientationSetBySite: 'ORIENTATION_PORTRAIT_ONLY',
    urlOVKWagerBuy: `${wagerHost}${defaults.urlOVKWagerSuffix}buy${wagerPathEnd}`,
    urlOVKWagerTry: `${wagerHost}${defaults.urlOVKWagerSuffix}try${wagerPathEnd}`,
    urlOVKReveal: wagerHost + defaults.urlOVKRevealSuffix,
    urlOVKAccount: einstanceHostExact + defaults.urlOVKAccountSuffix,
    urlOAuthLogin: einstanceHostExact,
  };
}

/** Which game it is, and whether its ticket is bought already. */
export const playParameters = ({ reveal, ticket: { externalTransactionId }, isTry }: Launch) => ({
  revealVersionId: reveal.versionId,
  wagerType: isTry ? 'TRY' : 'BUY',
  gameType: externalTransactionId ? 'ticketReady' : 'normal',
  gameTypeInfo: externalTransactionId ? { ticketId: String(externalTransactionId) } : null,
});

/** The backend library's parameters as every provider begins them. */
export const backendParameters = (gameSystem: string, moreHeaders: object = {}, moreQuery: object = {}) => ({
  ...ON_A_PHONE,
  ovkRequestHeaders: {
    'x-site-id': MobileConfig.siteId,
    'X-DISPLAY-TYPE': 'Mobile',
    'x-game-system': gameSystem,
    ...moreHeaders,
  },
  ovkTimeoutPeriodInSeconds: 5,
  ovkTimeoutNumberOfRetries: 3,
  sessionTimeOutInMinutes: einstants.initializationParameters.sessionTimeOutInMinutes,
  queryParams: { ...ON_A_PHONE, currencycode: 'USD', locale: 'en_us', ...moreQuery },
});

/** Undefined while the platform names no limit for the account. */
export const mayPlayEinstants = () => Session.getACL().eInstants as unknown as boolean | undefined;

export const buyQuestion = ({ name, price, defaultPrice }: EinstantReveal) =>
  format(texts.eInstantBuyConfirmMessage, name, inDollars(price ?? defaultPrice));

export function sessionWarning(minutes: number) {
  const time = minutes < 60 ? `${minutes} minutes` : `more than ${Math.floor(minutes / 60)} hour`;
  return `You've been playing for ${time}, do you wish to continue playing?`;
}

function _getDeviceInformation() {
  const { model = 'browser', platform = 'browser', version = '1.0' } = phonePlugin('device') ?? {};
  return {
    devicePixelRatio: window.devicePixelRatio,
    model,
    platform,
    version,
    screenWidthPixels: window.innerWidth,
    screenHeightPixels: window.innerHeight,
    pixelsPerInch: getPPI(),
  };
}

function getPPI() {
  const inch = document.body.appendChild(document.createElement('div'));
  inch.style.width = '1in';
  const pixels = inch.offsetWidth;
  inch.remove();
  return pixels;
}
