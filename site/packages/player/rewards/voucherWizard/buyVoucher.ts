import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { DrawGamesVoucherServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesVoucherServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { payThenShow, tellIfUnknown } from 'site/game/common/utils/purchase/payThenShow';
import { leaveForReceipt } from 'site/game/common/utils/purchase/receipt';
import { chargeOf } from 'site/game/common/utils/wager/prices';
import { texts } from 'site/nls/i18n';

/** The wager keeps its request id for as long as nobody knows the outcome, so that another try is the same purchase. */
export function buyVoucher(wager: WagerModel, game: GameConfig) {
  const { points } = chargeOf(services.setWager(wager.set('paymentType', 'POINTS'), game));
  wager.set('price', points);
  return payThenShow({
    receipt: 'game/games/receipt',
    async pay() {
      // What may have been paid already needs no points.
      if (!wager.has('requestId') && !(await whilePlayerStays(UserBalanceManager.canPay({ points })))) return undefined;
      const { model: voucher } = await DrawGamesVoucherServiceManager.buyVoucher(wager);
      return { wager: wager.set('voucherCode', voucher.get('voucherCode')) };
    },
    show: leaveForReceipt,
    tellFailure: tellIfUnknown(texts.rewards.voucherUnconfirmed),
  });
}
