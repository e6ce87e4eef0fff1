import { MobileConfig } from 'site/config/MobileConfig';
import type { GiftVoucher } from 'site/externalServices/qz/models/YondleVoucherModel';
import { YondleVoucherServiceManager } from 'site/externalServices/qz/services/v2/YondleVoucherServiceManager';
import { texts } from 'site/nls/i18n';
import { decode } from 'site/packages/player/deepLinks/readLink';

/** As it stands in the form. */
export type Receiver = Record<'receiverName' | 'receiverEmail' | 'receiverNumber', string>;

/** The platform wants the name encoded, and the country's code also where there is no number. */
export function keepReceiver({ receiverName, receiverEmail, receiverNumber }: Receiver) {
  YondleVoucherServiceManager.setGiftData({
    receiverName: encodeURIComponent(receiverName),
    receiverEmail,
    receiverNumber: MobileConfig.countryCodes.US + receiverNumber,
  });
}

export const receiverOf = ({ giftReceiver: { name, email, phoneNumber } }: GiftVoucher): Receiver => ({
  receiverName: decode(name ?? ''),
  receiverEmail: email ?? '',
  receiverNumber: (phoneNumber ?? '').replace(new RegExp(`^\\+?${MobileConfig.countryCodes.US}`), ''),
});

/** Where the gift goes. */
export const addressOf = ({ giftReceiver: { email, phoneNumber } }: GiftVoucher) =>
  email || (phoneNumber ? texts.plusSign + phoneNumber : '');

/** Another country's code stays, and with it the number is refused: without it, it would be a stranger's. */
export const nationalNumber = (contactsNumber: string) =>
  contactsNumber.replace(/[^\d+]/g, '').replace(/^(?:\+|00)1/, '');

/** Phones copy numbers with invisible marks, and with blanks and dashes that look like the usual ones. */
export const withUsualSigns = (number: string) =>
  number
    .replace(/\p{Cf}/gu, '')
    .replace(/\p{Zs}/gu, ' ')
    .replace(/\p{Pd}/gu, '-');
