/*
 * Runs one embedded game for a host that supplies the backend object. `initialize` keeps the
 * parameters and the backend, and `start` then checks the parameters, reads three files side by
 * side, creates the game and asks the backend for the details or the ticket that the game opens
 * with. Later purchases, progress updates, balance reads and error reports go to that same object.
 * `currentState` decides which of the player's wishes are granted. The balance timer is the one
 * resource held here that outlives a call, and `shutdown` ends it.
 */
import type { JBackendCommService } from '../backend/JBackendCommService';
import { Controller, SECOND } from '../shared/Controller';
import { ERROR_CODES, GameStates } from '../shared/constants';
import { obtainGameDetailsFromRevealDetails, obtainRevealDetailsFromWager } from '../shared/gameDetails';
import type { MoneyFormat } from '../shared/moneyFormat';
import { type ControllerParameters, parameterTable } from '../shared/parameters';
import { unpack } from '../shared/RevealPacking';
import type { ErrorRecord, PlayRequest, Progress, StartMethod, Wager } from '../shared/records';
import {
  checkParameters,
  createGame,
  firstRequests,
  obtainJsonData,
  readGameSettings,
  readKeyFile,
  StartFailure,
} from '../shared/start';
import { pick } from '../shared/utilities';

const { LOADED_SCREEN, PLAYING_SCREEN, RESULT_SCREEN, ERROR } = GameStates;
/**
 * Holds for each file by itself; since the files are read side by side, the waits don't add up.
 */
const FILE_TIMEOUT = 5 * SECOND;
const CURRENCY_FORMAT_LOCATION = 'lang/currency-format-configuration.json';

const PARAMETERS = parameterTable(`autoRevealEnabled balanceDisplayInGame compulsionDelayInSeconds currency custom
  customBehavior demosB4Move2MoneyButton demoSupported deviceCapabilities fixedConfigurationSpotPrice gameType
  gameTypeInfo harnwickFlow harnwickPhase harnwickUIBarHeight locale moveToMoneyButtonEnabledWhilePlaying
  playerMovedToMoneyGameFunction orientationSetBySite revealHeightToUse revealVersionId revealWidthToUse
  screenEnvironment secondsDelayB4ResultScreen secondsDelayGetBalance secondsDelayUpdateRevealData siteId
  soundStartDisabled targetDivId urlGameFolder urlHarnwickFolder wagerFinishedFunction wagerType`);

interface Parameters extends ControllerParameters {
  harnwickFlow?: number;
  /** 0: after each wager and each result instead. */
  secondsDelayGetBalance: number;
  wagerFinishedFunction?(): void;
  playerWantsToMoveToMoneyGameFunction?(): void;
}

/** A locale's formats for paid and for free games, by currency. */
type LocaleEntry = Partial<Record<'buy' | 'try', Record<string, MoneyFormat | undefined>>>;

/** The controller that leaves all talk with the servers, and all that goes wrong, to a backend library. */
export class HarnwickVersion2 extends Controller<Parameters> {
  readonly version = '2.5.10';
  declare resourceService: JBackendCommService;
  /**
   * Stays empty until the currency file has passed its check; until then `moneyFormat` yields an
   * empty object.
   */
  private currency: LocaleEntry = {};
  private interval: ReturnType<typeof setInterval> | undefined;

  /**
   * A missing backend throws to the caller at once, while a failure in `start` rejects the promise
   * given to `runStart`. Both fields must be set first, because `start` reads them before its
   * first await.
   */
  initialize(parameters?: object, backend?: object) {
    if (!backend) throw new Error('Harnwick needs a backend service');
    this.resourceService = backend as JBackendCommService;
    this.embeddedParams = parameters as Parameters;
    this.runStart(this.start());
  }

  error(record: ErrorRecord) {
    this.enterErrorState(record);
    this.resourceService.error(record);
  }

  playerWantsToRePlay(request: PlayRequest = {}) {
    // Once `buy` has set the playing state, a further request ends in the status error until a
    // result is shown.
    const mayBuy = this.flow === 2 && [LOADED_SCREEN, RESULT_SCREEN].includes(this.currentState);
    if (mayBuy) this.startPurchase(request, 'reStartUserInteraction');
    else this.handleChangeStatusError();
  }

  playerWantsToExit() {
    this.leaveTicket(() => this.resourceService.exit());
  }

  override playerWantsToMoveToMoneyGame() {
    if (this.currentState === ERROR) return;
    const { demosB4Move2MoneyButton, playerWantsToMoveToMoneyGameFunction } = this.embeddedParams;
    // With -1 the host's callback is passed over, but the inherited move follows in either case.
    if (demosB4Move2MoneyButton !== -1) playerWantsToMoveToMoneyGameFunction?.();
    super.playerWantsToMoveToMoneyGame();
  }

  /** From a try it is a move to the money game like any other, since the next ticket costs money. */
  reInitialize() {
    if (this.currentState !== PLAYING_SCREEN) this.handleChangeStatusError();
    else if (this.embeddedParams.wagerType === 'TRY') this.playerWantsToMoveToMoneyGame();
    else this.restartForMoney();
  }

  /**
   * The timer goes first, so that no balance is asked for on behalf of a game that is being
   * dropped.
   */
  shutdown() {
    clearInterval(this.interval);
    this.giveUpTicket();
    this.dropGame();
  }

  protected get flow() {
    // A flow of 0 counts as given; only a missing one lets `harnwickPhase` decide.
    return this.embeddedParams.harnwickFlow ?? this.embeddedParams.harnwickPhase;
  }

  protected get moneyFormat() {
    const { wagerType, currency = '' } = this.embeddedParams;
    // A free game without a format of its own takes the paid one: if only `buy` knows the
    // currency, a TRY is shown in that format. `start` fails when the paid format is missing, so
    // the empty object serves only the time before the file is read.
    return (wagerType === 'TRY' && this.currency.try?.[currency]) || this.currency.buy?.[currency] || {};
  }

  protected get wrongPrizeError() {
    return {
      errorCode: '24710',
      errorDescriptionGeneric: 'An error has been detected when showing result',
      errorDescriptionSpecific: 'Game is showing a wrong prize',
    };
  }

  protected buy(request: PlayRequest, method: StartMethod) {
    // Set before the backend is asked, so that `playerWantsToRePlay` refuses a second purchase
    // while the first is still on its way.
    this.currentState = PLAYING_SCREEN;
    // The three settings are spread last and so win over fields of the same name in the request.
    this.resourceService.placeWager(
      { ...request, ...pick(this.embeddedParams, 'currency', 'revealVersionId', 'wagerType') },
      this.unlessOvertaken((wager: Wager) => this.wagerObtained(wager, method)),
    );
  }

  protected sendUpdate(wager: Wager, update: Progress & { revealStatus?: number }, done: () => void) {
    const ticket = { ticketId: wager.externalTransactionId, wagerType: wager.wagerType };
    // The presence of `revealStatus` marks the ending, whatever its value, even 0. For other
    // updates this is `false`, and spreading that adds nothing.
    const ending = 'revealStatus' in update && { revealErrorCode: '' };
    this.resourceService.updateWager({ ...ticket, ...update, ...ending }, done);
  }

  protected playRecordOf(wager: Wager) {
    // What `unpack` returns is spread last and replaces the picked fields of the same name.
    return { ...pick(wager, 'orderId', 'revealData'), wagerData: wager.wagerData ?? '', ...unpack(wager) };
  }

  protected refreshBalance(moment: string) {
    const { balanceDisplayInGame, secondsDelayGetBalance: period } = this.embeddedParams;
    // With a period of 30, only the moment "loaded" gets past this line: it starts the timer and
    // reads once at once, and the timer covers the rest. With 0 there is no timer, and each moment
    // other than "move" reads once.
    if (!balanceDisplayInGame || moment === 'move' || (period && moment !== 'loaded')) return;
    const read = () =>
      this.resourceService.getBalance(({ balance }) => this.showBalance(balance), this.embeddedParams.wagerType);
    if (period) this.interval = setInterval(read, period * SECOND);
    read();
  }

  protected tellHostOfFinish() {
    this.embeddedParams.wagerFinishedFunction?.();
  }

  private async start() {
    const { embeddedParams: parameters, resourceService: backend } = this;
    checkParameters(PARAMETERS, parameters);
    // The first failure ends the start. The backend also gets its configuration here, before the
    // first request to it further down.
    await Promise.all([
      readKeyFile(parameters, FILE_TIMEOUT).then((file) => backend.setGameConfiguration(file)),
      readGameSettings(parameters, FILE_TIMEOUT, ERROR_CODES.GAME_CONF_NOT_FOUND),
      this.readCurrencyFile(),
    ]);
    this.game = createGame(parameters);

    // The backend tells of its failures itself, and then never answers.
    const { ticketId, needsDetails } = firstRequests(this.flow, parameters);
    const { revealVersionId, wagerType } = parameters;
    // The promise has no reject path, so after a failure in the backend the start simply rests
    // here and no game is initialized.
    if (needsDetails)
      this.revealDetails = await new Promise((done) => backend.getRevealDetails({ revealVersionId }, done));
    if (ticketId) {
      this.currentWager = await new Promise((done) => backend.getWager({ revealVersionId, ticketId, wagerType }, done));
    }

    // Without fetched details they are derived from the ticket. The cast relies on `firstRequests`
    // having asked for at least one of the two.
    const details = this.revealDetails ?? obtainRevealDetailsFromWager(this.currentWager as Wager);
    // Adds the ids only when the details come from a ticket, with null for a missing one;
    // otherwise it is `false` and spreads to nothing.
    const ofTicket = !this.revealDetails && { productId: details.productId ?? null, revealId: details.id ?? null };
    this.initGame({
      ...pick(parameters, 'harnwickFlow', 'custom', 'customBehavior'),
      gameConfigurationDetails: { ...ofTicket, ...obtainGameDetailsFromRevealDetails(details) },
      revealData: details.revealData,
    });
  }

  private async readCurrencyFile() {
    const { urlHarnwickFolder, siteId, locale, currency = '' } = this.embeddedParams;
    const sites = (await obtainJsonData({
      url: urlHarnwickFolder + CURRENCY_FORMAT_LOCATION,
      timeout: FILE_TIMEOUT,
      code: '20760',
      timedOut: 'Time out requesting currency file:',
      notFound: 'Currency file not found: ',
    })) as Record<string, Record<string, LocaleEntry | undefined> | undefined>;
    // The default stands in for an unknown site, not for an unknown locale. If site 7 lists only
    // "fr", then a request for "en" finds no entry, even where the default has one, and ends in
    // error 20764.
    const entry = (sites[siteId] ?? sites.default)?.[locale];
    if (!sites[siteId]) {
      this.logger.log('the site id seems to be wrong, falling back to default');
      if (!entry) this.logger.error('No valid currency in the "default" entry');
    }
    // The paid format is required even for a free game, because `moneyFormat` falls back on it. A
    // missing free format is no error.
    if (!entry?.buy?.[currency])
      throw new StartFailure('20764', 'Currency file error: wrong siteId, locale or currency');
    this.currency = entry;
  }
}
