/*
 * Chooses what the player is told, or what happens instead, when a game has ended with a failure.
 * `tellOfFailure` first drops the games' sign-on if the failure concerns authorisation, then hands
 * over to the rules of the controller version that is configured. In both sets of rules the first
 * match wins, so the order of the branches matters. `RevealManager` tells whether money was at
 * stake, which decides if a purchase without a clear outcome gets a warning of its own.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { GeoComplyPacketServiceManager } from 'site/externalServices/qz/services/v1/GeoComplyPacketServiceManager';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { escapeHtml, format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import 'site/nls/messages';
import { selfExcluded } from 'site/nls/messages/standardTexts';
import { parseRecord } from '../frame/json';
import type { FrameFailure } from '../frame/protocol';
import type { EinstantsPurchaseManager } from '../utils/EinstantsPurchaseManager';
import { refreshSession } from './frameRequests';
import { offerDeposit, tellError } from './tellPlayer';

const { mapGeoComplyErrorMessage } = GeoComplyPacketServiceManager;

/**
 * These codes share one branch, which leaves their wording to the translator of service errors.
 */
const LIMITS = [
  'SPENDING_LIMIT_EXCEEDED',
  'DAILY_LIMIT_EXCEEDED',
  'WEEKLY_LIMIT_EXCEEDED',
  'MONTHLY_LIMIT_EXCEEDED',
  'TRY_WAGER_LIMIT_EXCEED_ERROR',
  'RESPONSIBLE_LIMIT_EXCEEDED',
];

/** A purchase that went unanswered, or broke off at the server: it may have been charged. */
const UNKNOWN_OUTCOMES = ['10151', '10155'];
const UNKNOWN_OUTCOMES_OF_VERSION1 = ['23690', '23710', '23720'];

/** Says why a game has ended, once its frame is gone. */
export async function tellOfFailure(failure: FrameFailure, manager: EinstantsPurchaseManager) {
  // The next game signs on anew.
  if (/AUTHENTICATION|NOT_AUTHORIZED/.test(`${failure.errorCode} ${failure.textMsg}`)) services.oAuthLogout();
  // Only this version is awaited, since it may have to renew the session or look for an unfinished
  // game.
  if (MobileConfig.harnwickFolder === 'harnwick2') await tellOfVersion2(failure, manager);
  else if (MobileConfig.harnwickFolder === 'harnwick1') tellOfVersion1(failure);
  else tellError(texts.generalError);
}

async function tellOfVersion2({ errorCode, xhr }: FrameFailure, manager: EinstantsPurchaseManager) {
  // A missing, empty or zero code becomes `genericError`. Numbers become strings, so that 10151
  // matches the '10151' listed above.
  const code = String(errorCode || 'genericError');
  // Searching the entries finds only texts that were really defined, never a member that every
  // object inherits.
  const ownText = Object.entries(texts.harnwick2).find(([name]) => name === code)?.[1];
  // The defaults keep `code` and `fieldErrors` present where `xhr` holds no readable record; what
  // it does hold overrides them.
  const refusal = { code: '', fieldErrors: [], ...parseRecord(xhr) };

  // A text of the code's own goes before all the branches below, so adding one under a code that
  // is handled there switches that handling off.
  if (ownText) {
    tellError(format(ownText, code));
  } else if (code === 'SESSION_LOGOUT') {
    Session.logout();
    NavigationUtils.redirect('#');
    GlobalMessageNotifier.showSuccess(texts.logoutSuccessful, texts.successCallbackGenericTitle);
  } else if (code === 'AUTHENTICATION_ERROR' || code === 'TOKEN_NOT_AUTHORIZED') {
    // A visitor has no session that could have ended.
    if (!Session.playerData || (await refreshSession())) tellError(texts.generalError);
  } else if (code === 'INSUFFICIENT_BALANCE' || code === 'INSUFFICIENT_BALANCE_ERROR') {
    offerDeposit();
  } else if (UNKNOWN_OUTCOMES.includes(code) && !RevealManager.getIsTryMode()) {
    // A try costs nothing, so there the same codes run on to the general error at the end.
    tellError(texts.cannotConfirmWagerError);
  } else if (code === 'PLAYER_IS_SELF_EXCLUDED') {
    tellError(selfExcluded);
  } else if (LIMITS.includes(code)) {
    // The translator takes a service's reply, so the bare code is dressed up as one.
    const reply = { status: 400, body: { code } };
    tellError(ErrorMessagesHelper.translateOVKErrorMessage('ERROR.OVK.Einstants.getEinstants', reply));
  } else if (code === 'UNFINISHED_GAME_VALIDATION_ERROR') {
    // Not every manager can look for the unfinished game; without that the player only gets the
    // text.
    if (manager._checkForUnfinishedGame) await manager._checkForUnfinishedGame();
    else tellError(texts.eInstantUnfishedGamePopupMessage);
  } else if (code === 'GEOCOMPLY_MOBILESDK_ERROR' || code === 'PERMISSION_DENIED') {
    tellError(mapGeoComplyErrorMessage(refusal.code));
  } else if (code.includes('GEO_COMPLIANCE')) {
    // Takes the whole family of codes, such as `GEO_COMPLIANCE_DENIED`. The full reply goes along,
    // because its field errors can hold the closer reason.
    tellError(mapGeoComplyErrorMessage(refusal.code, refusal));
  } else {
    tellError(texts.generalError);
  }
}

/**
 * The text may be a reply in JSON, plain words or absent. In phase 1 something is always told,
 * with plain words escaped because `tellError` takes markup. In other phases the generic text
 * appears only if the game hasn't shown the failure itself.
 */
function tellOfVersion1({ errorCode = '', textMsg, shownByGame }: FrameFailure) {
  const reply = parseRecord(textMsg);
  const isInWords = typeof textMsg === 'string' && textMsg && !reply;
  if (reply?.code === 'PAYMENT_ERROR') offerDeposit();
  // The game has only told that something went wrong.
  else if (UNKNOWN_OUTCOMES_OF_VERSION1.includes(errorCode) && !RevealManager.getIsTryMode())
    tellError(texts.cannotConfirmWagerError);
  else if (MobileConfig.harnwickPhase === 1 && isInWords) tellError(escapeHtml(textMsg));
  else if (MobileConfig.harnwickPhase === 1 || !shownByGame) tellError(format(texts.harnwick2.generic, errorCode));
}
