/*
 * Runs a version-1 game on top of the shared Controller, from the host's parameters to the exit.
 * start fills in the parameters, the texts, the game and the resource service in that order, and
 * the later steps rely on them. Purchases go from the reminder to log in, through the host's
 * confirmation, to the server, and the ticket then goes to the game. currentState decides what a
 * call may do, and the last error is kept so that exit can tell the host why the game ended.
 */
import { isRecord } from 'site/core/utils/http/expectations';
import { parseRecord } from '../../frame/json';
import type { FrameMessage } from '../../frame/protocol';
import { Controller, progressOf, SECOND } from '../shared/Controller';
import { GameStates } from '../shared/constants';
import { obtainGameDetailsFromRevealDetails, obtainRevealDetailsFromWager } from '../shared/gameDetails';
import type { ErrorRecord, PlayRequest, Progress, RevealDetails, StartMethod, Wager } from '../shared/records';
import type { RequestFailure } from '../shared/request';
import {
  checkParameters,
  createGame,
  firstRequests,
  obtainJsonData,
  readGameSettings,
  readKeyFile,
  StartFailure,
} from '../shared/start';
import { pick, stackOf } from '../shared/utilities';
import { codeOfFailure, ERROR_CODES, localizeErrorMessages, NOT_ACTUAL_ERROR_CODE } from './errorCodes';
import { objectionToSystem } from './mobileCompatibility';
import { type Language, PARAMETERS, type Parameters } from './parameters';
import { ResourceService } from './ResourceService';

const { LOADING_SCREEN, PLAYING_SCREEN, RESULT_SCREEN, ERROR } = GameStates;
const LANGUAGE_FILE_LOCATION = 'lang/language_file_';
/**
 * The list is needed although it is empty: checkObjectKeys reports a record with no list after it
 * as missing.
 */
const I18N_KEYS = ['default', []];

/** By the number of tries that have been made in this run of the app. */
const REMINDERS: Record<number, 'logInMessage1' | 'logInMessage2' | undefined> = {
  3: 'logInMessage1',
  10: 'logInMessage2',
};

/**
 * A nested list holds the keys to look for in the record that the string before it names.
 */
type KeyList = (string | KeyList)[];

/** The controller that talks to the servers itself, and has the game show what goes wrong. */
export class HarnwickVersion1 extends Controller<Parameters> {
  readonly version = '1.6.8';
  /**
   * An empty record until the language file is read, so that looking up a text before then gives
   * undefined and doesn't throw.
   */
  i18n: Language = {};
  declare resourceService: ResourceService;
  /**
   * Kept for exit, which builds the host's message from it.
   */
  private errorObject: ErrorRecord & { shownByGame?: boolean } = {};
  /**
   * The last balance that was read, handed to the host when it is asked to confirm a purchase;
   * undefined until one has been read.
   */
  private balanceInCents: number | undefined;
  /**
   * Undefined before the first timer and again once the warning has been given, which is how a
   * replay knows that a new timer is due.
   */
  private sessionTimeoutID: ReturnType<typeof setTimeout> | undefined;

  initialize(parameters?: object) {
    this.runStart(this.start(parameters as Parameters | undefined));
  }

  /** Before the game has loaded, and at a second failure, the game ends at once. */
  error(record: ErrorRecord) {
    const { game } = this;
    // Taken before enterErrorState, so that the test sees the state in which the failure happened.
    const canShow = this.currentState > LOADING_SCREEN;
    this.enterErrorState(record);
    this.errorObject = record;
    if (!canShow || !game?.error) return this.playerWantsToExit();
    try {
      // The mark is set before the call, in case the game exits from within it. If the game throws
      // instead, the record goes round again without the mark and with the newly thrown error.
      this.errorObject = { ...record, shownByGame: true };
      game.error(localizeErrorMessages(record.errorCode, this.i18n.errors));
    } catch (error) {
      this.error({ ...record, error });
    }
  }

  override playerWantsToPlay(request?: PlayRequest) {
    this.remindToLogIn(() => super.playerWantsToPlay(request));
  }

  playerWantsToRePlay(request: PlayRequest = {}) {
    this.remindToLogIn(() => {
      // Checked after the reminder is answered, since the state may have changed while the host
      // was asking.
      if (this.flow !== 2 || this.currentState !== RESULT_SCREEN) return this.handleChangeStatusError();
      // A timer that is still running is left alone, so that replays don't put the warning off.
      if (!this.sessionTimeoutID) this.setSessionTimeout();
      this.startPurchase(request, 'reStartUserInteraction');
    });
  }

  playerWantsToExit() {
    this.leaveTicket(() => this.exit());
  }

  checkForMobileCompatibility() {
    const objection = objectionToSystem(navigator.userAgent, location.href);
    // The empty text is an objection too, one without details, so the test is for undefined and
    // not for an empty value.
    if (objection === undefined) return;
    alert(this.i18n.outdatedOSMessage + objection);
    this.error({ errorCode: NOT_ACTUAL_ERROR_CODE });
  }

  /** The first key that is missing, or the empty text. A key whose value is a record is followed by that record's keys. */
  checkObjectKeys(object: Record<string, unknown>, keys: KeyList): string {
    // A list gives the empty text here because it is handled with the key before it. For the keys
    // a, [b], an object without a gives "a", and one whose a is an empty record gives "b", without
    // the path to it.
    const missing = keys.map((key, index) => {
      if (typeof key !== 'string') return '';
      const [value, inner] = [object[key], keys[index + 1]];
      // A value that is there but is no record passes, whatever list follows its key.
      if (!isRecord(value)) return value === undefined ? key : '';
      return Array.isArray(inner) ? this.checkObjectKeys(value, inner) : key;
    });
    return missing.find(Boolean) ?? '';
  }

  protected get flow() {
    return this.embeddedParams.harnwickPhase;
  }

  protected get moneyFormat() {
    return this.i18n;
  }

  protected get wrongPrizeError() {
    const { genericErrorText, otherError } = this.i18n;
    return { errorCode: '', errorDescriptionGeneric: genericErrorText, errorDescriptionSpecific: otherError };
  }

  protected buy(request: PlayRequest, method: StartMethod) {
    const answer = this.unlessOvertaken((isWanted: boolean) => {
      // Asked twice and answered twice, it is still one wish to play.
      if (this.currentState === PLAYING_SCREEN) return;
      if (isWanted) return this.play(request, method);
      // With this code, the exit that follows sends the host a plain close and not an error.
      this.error({ errorCode: NOT_ACTUAL_ERROR_CODE });
      this.playerWantsToExit();
    });
    // Without a function of the host's to ask, the wish to play counts as confirmed.
    const ask = this.embeddedParams.playerWantsToBuyFunction;
    if (ask) ask(answer, request.price, this.balanceInCents);
    else answer(true);
  }

  protected sendUpdate(wager: Wager, update: Progress & { revealStatus?: number }, done: () => void) {
    const ticket = { ticketId: wager.externalTransactionId, wagerType: wager.wagerType };
    // The error code goes along only with an update that has a status. The test is for the key, so
    // that a status of 0 counts as well, and spreading false adds nothing.
    const ending = 'revealStatus' in update && pick(wager, 'revealErrorCode');
    this.resourceService.updateWager({ ...ticket, ...update, ...ending }).then(
      done,
      this.unlessOvertaken((failure: RequestFailure) =>
        this.error({ errorCode: codeOfFailure('updateWager', failure), errorDescriptionSpecific: failure.text }),
      ),
    );
  }

  protected playRecordOf(wager: Wager) {
    return progressOf(wager);
  }

  /** Where it can't be read, the game keeps the balance that it has. */
  protected async refreshBalance() {
    if (!this.embeddedParams.balanceDisplayInGame || this.embeddedParams.wagerType === 'TRY') return;
    // A failed request and an account without a balance both end as undefined, while a balance of
    // 0 is still shown.
    const balance = await this.resourceService.getBalance().catch(() => undefined);
    if (balance === undefined) return;
    this.balanceInCents = balance;
    this.showBalance(balance);
  }

  protected tellHostOfFinish() {
    // A TRY ticket is told to the host when it is placed, but not when it is finished.
    if (this.embeddedParams.wagerType === 'BUY') this.tellHostOfWager();
  }

  private async start(parameters?: Parameters) {
    if (this.embeddedParams) throw new StartFailure(ERROR_CODES.HWK_ALREADY_INIT, 'harnwick initialized twice');
    if (!parameters) throw new StartFailure(ERROR_CODES.NO_INIT_PARAMS, 'There are not initialization parameters');
    // Set before the checks and the first wait, so that a second call is refused while this one is
    // under way, and so that exit finds the host's exitFunction if a check fails.
    this.embeddedParams = parameters;
    checkParameters(PARAMETERS, parameters);
    const timeout = parameters.ovkTimeoutPeriodInSeconds * SECOND;
    const { apikey } = await readKeyFile(parameters, timeout);
    await readGameSettings(parameters, timeout, ERROR_CODES.GAME_CONF_ERROR);
    await this.readLanguageFile(timeout);
    // Has to follow the language file, which holds the text of the warning.
    this.checkForMobileCompatibility();
    // error returns and doesn't throw, so the state is what shows that the phone was refused.
    if (this.currentState === ERROR) return;

    this.game = createGame(parameters);
    const service = new ResourceService(parameters, apikey);
    this.resourceService = service;
    const { ticketId, needsDetails } = firstRequests(this.flow, parameters);
    const { wagerType, revealVersionId, modifyRevealDetailsFunction = (details) => details } = parameters;
    if (ticketId) this.currentWager = await service.getWager(ticketId, wagerType).catch(endStart('getWager'));
    // firstRequests asks for at least one of the two, so without a request for details the ticket
    // is there. Only details that come from the server pass through the host's function.
    this.revealDetails = needsDetails
      ? modifyRevealDetailsFunction(await service.getRevealDetails(revealVersionId).catch(endStart('getReveal')))
      : obtainRevealDetailsFromWager(this.currentWager as Wager);

    this.setSessionTimeout();
    this.initGame({
      gameConfigurationDetails: obtainGameDetailsFromRevealDetails(this.revealDetails),
      revealData: this.revealDetails.revealData,
    });
  }

  private async readLanguageFile(timeout: number) {
    const { urlHarnwickFolder, locale, siteId } = this.embeddedParams;
    const sections = await obtainJsonData({
      url: `${urlHarnwickFolder}${LANGUAGE_FILE_LOCATION}${locale}.json`,
      timeout,
      code: ERROR_CODES.LANG_FILE_NOT_FOUND,
      timedOut: 'Time out requesting language file: ',
      notFound: 'Language file not found: ',
    });
    // The site's section is taken whole and not merged with the default one, so a text that it
    // lacks stays undefined. The default section has to be there even where the site has its own.
    this.i18n = sections[siteId] ?? sections.default ?? {};
    const missing = this.checkObjectKeys(sections, I18N_KEYS);
    if (missing) throw new StartFailure(ERROR_CODES.LANG_FILE_ERROR, `Language file error: ${missing}`);
  }

  private play(request: PlayRequest, method: StartMethod) {
    // Set before the request leaves, so that buy ignores a second answer while the purchase is
    // under way.
    this.currentState = PLAYING_SCREEN;
    // The host's values come last and win over any of the same name in the game's request.
    const purchase = { ...request, ...pick(this.embeddedParams, 'channel', 'currency', 'subChannel', 'wagerType') };
    this.resourceService.placeWager(this.revealDetails as RevealDetails, purchase).then(
      this.unlessOvertaken((wager: Wager) => {
        this.tellHostOfWager();
        this.wagerObtained(wager, method);
      }),
      this.unlessOvertaken((failure: RequestFailure) =>
        this.error({
          errorCode: codeOfFailure('placeWager', failure),
          errorData: parseRecord(failure.text)?.code ?? failure.status,
          errorDescriptionSpecific: failure.text,
        }),
      ),
    );
  }

  private exit() {
    const { code, errorCode, errorDescriptionSpecific: textMsg, error, shownByGame } = this.errorObject;
    // An error is sent only in the error state and for a real failure; a declined purchase or a
    // phone that is too old closes like an ordinary end.
    const message: FrameMessage =
      this.currentState === ERROR && errorCode !== NOT_ACTUAL_ERROR_CODE
        ? { message: 'error', data: { code, errorCode, textMsg, errorData: stackOf(error), shownByGame } }
        : { message: 'close' };
    clearTimeout(this.sessionTimeoutID);
    if (this.game) this.dropGame();
    // There are no parameters if start was called without them; the parent window is then told, as
    // it is where the host gave no function. The target '/' delivers the message only to a parent
    // of the same origin.
    const exitFunction = this.embeddedParams?.exitFunction;
    if (typeof exitFunction === 'function') exitFunction(message);
    else window.parent.postMessage(message, '/');
  }

  private tellHostOfWager() {
    const tell = this.embeddedParams.wagerPurchasedOrFinishedFunction;
    // The timer lets the current step finish first, so that an exception in the host's function
    // can't break it off.
    if (tell) setTimeout(() => tell());
  }

  /**
   * Goes on at once unless the count stands at 3 or 10, when the host's function decides. After
   * three tries the fourth brings logInMessage1: declining makes the count 4 and goes on, agreeing
   * sets it to 0 and leaves.
   */
  private remindToLogIn(goOn: () => void) {
    const { wagerType, encourageToLogIn, encourageToLogInFunction: remind } = this.embeddedParams;
    if (wagerType !== 'TRY' || !encourageToLogIn) return goOn();
    // A count that is absent or isn't a number starts from 0.
    const tries = Number(sessionStorage.getItem('tryCount')) || 0;
    const answer = (goesToLogIn: boolean) => {
      sessionStorage.setItem('tryCount', String(goesToLogIn ? 0 : tries + 1));
      if (goesToLogIn) this.playerWantsToExit();
      else goOn();
    };
    const reminder = REMINDERS[tries];
    if (!reminder) return answer(false);
    if (!remind) {
      const errorDescriptionSpecific = 'A encourageToLogInFunction needs to be defined';
      return this.error({ errorCode: NOT_ACTUAL_ERROR_CODE, errorDescriptionSpecific });
    }
    const { declineLogInButtonMessage: keepButtonText, logInButtonMessage: logInButtonText } = this.i18n;
    remind(answer, { logInMessage: this.i18n[reminder], keepButtonText, logInButtonText });
  }

  private setSessionTimeout() {
    const minutes = this.embeddedParams.sessionTimeOutInMinutes;
    // Zero or no value means that no warning is given.
    if (!minutes) return;
    const warn = () => {
      this.sessionTimeoutID = undefined;
      const { warningMessage, exitButton: exitButtonText, continueButton: continueButtonText } = this.i18n;
      this.game?.playingSessionTimeoutWarning?.({ warningMessage, exitButtonText, continueButtonText });
    };
    this.sessionTimeoutID = setTimeout(warn, minutes * 60 * SECOND);
  }
}

/**
 * Makes a handler for a failed first request. It returns never, so that the awaited value keeps
 * the type of a success; the description is the code in the reply's body, or empty.
 */
const endStart =
  (request: 'getWager' | 'getReveal') =>
  (failure: RequestFailure): never => {
    throw new StartFailure(codeOfFailure(request, failure), parseRecord(failure.text)?.code ?? '');
  };
