/*
 * Carries a game's account, reveal and wager calls to the server through one WagerClient, and
 * turns a failed call into one error for the host. A purchase runs from placeWager through confirm
 * to internalPlaceWager, with a warning first if the session has grown long; handleRefusal may
 * repeat it once with a new location proof. Reads and purchases leave revealDetails and
 * latestWager behind, and later purchases take their game from these. The flags errorState and
 * hasExited are never reset here, so after an error or an exit no further purchase is sent.
 */
import type { TrackedEvent } from '../../frame/protocol';
import { WagerStates } from '../shared/constants';
import { obtainRevealDetailsFromWager } from '../shared/gameDetails';
import '../shared/namespaces';
import { RevealPacking } from '../shared/RevealPacking';
import type { Account, Balance, RevealDetails, Wager, WagerUpdate } from '../shared/records';
import { RequestFailure } from '../shared/request';
import { pick } from '../shared/utilities';
import { type Purchase, type WagerAddresses, WagerClient } from '../shared/WagerClient';
import { asksForNewLocation, type BackendError, classifyFailure, KINDS, wrapped } from './classifyFailure';

/**
 * Milliseconds. The host hears of the exit at once, and the controller is shut down this much
 * later.
 */
const SHUTDOWN_DELAY = 1000;

export interface BackendParameters extends WagerAddresses {
  channel: string;
  subChannel: string;
  gridNumber?: string | number | null;
  deviceDetails?: unknown;
  isUserAuthorized?: boolean;
  isAnalyticsEnabled?: boolean;
  sessionTimeOutInMinutes: number;
  ovkRequestHeaders: Record<string, string>;
  ovkTimeoutPeriodInSeconds: number;
  ovkTimeoutNumberOfRetries?: number;

  exitFunction?(message: { message: 'close' }): void;
  showErrorFunction(error: Partial<BackendError>): void;
  /** Answers "exit", "SESSION_LOGOUT", or anything else to go on. */
  showWarningFunction(answer: (choice: string | true) => void): void;
  /** "exit" alone: cancelled. "exit" with a code: no location. Anything else: confirmed, with the location's proof. */
  showConfirmationFunction(answer: (flag: string | true, packet?: string) => void, price?: number, name?: string): void;
  /** Answers a fresh proof, or "exit" and a code. */
  getGeoToken(answer: (packet: string, code?: string) => void): void;
  trackEventInAnalytics(event: TrackedEvent): void;
}

type Order = Pick<Purchase, 'price' | 'currency' | 'spots' | 'wagerType'>;
type Version = { revealVersionId: string | number };
type Success<Result> = (result: Result) => void;

/** Makes every call of a version-2 game. Callbacks hear only of success: any failure ends the game. */
export class JBackendCommService {
  static readonly version = 'jy-1.0.12';

  revealDetails: RevealDetails | undefined;
  /**
   * Set by a read as well as by a purchase, and used for the game's details while revealDetails is
   * missing.
   */
  latestWager: Wager | undefined;
  errorState = false;
  private hasExited = false;
  /** The player has played for long, and is asked before the next purchase. */
  private showWarning = false;
  /** A purchase has been repeated with a fresh location; the next such refusal is told. */
  private wasRetried = false;
  private readonly packing = new RevealPacking();
  private readonly client: WagerClient;

  constructor(private readonly parameters: BackendParameters) {
    // The host gives its timeout in seconds and the client gets milliseconds, so 20 becomes 20000.
    this.client = new WagerClient({
      ...pick(parameters, 'urlOVKAccount', 'urlOVKReveal', 'urlOVKWagerBuy', 'urlOVKWagerTry'),
      timeout: 1000 * parameters.ovkTimeoutPeriodInSeconds,
      retries: parameters.ovkTimeoutNumberOfRetries || 3,
      // The host's headers are read when this runs, so a location token written into them later is
      // still sent. They go only with calls that carry an authorization, and win over it where
      // names are equal.
      headers: (authorization) => (authorization ? { ...authorization, ...parameters.ovkRequestHeaders } : {}),
    });
    this.startTimeoutCountdown();
  }

  setGameConfiguration({ apikey }: { apikey: string }) {
    this.client.apiKey = apikey;
  }

  getRevealDetails({ revealVersionId }: Version, callback: Success<RevealDetails>) {
    const { gridNumber } = this.parameters;
    // An id of 90131 with grid 400 is asked for as "90131/400". An id that already has a slash, or
    // a missing grid number, leaves the id as it is.
    const lacksGrid = gridNumber && !String(revealVersionId).includes('/');
    const reading = this.client.getReveal(lacksGrid ? `${revealVersionId}/${gridNumber}` : revealVersionId);
    this.await(KINDS.GET_REVEAL_REQUEST, reading, (details) => {
      this.revealDetails = details;
      callback(details);
    });
  }

  getWager({ ticketId, wagerType }: Version & { ticketId: string; wagerType: string }, callback?: Success<Wager>) {
    this.await(KINDS.GET_WAGER_REQUEST, this.client.getWager(wagerType, ticketId), (wager) => {
      this.latestWager = this.packing.read(wager);
      callback?.(wager);
    });
  }

  placeWager(order: Order, callback: Success<Wager>) {
    if (!this.showWarning) return this.confirm(order, () => this.internalPlaceWager(order, callback));
    // Cleared before the question is put, so one elapsed countdown asks once. The next countdown
    // starts only after a purchase has been confirmed.
    this.showWarning = false;
    this.parameters.showWarningFunction((choice) => {
      if (choice === 'exit') return this.exit();
      // Status 200 with this text is the pair that classifyFailure tests before it looks at the
      // kind, so null will do as the kind.
      if (choice === 'SESSION_LOGOUT') return this.handleErrorInResponse(null, new RequestFailure(200, choice));
      this.confirm(order, () => {
        this.internalPlaceWager(order, callback);
        this.startTimeoutCountdown();
      });
    });
  }

  updateWager(update: WagerUpdate, callback?: Success<Wager>) {
    const { ticketId, wagerType, wagerData, revealStatus, revealErrorCode } = update;
    let revealData = update.revealData === 'null' ? null : update.revealData;
    // The final update is told apart first, because it sends plain reveal data, while a save in
    // between packs the reveal data and the wager data into the one field the request has.
    if (revealStatus === WagerStates.SUCCESSFULLY_PLAYED) {
      const left = this.packing.finish(ticketId, revealData);
      // What the packing still holds for the ticket replaces the data given by the caller; if it
      // returns nothing, the caller's data goes out as it came.
      if (left) revealData = left.hW || null;
    } else if (wagerData) {
      revealData = this.packing.pack(ticketId, { revealData, wagerData });
    }
    const updating = this.client.updateWager(wagerType, ticketId, { revealStatus, revealErrorCode, revealData });
    this.await(KINDS.PUT_WAGER_REQUEST, updating, (wager) => callback?.(withPriceAndId(wager)));
  }

  /** A free game needs no balance, and goes on where the account names none. */
  getBalance(callback: Success<Balance>, wagerType: string) {
    this.getUserAccount(({ balances }) => {
      // The account may answer after another call has already ended the game.
      if (this.errorState) return;
      // Tested by type and not by truth, so a balance of 0 is passed on like any other.
      if (typeof balances?.default?.balance === 'number') return callback(balances.default);
      if (wagerType === 'TRY') return;
      // This made-up refusal takes the same way as a refused account request, so the host sees one
      // kind of error for both.
      this.handleErrorInResponse(KINDS.GET_ACCOUNT_REQUEST, new RequestFailure(400, 'GENERAL_ERROR'));
    });
  }

  /** The account is the platform's, and goes by the platform's token. */
  getUserAccount(callback: Success<Account>) {
    // A function, so that the token is taken from storage when the headers are built and not when
    // the call is prepared.
    const headers = () => ({
      Authorization: `OAuth ${localStorage.getItem('QZaccessToken')}`,
      'x-channel-id': this.parameters.channel,
      'x-sub-channel-id': this.parameters.subChannel,
    });
    // The changing time makes each address a new one, which keeps a cached balance from being
    // reused.
    this.await(KINDS.GET_ACCOUNT_REQUEST, this.client.getAccount({ query: `time=${Date.now()}`, headers }), callback);
  }

  exit() {
    // Set before the host is told, so that a confirmation answered during or after the exit finds
    // the flag and buys nothing.
    this.hasExited = true;
    setTimeout(() => window.vbq?.harnwick?.shutdown?.(), SHUTDOWN_DELAY);
    const message = { message: 'close' as const };
    // Without a function from the host the message goes to the parent window, and "/" delivers it
    // only if that has the same origin.
    if (this.parameters.exitFunction) this.parameters.exitFunction(message);
    else window.parent.postMessage(message, '/');
  }

  /** The controller's own errors come through here, too. */
  error(error: Pick<Partial<BackendError>, 'errorCode'>) {
    // Unlike in exit, the controller is shut down at once and before the host hears of the error.
    window.vbq?.harnwick?.shutdown?.();
    this.errorState = true;
    this.parameters.showErrorFunction(error);
  }

  trackEvent(gameName: string | undefined, action: string, pricePoint: number) {
    if (!this.parameters.isAnalyticsEnabled) return;
    this.parameters.trackEventInAnalytics({ eventName: 'eInstants', eventDetails: { gameName, action, pricePoint } });
  }

  protected get game(): RevealDetails {
    // Loaded reveal details come first, then those derived from the latest wager. With neither,
    // the name is undefined and callers must cope with that.
    return this.revealDetails ?? (this.latestWager ? obtainRevealDetailsFromWager(this.latestWager) : {});
  }

  private startTimeoutCountdown() {
    // Only authorized players are timed. The timer interrupts nothing: it raises a flag that the
    // next placeWager reads, so 30 minutes give 1,800,000 ms and then a question at the next
    // purchase.
    if (!this.parameters.isUserAuthorized) return;
    setTimeout(() => {
      this.showWarning = true;
    }, 60_000 * this.parameters.sessionTimeOutInMinutes);
  }

  private confirm({ wagerType, price }: Order, place: () => void) {
    const { name } = this.game;
    const track = (action: string) => this.trackEvent(name, action, price ?? 0);
    // Anything but a "BUY" is placed without a question and without a new location proof.
    if (wagerType !== 'BUY') {
      track('TRY');
      return place();
    }
    const answer = (flag: string | true, packet?: string) => {
      if (flag !== 'exit') {
        track('BUY Confirmed');
        // Written into the shared header object before the purchase is placed, since the client's
        // header function reads it from there. It replaces the proof of an earlier purchase even
        // if no packet came.
        this.parameters.ovkRequestHeaders['X-GEO-TOKEN'] = packet ?? '';
        place();
      } else if (packet === undefined || packet === null) {
        track('BUY Cancelled');
        this.exit();
      } else {
        // No request was made, so the status is set here. The packet becomes the failure's text,
        // in which classifyFailure looks for PERMISSION_DENIED.
        this.handleErrorInResponse(KINDS.GEO_SDK_FAILURE, new RequestFailure(401, String(packet)));
      }
    };
    this.parameters.showConfirmationFunction(answer, price, name);
  }

  /** An answer that comes after the game's end buys nothing. */
  private internalPlaceWager(order: Order, callback: Success<Wager>) {
    if (this.hasExited || this.errorState) return;
    const { channel, subChannel, gridNumber: lotteryGridNumber, deviceDetails } = this.parameters;
    // Both handlers belong to one `then`, so an exception thrown by the callback is not taken for
    // a refusal and cannot cause a second purchase.
    this.client.placeWager(this.game, { ...order, channel, subChannel, lotteryGridNumber, deviceDetails }).then(
      (wager) => {
        this.latestWager = withPriceAndId(wager);
        callback(wager);
      },
      (failure) => this.handleRefusal(failure, () => this.internalPlaceWager(order, callback)),
    );
  }

  private handleRefusal(failure: RequestFailure, placeAgain: () => void) {
    const refusal = classifyFailure(KINDS.POST_WAGER_REQUEST, failure);
    const isOfLocation = asksForNewLocation(refusal);
    const mayRetry = isOfLocation && !this.wasRetried;
    // The first location refusal sets the flag and is retried; a second finds it set, clears it
    // and is reported. Other refusals leave it alone.
    if (isOfLocation) this.wasRetried = mayRetry;
    if (!mayRetry) return this.handleErrorInResponse(KINDS.POST_WAGER_REQUEST, failure);

    this.parameters.getGeoToken((packet, code = '') => {
      if (packet !== 'exit') {
        this.parameters.ovkRequestHeaders['X-GEO-TOKEN'] = packet;
        // The repeat passes the exit and error checks of internalPlaceWager again, as the player
        // may have left while the location was sought.
        return placeAgain();
      }
      // The source and status of the server's refusal are kept, while code, data and description
      // now tell of the failed location search.
      const details = { errorData: `${code}: ${failure.text}`, errorDescription: wrapped(code) };
      this.error({ ...refusal, ...details, errorCode: 'GEOCOMPLY_MOBILESDK_ERROR' });
    });
  }

  private await<Reply>(kind: number, request: Promise<Reply>, success: Success<Reply>) {
    // With both handlers in one `then`, an exception in the success callback is not reported as a
    // failed request.
    request.then(success, (failure) => this.handleErrorInResponse(kind, failure));
  }

  private handleErrorInResponse(kind: number | null, failure: RequestFailure) {
    console.log(`[pruvel] ${failure.status}: ${failure.text}`);
    this.error(classifyFailure(kind, failure));
  }
}

const withPriceAndId = (wager: Wager): Wager =>
  Object.assign(wager, { price: wager.amount, ticketId: wager.externalTransactionId });
