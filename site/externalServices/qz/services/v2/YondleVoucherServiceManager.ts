import { MobileConfig } from 'site/config/MobileConfig';
import { recordWith } from 'site/core/utils/http/expectations';
import type { QueryValue } from 'site/core/utils/http/requests';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import {
  type GiftVoucher,
  STATES,
  YondleVoucherModel,
  YondleVouchersCollection,
} from 'site/externalServices/qz/models/YondleVoucherModel';
import { callService } from 'site/externalServices/qz/services/callService';
import { readAllPages } from 'site/externalServices/qz/services/readAllPages';
import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

const GIFT = 'ERROR.OVK.Vouchers.Gift';
const aGift = recordWith('voucherValue');

interface GiftFilter {
  ownershipType?: 'OWNER' | 'CREATOR';
  externalId?: string | number;
  states?: string | string[];
  types?: string | string[];
  dateFrom?: number;
  dateTo?: number;
  sortBy?: string;
  sortAscending?: boolean;
  size?: number;
}

/** What the sender fills in, step by step. */
interface GiftForm {
  receiverName?: string;
  receiverEmail?: string;
  receiverNumber?: string;
  /** In cents. */
  amount?: number | string;
  personalMessage?: string;
  enableNotifications?: boolean;
}

/** The gift that is being written. */
const draft = new YondleVoucherModel();
let enableNotifications: boolean | undefined;

/** The vouchers by which players give each other money. */
export const YondleVoucherServiceManager = {
  /** Those of all pages. */
  getVouchers(filter: GiftFilter = {}) {
    const query: Record<string, QueryValue> = {
      'ownership-type': filter.ownershipType,
      externalId: filter.externalId,
      states: filter.states && String(filter.states),
      types: filter.types && String(filter.types),
      'date-from': filter.dateFrom,
      'date-to': filter.dateTo,
      'sort-by': filter.sortBy,
      'sort-ascending': filter.sortAscending,
      size: filter.size,
    };
    return readAllPages(YondleVouchersCollection, `${GIFT}.GetVouchers`, { query });
  },

  getReceivedVouchers: (filter: GiftFilter = {}) =>
    YondleVoucherServiceManager.getVouchers({ ...filter, ownershipType: 'OWNER' }),

  getSentVouchers: (filter: GiftFilter = {}) =>
    YondleVoucherServiceManager.getVouchers({ ...filter, ownershipType: 'CREATOR' }),

  async getSentAndRecivedVouchers(filter: GiftFilter = {}) {
    const [sent, received] = await Promise.all([
      YondleVoucherServiceManager.getSentVouchers(filter),
      YondleVoucherServiceManager.getReceivedVouchers(filter),
    ]);
    return { sent, received };
  },

  getVoucher(code: string) {
    const voucher = new YondleVoucherModel({ code });
    return callService(voucher, 'read', `${GIFT}.GetVoucher`, { url: voucher.getVoucherURL(), expects: aGift });
  },

  createVoucher(gift: Partial<GiftVoucher>) {
    const voucher = new YondleVoucherModel({
      ...gift,
      state: STATES.ACTIVE,
      voucherValue: { ...gift.voucherValue, valueType: 'MONEY' },
      voucherPayment: { ...gift.voucherPayment, paymentType: 'MONEY' },
    });
    return callService(voucher, 'create', `${GIFT}.CreateVoucher`, { expects: recordWith('code') });
  },

  /** Says that the code has reached the player, who may then accept or reject it. */
  assignVoucher(code: string) {
    const voucher = new YondleVoucherModel({ code, state: STATES.CONFIRMED });
    return callService(voucher, 'update', `${GIFT}.VerifyVoucher`, { url: voucher.getVerifyURL(), expects: aGift });
  },

  /**
   * What the sender reads, signed with the first name if there is one. The record of the session has the e-mail address
   * in its place then.
   */
  thanksFor(voucher: YondleVoucherModel, write = formatPlain) {
    const name = Session.personalInfoModel?.get('firstName');
    return write(texts.thankYouForYourGiftMessage, voucher.get('gift').creator, name).replace(/<br>\.$/, '');
  },

  /** Takes the money, and thanks the sender if the player wants to. */
  acceptVoucher(voucher: YondleVoucherModel, withThanks = false) {
    const { code, state } = voucher.attributes;
    const message = withThanks ? YondleVoucherServiceManager.thanksFor(voucher) : '';
    return callService(voucher, 'update', `${GIFT}.AcceptVoucher`, {
      body: { code, state, giftReceiver: { message } },
      unconfirmed: texts.unconfirmed,
    });
  },

  rejectVoucher: (code: string) =>
    callService(new YondleVoucherModel({ code }), 'update', `${GIFT}.RejectVoucher`, {
      url: `${MobileConfig.playersServiceHost}/vouchers`,
      body: { code, reason: 'PLAYER' },
      unconfirmed: texts.unconfirmed,
    }),

  /** Adds to the gift that is being written. */
  setGiftData(form: GiftForm): YondleVoucherModel {
    const { giftReceiver, voucherValue } = draft.attributes;
    draft.set({
      giftReceiver: {
        ...giftReceiver,
        ...(form.receiverName !== undefined && { name: form.receiverName }),
        ...(form.receiverEmail !== undefined && { email: form.receiverEmail }),
        ...(form.receiverNumber !== undefined && { phoneNumber: form.receiverNumber }),
        ...(form.personalMessage !== undefined && { message: form.personalMessage }),
      },
      ...(form.amount !== undefined && {
        voucherValue: { ...voucherValue, value: Number.parseInt(String(form.amount), 10) },
      }),
    });
    enableNotifications = form.enableNotifications ?? enableNotifications;
    return draft;
  },

  getGiftData: () => draft,

  /** Stays on the phone. */
  areNotificationsEnabled: () => enableNotifications,

  clearGiftData() {
    draft.set({
      giftReceiver: { name: null, email: null, phoneNumber: null, message: null },
      voucherValue: { ...draft.get('voucherValue'), value: null },
    });
    enableNotifications = undefined;
    return YondleVoucherServiceManager;
  },
};

atLogout(YondleVoucherServiceManager.clearGiftData);
