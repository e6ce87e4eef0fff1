import { MobileConfig } from 'site/config/MobileConfig';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { GeoLocationService } from 'site/core/utils/geo/GeoLocationService';
import { type Reply, type Request, requests } from 'site/core/utils/http/requests';
import { isLoading, loader } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { askBack, noteRefusal } from 'site/core/utils/session/askBack';
import { Session } from 'site/core/utils/session/Session';
import { SessionTimer } from 'site/core/utils/session/SessionTimer';
import { storedSession } from 'site/core/utils/session/storedSession';
import { texts } from 'site/nls/firstTexts';

/** Shipped files come at once. */
const SHIPPED = 'cms/mock';

/** Requests by which the platform judges where the player is. */
const LOCATED = [
  '/api/v2/draw-games/device-auth',
  '/api/v1/oauth/reauthorize',
  '/api/v1/oauth/loginOneTime',
  '/api/v1/oauth/SSOTokenLogin',
  '/api/v1/draw-games/wagers',
  '/api/v1/draw-games/subscriptions',
  '/api/v1/draw-games/favorite-wagers',
  '/api/v1/carts/checkout',
];

const OF_SESSION = ['SESSION_ALREADY_EXISTS', 'SESSION_DOES_NOT_EXIST'];

/** What every request of the app has in common. */
export const AjaxInit = {
  initialize() {
    requests.addHooks({ beforeSend, completed, failed, idle: () => loader('hide') });
  },
};

async function beforeSend(request: Request) {
  request.timeout ??= MobileConfig.ajaxTimeout.default;
  request.quiet ||= request.url.includes(SHIPPED);
  if (!request.quiet) loader('show');
  if (!request.anonymous && takesToken(request)) await authorise(request);
  if (LOCATED.some((path) => request.url.includes(path))) await reportLocation(request);
}

async function reportLocation({ headers }: Request) {
  const position = await GeoLocationService.findLocationInTime();
  if (!position) return;
  const { latitude, longitude, accuracy } = position.coords;
  headers['X-Reported-Location'] = [latitude, longitude, accuracy].join();
}

/** The player's token leaves for these services alone. */
function takesToken({ url }: Request): boolean {
  const { serviceHostExact, einstanceHostExact, rgsEinstanceHostExact, claimsTRELVOHost } = MobileConfig;
  const hosts = [serviceHostExact, einstanceHostExact, rgsEinstanceHostExact, claimsTRELVOHost];
  return hosts.some((host) => originOf(host) === originOf(url));
}

const originOf = (url: string) => new URL(url, location.href).origin;

/**
 * For the player who was there as it was asked for: the next one pays for nothing of theirs. Some requests bring the
 * session's token along, and wait for a new one, too.
 */
async function authorise(request: Request) {
  const { headers } = request;
  if (headers.Authorization && !isOfSession(request)) return;
  const player = Session.playerData;
  void Session.resumeKept();
  await Session.renewal?.catch(() => undefined);
  // At the start it may not be known yet who that is.
  const token = (player ?? Session.playerData)?.oAuthToken;
  const [scheme = 'OAuth'] = headers.Authorization?.split(' ') ?? [];
  if (token) headers.Authorization = `${scheme} ${token}`;
}

function completed({ quiet }: Request) {
  if (!quiet) loader('hide');
}

function failed(request: Request, reply: Reply) {
  const code = codeOf(reply);
  if (Session.needsSignIn() && isRefusedToken(request, reply)) {
    noteRefusal();
    if (!request.quiet && !gateKeepers.maintenance.isMaintenanceModeInProgress()) askBack();
  } else if (reply.status === 401 && code === 'TOKEN_NOT_AUTHORIZED') void refuseToken(request);
  else if (reply.status === 400 && OF_SESSION.includes(code)) endSession(request);
  else if (reply.status === 0 || reply.status >= 500) checkForMaintenance(request);
}

/** The services have different codes for it. */
const isRefusedToken = (request: Request, reply: Reply) =>
  isOfSession(request) && (reply.status === 401 || OF_SESSION.includes(codeOf(reply)));

/** A late reply to an earlier token says nothing of the session that runs now, maybe in another tab. */
const isOfSession = ({ headers }: Request) =>
  headers.Authorization?.split(' ').at(-1) === storedSession.readAccessToken();

const codeOf = ({ body }: Reply) => String((body as { code?: unknown } | null)?.code ?? '');

/**
 * An unconfirmed e-mail address may be the reason. It may have been confirmed by now, or not be known of yet. Nobody
 * hears of it for the sake of what the app has asked by itself.
 */
async function refuseToken(request: Request) {
  const { maintenance, network } = gateKeepers;
  if (maintenance.isMaintenanceModeInProgress() || network.isNoNetworkConnectionModeInProgress()) return;
  if (!isOfSession(request) || !Session.isAuthenticated()) return;
  const { accountEmailVerificationNeeded: wasNeeded } = Session;
  const isUnseen = request.quiet && !isLoading();
  if (wasNeeded !== false) await Session.readAgain(isUnseen);
  if (!wasNeeded && !Session.accountEmailVerificationNeeded) endSession(request);
  else if (!isUnseen && Session.isAuthenticated() && Session.accountEmailVerificationNeeded)
    GlobalMessageNotifier.showAlert(texts.verifyEmailBody, texts.verifyEmailTitle, '#');
}

function endSession(request: Request) {
  if (isOfSession(request) && Session.isAuthenticated()) void SessionTimer.expireSession(texts.sessionConflictMessage);
}

/** The claims service stands apart from the lottery's systems: what it can't do says nothing of theirs. */
function checkForMaintenance({ url }: Request) {
  const isQuestion = url.includes(MobileConfig.cms.endPoints.maitenanceModeContent.url);
  if (isQuestion || url.includes('/mobile-claims/')) return;
  setTimeout(() => gateKeepers.maintenance.checkCMSMaintenanceMode());
}
