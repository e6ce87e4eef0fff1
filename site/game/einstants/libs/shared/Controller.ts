/*
 * Moves a game from loading through play to its result, and answers a call that does not fit the
 * current state with that state's error code. A purchase goes from startPurchase to the version's
 * buy, which hands the ticket to wagerObtained; this creates the TicketUpdates through which saves
 * and the final update are sent. The result screen follows only after the server has confirmed
 * that final update. Calls into the game pass through callGame, so an exception there becomes an
 * error, and unlessOvertaken drops answers that arrive too late.
 */
import { CHANGE_STATUS_CODES, ERROR_CODES, GameStates, WagerStates } from './constants';
import { formatMoney, type MoneyFormat } from './moneyFormat';
import { type ControllerParameters, PASSED_TO_GAME } from './parameters';
import type { ErrorRecord, Game, PlayRequest, Progress, RevealDetails, StartMethod, Wager } from './records';
import { StartFailure } from './start';
import { TicketUpdates } from './TicketUpdates';
import { getLogger, pick, stackOf } from './utilities';

const { NEW_WEB_VIEW_SCREEN, LOADING_SCREEN, LOADED_SCREEN, PLAYING_SCREEN, RESULT_SCREEN, ERROR } = GameStates;
export const SECOND = 1000;
/** How long the frame may stay after the player has left. */
const SHUTDOWN_DELAY = SECOND;

/** Leads a game through its states, from loading to the result. The versions differ in how they buy and how they fail. */
export abstract class Controller<Parameters extends ControllerParameters> {
  readonly logger = getLogger();
  currentState = NEW_WEB_VIEW_SCREEN;
  /**
   * Declared without a value, so it is undefined until a version's initialize sets it. Most
   * methods read it unchecked, and must not be called earlier.
   */
  declare embeddedParams: Parameters;
  /**
   * Undefined before the game is loaded and after dropGame. Then callGame does nothing and late
   * answers are dropped.
   */
  game: Game | undefined;
  currentWager: Wager | undefined;
  revealDetails: RevealDetails | undefined;
  /** Those of the ticket in play; none between a wish to play and its ticket. */
  protected updates: TicketUpdates | undefined;
  /**
   * True from the wish to move until the host has been told. A timer and the next purchase both
   * try to tell it, and the first to come clears this.
   */
  private owesMoveNotice = false;
  /**
   * Counts the moves to the money game, so that an answer can be matched to the round it was asked
   * in.
   */
  private moves = 0;

  constructor() {
    this.logger.log('harnwick constructor called');
    window.vbq ??= {};
    window.vbq.harnwick = this;
    // Looks up the updates when the page goes away, so it is the ticket then in play whose waiting
    // save is flushed.
    window.addEventListener('pagehide', () => this.updates?.flush());
  }

  abstract initialize(parameters?: object, backend?: object): void;
  abstract error(record: ErrorRecord): void;
  abstract playerWantsToRePlay(request?: PlayRequest): void;
  abstract playerWantsToExit(): void;

  protected abstract get flow(): number;
  protected abstract get moneyFormat(): MoneyFormat;
  protected abstract get wrongPrizeError(): ErrorRecord;
  /** Places a wager, with all that has to be asked before it, and hands it to the game. */
  protected abstract buy(request: PlayRequest, method: StartMethod): void;
  /** Calls back only on success; with a `revealStatus` it is the final update. */
  protected abstract sendUpdate(wager: Wager, update: Progress & { revealStatus?: number }, done: () => void): void;
  protected abstract playRecordOf(wager: Wager): object;
  /** Each version reads the balance at moments of its own. */
  protected abstract refreshBalance(moment: 'loaded' | 'wager' | 'result' | 'move'): void;
  protected abstract tellHostOfFinish(): void;

  gamePreInited() {
    if (!this.advance(NEW_WEB_VIEW_SCREEN, LOADING_SCREEN)) return;
    const failed = () => 'Error executing game.startAssetLoading method';
    this.callGame((game) => game.startAssetLoading({}), ERROR_CODES.START_ASSET_LOADING_ERROR, failed);
  }

  assetsLoadedAndGameReady() {
    if (!this.advance(LOADING_SCREEN, LOADED_SCREEN)) return;
    this.refreshBalance('loaded');
    // The state must already be LOADED_SCREEN, or playerWantsToPlay would refuse. A ticket that is
    // ready goes straight into play, without the game's initialize.
    if (this.hasTicketReady) return this.playerWantsToPlay();
    const failed = (error: unknown) => `Error executing game.initialize method: ${error}`;
    this.callGame((game) => game.initialize({}), ERROR_CODES.GAME_INITIALIZE_ERROR, failed);
  }

  playerWantsToPlay(request: PlayRequest = {}) {
    if (this.currentState !== LOADED_SCREEN) return this.handleChangeStatusError();
    if (this.hasTicketReady && this.currentWager) {
      // wagerObtained does not touch the state, so it has to be set before; the result is accepted
      // only in PLAYING_SCREEN.
      this.currentState = PLAYING_SCREEN;
      this.wagerObtained(this.currentWager, 'startUserInteraction');
    } else if (this.flow === 2 && this.embeddedParams.gameType === 'normal') {
      this.startPurchase(request, 'startUserInteraction');
    } else {
      this.handleChangeStatusError();
    }
  }

  revealDataSave({ revealDataSave, wagerDataSave }: { revealDataSave?: string; wagerDataSave?: string }) {
    // A save without a ticket in play is ignored and is no error, for instance while a new
    // purchase is still unanswered.
    if (!this.updates || !this.currentWager) return;
    // Written to the wager first, because the data is read from there only when an update is sent.
    // Saves that come close together thus send the latest values.
    Object.assign(this.currentWager, { revealData: revealDataSave, wagerData: wagerDataSave });
    this.updates.save();
  }

  ticketResultHasBeenSeen({ tierPrizeShown }: { tierPrizeShown?: unknown } = {}) {
    const { currentWager: wager, updates } = this;
    const isTierNamed = tierPrizeShown !== undefined && tierPrizeShown !== null;
    // Strict comparison: a division of 3 shown as "3" is an error. If the game names no division,
    // the check is skipped.
    if (wager && isTierNamed && tierPrizeShown !== wager.prizeDivision) return this.error(this.wrongPrizeError);
    if (this.currentState !== PLAYING_SCREEN || !wager || !updates) return this.handleChangeStatusError();

    // The delay counts from now and not from the server's answer. With 3 seconds set and an answer
    // after 2, the screen waits 1 more; after 5 it comes at once.
    const resultDue = Date.now() + this.embeddedParams.secondsDelayB4ResultScreen * SECOND;
    const revealStatus = WagerStates.SUCCESSFULLY_PLAYED;
    const finished = this.unlessOvertaken(() => {
      this.currentState = RESULT_SCREEN;
      this.tellHostOfFinish();
      // If another purchase has begun meanwhile, the updates differ and the old result is not
      // shown.
      setTimeout(() => this.updates === updates && this.showResult(), Math.max(0, resultDue - Date.now()));
    });
    // Marks a ticket that was played for money but whose end the server has not confirmed. The
    // mark goes on confirmation or when the ticket is given up.
    if (wager.wagerType !== 'TRY') window.vbq = { ...window.vbq, endingTicket: wager.externalTransactionId };
    updates.finish((confirmed) =>
      this.sendUpdate(wager, { ...progressOf(wager), revealStatus }, () => {
        delete window.vbq?.endingTicket;
        finished();
        // Called even if finished was overtaken, so the updates learn of the success in any case.
        confirmed();
      }),
    );
  }

  playerWantsToMoveToMoneyGame() {
    if (this.embeddedParams.demosB4Move2MoneyButton === -1) {
      const errorDescriptionSpecific = 'Game cannot move to money game';
      return this.error({ errorCode: ERROR_CODES.MOVE_TO_MONEY_GAME_ERROR, errorDescriptionSpecific });
    }
    this.owesMoveNotice = true;
    // Put off to a later turn. If the game buys at once, startPurchase tells the host first and
    // this timer finds nothing left to tell.
    setTimeout(() => this.tellHostOfMove());
    this.restartForMoney();
  }

  formatCurrency({ amount, numberOfDecimalsToReturn }: { amount: number; numberOfDecimalsToReturn?: number }) {
    return { amount, formattedAmount: formatMoney(amount, numberOfDecimalsToReturn ?? 0, this.moneyFormat) };
  }

  /** The frame goes with the exit, and a ticket that was played to its end is paid only when the server has heard so. */
  protected leaveTicket(exit: () => void) {
    // Gives a pending final update up to a second. Without one there is nothing to wait for, and
    // the exit follows immediately.
    const ending = this.updates?.leave(SHUTDOWN_DELAY);
    if (ending) void ending.then(exit);
    else exit();
  }

  /** After a failure nobody waits for the ticket's end: it may never arrive, and the ticket be played on. */
  protected giveUpTicket() {
    delete window.vbq?.endingTicket;
    this.updates?.cancel();
  }

  /** A start ends with the game's `init`, or with one error. */
  protected runStart(start: Promise<void>) {
    start.catch((error) =>
      this.error(error instanceof StartFailure ? error.record : { errorDescriptionSpecific: String(error), error }),
    );
  }

  protected initGame(own: object) {
    // A start can complete after an error has been raised, and the game must not be initialized
    // then.
    if (this.currentState === ERROR) return;
    const { autoRevealEnabled, revealWidthToUse } = this.embeddedParams;
    const record = {
      ...pick(this.embeddedParams, ...PASSED_TO_GAME),
      autoRevealEnabled: autoRevealEnabled ?? true,
      revealWidthToUse: revealWidthToUse ?? 0,
      harnwickPhase: this.flow,
      defaultWinsValue: this.moneyFormat.defaultWinsValue,
      ...own,
    };
    // Set before init is called, so that a game which reports gamePreInited from within init is
    // not refused.
    this.currentState = NEW_WEB_VIEW_SCREEN;
    const failed = () => 'Error calling init method on the game main class';
    this.callGame((game) => game.init(record), ERROR_CODES.GAME_INIT_ERROR, failed);
  }

  protected startPurchase({ price, pricePoint, spots }: PlayRequest, method: StartMethod) {
    // The host must know of a move before the purchase, or it would take that for a free one and not ask.
    this.tellHostOfMove();
    // Cuts off the old ticket: until the new one arrives, saves are ignored and a result is
    // refused.
    this.updates = undefined;
    // A price of 0 or none falls back to the price point, so 0 with 1000 buys for 1000.
    this.buy({ price: price || pricePoint, spots }, method);
  }

  protected wagerObtained(wager: Wager, method: StartMethod) {
    this.logger.log(`Method is ${method}`);
    this.currentWager = wager;
    const play = {
      ...pick(wager, 'scenario', 'playResult', 'prizeValue', 'prizeDivision', 'spots', 'price', 'prizeTable'),
      ...this.playRecordOf(wager),
    };
    const gap = this.embeddedParams.secondsDelayUpdateRevealData * SECOND;
    // Bound to this wager and not to currentWager, so a late save still goes to its own ticket. It
    // must exist before the game is called, since the game may save at once.
    this.updates = new TicketUpdates(gap, (done) => this.sendUpdate(wager, progressOf(wager), done));
    this.refreshBalance('wager');
    const { START_USER_INT_ERROR, RESTART_USER_INT_ERROR } = ERROR_CODES;
    const code = method === 'startUserInteraction' ? START_USER_INT_ERROR : RESTART_USER_INT_ERROR;
    this.callGame(
      (game) => game[method](play),
      code,
      (error) => `Error executing ${method}: ${stackOf(error)}`,
    );
  }

  protected restartForMoney() {
    // Raised before anything else, so that answers to requests from the free game are dropped from
    // here on.
    this.moves++;
    this.updates = undefined;
    this.currentState = LOADED_SCREEN;
    // With gameType "normal", playerWantsToPlay takes the way of a purchase in flow 2, even if the
    // game began with a ready ticket.
    Object.assign(this.embeddedParams, { wagerType: 'BUY', gameType: 'normal' });
    this.refreshBalance('move');
    const failed = () => 'Error executing game.reInitialize';
    this.callGame((game) => game.reInitialize({}), ERROR_CODES.GAME_REINITIALIZE_ERROR, failed);
  }

  /** For answers that come later: after an error, the exit or a move to the money game they are of no account. */
  protected unlessOvertaken<Values extends unknown[]>(goOn: (...values: Values) => void) {
    // Remembered when the callback is wrapped. Wrap it when the request is made, as wrapping on
    // arrival would let an outdated answer through.
    const { moves } = this;
    return (...values: Values) => {
      if (this.game && this.currentState !== ERROR && moves === this.moves) goOn(...values);
    };
  }

  protected showBalance(balanceInCents: number) {
    const formattedBalance = this.formatCurrency({ amount: balanceInCents }).formattedAmount;
    this.callGame(
      (game) => game.updateBalance({ balanceInCents, formattedBalance }),
      ERROR_CODES.UPDATE_BALANCE_METHOD,
      () => 'Error executing game.updateBalance, maybe it is not properly implemented',
    );
  }

  protected handleChangeStatusError() {
    // The code depends on the state at the time of the wrong call, so the state must not be
    // changed before this.
    this.error({ errorCode: CHANGE_STATUS_CODES[this.currentState], errorDescriptionSpecific: 'State change invalid' });
  }

  protected enterErrorState({ error, errorCode, errorDescriptionSpecific }: ErrorRecord) {
    // Set first, so that answers arriving from now on are dropped by unlessOvertaken.
    this.currentState = ERROR;
    this.giveUpTicket();
    this.logger.error(
      error
        ? `Error method has been called. Stack Trace is ${stackOf(error)}`
        : `Error method has been called: ${JSON.stringify(errorDescriptionSpecific)}`,
    );
    this.logger.error(`Error code is ${errorCode}`);
  }

  protected dropGame() {
    // An error may come before the parameters are set, hence the checks for missing values.
    const namespace = this.embeddedParams?.gameNamespace ?? '';
    this.game = undefined;
    this.logger.log(`Removing game from namespace ${namespace}`);
    delete window.game?.[namespace]?.main;
  }

  private get hasTicketReady() {
    return this.flow === 1 || this.embeddedParams.gameType === 'ticketReady';
  }

  private advance(from: number, to: number) {
    const isAllowed = this.currentState === from;
    // On refusal the state stays as it was, and the error code is chosen by it.
    if (isAllowed) this.currentState = to;
    else this.handleChangeStatusError();
    return isAllowed;
  }

  private showResult() {
    // The timer may fire after an error or a move to the money game has changed the state.
    if (this.currentState !== RESULT_SCREEN) return;
    const failed = (error: unknown) => `Error trying to show result screen: ${error}`;
    this.callGame((game) => game.enterResultScreenState({}), ERROR_CODES.RESULT_SCREEN_ERROR, failed);
    this.refreshBalance('result');
  }

  private tellHostOfMove() {
    if (!this.owesMoveNotice) return;
    // Cleared before the call, so that a host which starts a purchase from within it is not told
    // twice.
    this.owesMoveNotice = false;
    this.embeddedParams.playerMovedToMoneyGameFunction?.();
  }

  private callGame(call: (game: Game) => void, errorCode: string, describe: (error: unknown) => string) {
    try {
      // Catches only what the game throws while being called. A promise that it returns and later
      // rejects is not seen here.
      if (this.game) call(this.game);
    } catch (error) {
      this.error({ errorCode, errorDescriptionSpecific: describe(error), error });
    }
  }
}

/**
 * Taken from the wager at each call, so a delayed update carries the values of the latest save.
 */
export const progressOf = (wager: Wager): Progress => pick(wager, 'revealData', 'wagerData');
