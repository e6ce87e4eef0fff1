import { MobileConfig } from 'site/config/MobileConfig';
import { openRecord, type TestRecord } from 'site/core/utils/bluetooth/TestRecord';
import { logFailure, RadioFailure } from 'site/core/utils/bluetooth/waiting';
import { loader, whileWaiting } from 'site/core/utils/loader/Loader';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { Session } from 'site/core/utils/session/Session';
import type { Id } from 'site/externalServices/qz/models/Id';
import { texts } from 'site/nls/i18n';
import { type LockMode, reserveDongle } from './reserveDongle';

const maxRetries = 5;
const maxReservationRetries = 8;

/** How often each is tried. Cycles of advertising count as scans. */
const LIMITS = { SCAN: maxRetries, RESERVE_DONGLE: maxReservationRetries, CONNECT: maxRetries, WRITE: maxRetries };

type Action = keyof typeof LIMITS;

export class GivenUp extends ErrorForPlayer {
  constructor(readonly action: Action) {
    super(texts.bleErrors[action], { title: texts.bleErrors[`${action}_HEADER`] });
  }
}

/** One cart on its way to a terminal. */
export class Transfer {
  /** When a terminal may last have got the cart. From then on it may place it, whatever the phone hears of that. */
  lastContact?: number;
  /** The radio is put to rest while the order is looked for. */
  windingUp: Promise<unknown> = Promise.resolve();
  private readonly retryCounter = { SCAN: 0, RESERVE_DONGLE: 0, CONNECT: 0, WRITE: 0 };
  private readonly player = Session.playerData;
  private record?: TestRecord;

  constructor(readonly cartId: string) {}

  /** Covers the page for a purchase. Each caption covers it anew, also when the player has gone to another screen. */
  static run<Result>(cartId: string, purchase: (transfer: Transfer) => Promise<Result>) {
    return whileWaiting(purchase(new Transfer(cartId))).finally(() => loader('hide'));
  }

  /**
   * Runs the step again at once for as long as the radio fails and the action's limit allows. After a logout no try
   * begins, since nobody would get the receipt; one that has begun may have reached the terminal, and runs to its end.
   */
  async actionHandler<Result>(action: Action, step: () => Promise<Result>): Promise<Result> {
    while (this.retryCounter[action] < LIMITS[action]) {
      if (Session.playerData !== this.player) throw new ErrorForPlayer(texts.problemPlacingWager, { cause: 'Logout' });
      this.retryCounter[action]++;
      try {
        return await step();
      } catch (error) {
        if (!(error instanceof RadioFailure)) throw error;
        logFailure(error);
      }
    }
    throw new GivenUp(action);
  }

  /** Each request names the readers that the list holds by then. */
  reserve(readers: { id: Id }[], lockMode: LockMode) {
    return this.actionHandler('RESERVE_DONGLE', async () => {
      this.say(texts.bleMessages.reserving);
      this.note({ reserveDongleStartTime: Date.now() });
      const reservation = await reserveDongle(this.cartId, readers, lockMode).catch((error) => {
        throw error instanceof RadioFailure ? error : new ErrorForPlayer(texts.bleDongleReservationError);
      });
      this.note({ reserveDongleEndTime: Date.now() });
      return reservation;
    });
  }

  say(caption: string) {
    loader('show', caption);
  }

  /** While a tester measures real purchases, each leaves a record. */
  logStartIteration() {
    if (!MobileConfig.enableLogInIntegrationMode) return;
    MobileConfig.currentIteration = (MobileConfig.currentIteration ?? 0) + 1;
    const record = openRecord(MobileConfig.currentIteration, this.cartId);
    this.record = { ...record, checkoutStartTime: record.testStartTime, checkoutCompletedTime: 0, OrderStatus: '-' };
    MobileConfig.testData ??= [];
    MobileConfig.testData.push(this.record);
  }

  note(fields: Partial<TestRecord>) {
    if (this.record) Object.assign(this.record, fields, { retryCount: this.retryCounter.SCAN });
  }
}
