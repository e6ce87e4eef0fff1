/*
 * Serves the page of kept vouchers and answers the scan event of the message bus by starting a
 * scan.
 */
import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

export class UserVouchersRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    MessageBus.subscribe(MessageBus.EVENTS.SCAN_VOUCHER, this, this.scanVoucher);
  }

  override pages() {
    return { userVouchersView: () => import('./views/UserVouchersView') };
  }

  private scanVoucher() {
    // The second handler covers a failed load of the module alone, since a failed scan is reported
    // by `scanVoucher` itself.
    import('../anonymousVouchers/utils/greetGuest').then(
      ({ scanVoucherOrGoHome }) => scanVoucherOrGoHome(),
      (error) => GlobalMessageNotifier.showFailure(error),
    );
  }
}
