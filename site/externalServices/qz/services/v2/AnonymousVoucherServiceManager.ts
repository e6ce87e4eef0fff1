import { MobileConfig } from 'site/config/MobileConfig';
import { getDateObject } from 'site/core/utils/common/dates';
import { data } from 'site/core/utils/http/expectations';
import {
  type AnonymousVoucher,
  AnonymousVoucherModel,
  voucherState,
} from 'site/externalServices/qz/models/AnonymousVoucherModel';
import type { LotteryTransaction } from 'site/externalServices/qz/models/PlayerWagerModel';
import { callAddress, callService, ServiceError } from 'site/externalServices/qz/services/callService';
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import { EinstantGamesServiceManager as einstants } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { TransactionsServiceManager } from 'site/externalServices/qz/services/v1/TransactionsServiceManager';
import { gameRules } from 'site/externalServices/qz/utils/gameRules';
import { storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

const GET_VOUCHER = 'ERROR.OVK.DrawGames.Vouchers.getVoucher';
const VALIDATE_VOUCHER = 'ERROR.OVK.DrawGames.Vouchers.validateVoucher';
const DAYS = 7;

const general = (path: string) => `${MobileConfig.serviceHostExact}/api/v1/vouchers/voucher/${path}`;

/** The vouchers that venues sell to guests. */
export const AnonymousVoucherServiceManager = {
  voucherState,
  ...storedVouchers,

  getVoucher: (code: string) => callService(new AnonymousVoucherModel({ code }), 'read', GET_VOUCHER),

  /** Takes a voucher into use; the record then holds its new state. */
  validateVoucher: (voucher: AnonymousVoucherModel) =>
    callService(voucher, 'update', VALIDATE_VOUCHER, { expects: data }),

  /** Fails with the player's text for a voucher that can't be signed in with. */
  async checkVoucherStatus(voucher: AnonymousVoucherModel): Promise<AnonymousVoucherModel> {
    if (voucher.isActive() || voucher.isValidated()) return voucher;
    const state = voucher.getState();
    const reasons: Partial<Record<string, string>> = {
      NOT_PAID: texts.voucherIsNotReadyErrorMessage,
      NULL: 'Voucher NULL',
    };
    const isOver = state === 'EXPIRED' || state === 'DELETED' || state === 'CANCELLED';
    const reason = isOver ? format(texts.voucherIsNotValidErrorMessage, state) : reasons[state ?? ''];
    throw ServiceError.unsent(reason ?? texts.generalError, voucher);
  },

  /** The vouchers of the platform's general service. */
  getGeneralVoucher: (voucherCode: string) =>
    callAddress<AnonymousVoucher>(general(encodeURIComponent(voucherCode)), 'read', GET_VOUCHER),

  validateGeneralVoucher: ({ voucherCode: _code, ...voucher }: { voucherCode: string } & Partial<AnonymousVoucher>) =>
    callAddress<AnonymousVoucher>(general('validate'), 'create', VALIDATE_VOUCHER, { body: voucher, expects: data }),

  /** Whether e-instant games are paid and not played to their end. They may still win, so a doubt counts as yes. */
  async hasGamesToPlay(): Promise<boolean> {
    try {
      return (await einstants.getOpenWagers()).model.length > 0;
    } catch {
      return true;
    }
  },

  /** The latest draw that the player's wagers of the last days wait for, on the phone's clock; 0 without wagers. */
  async getMaxPendingDraws(): Promise<number> {
    const today = getDateObject(Date.now());
    if (!today) return 0;
    const from = today.startOf('day').subtract(DAYS - 1, 'day');
    const { model: wagers } = await TransactionsServiceManager.getPlayerWagerHistory(
      from.toDate(),
      today.endOf('day').toDate(),
      false,
      { lotteryTransactionType: 'WAGER' },
    );
    return AnonymousVoucherServiceManager.getMaxDrawTime(wagers.map(({ attributes }) => attributes));
  },

  async getMaxDrawTime(wagers: LotteryTransaction[]): Promise<number> {
    const times = await Promise.all(wagers.map(lastDrawTimeOf));
    return Math.max(0, ...times);
  },
};

/** Several games share a product number: the wager's draw is the first of them to come after it was bought. */
async function lastDrawTimeOf({ product, endDrawNumber = 0, transactionTimeUTC }: LotteryTransaction) {
  const games = Object.values(gameRules.getAllGames()).filter(({ productId }) => String(productId) === String(product));
  const read = await Promise.allSettled(games.map(({ apiName = '' }) => readDrawTime(apiName, endDrawNumber)));
  const times = read.flatMap((draw) => (draw.status === 'fulfilled' ? draw.value : []));
  if (games.length && !times.length) throw read.map((draw) => draw.status === 'rejected' && draw.reason)[0];
  return times.sort((one, other) => one - other).find((time) => time > transactionTimeUTC) ?? 0;
}

/** On the phone's clock; it counts as right where the platform doesn't tell its own. */
async function readDrawTime(gameName: string, id: number): Promise<number> {
  const { model: draw } = await DrawGamesServiceManager.getDrawByGameNameAndId(gameName, id);
  const platformClock = Date.parse(draw.get('ovkSystemDate') ?? '') || Date.now();
  return Number(draw.get('drawTime')) + Date.now() - platformClock;
}
