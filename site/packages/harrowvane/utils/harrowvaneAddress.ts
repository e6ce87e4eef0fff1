import { isInternationalAddressValid } from 'site/core/utils/common/masks';
import ZipCodesKV from 'site/core/utils/geo/ZipCodesKV.json';
import type { Address } from 'site/externalServices/qz/models/PersonalInfoModel';

const PROMOTIONS_STATE = 'ZJ';

const isZipValid = (zip: string) => (ZipCodesKV as number[]).includes(Number.parseInt(zip, 10));

/** Whether the address that the promotions site has of a player will do for claims, too. */
export const servesForClaims = ({ postalCode, address1, state }: Address = {}) =>
  isZipValid(postalCode ?? '') && isInternationalAddressValid(address1 ?? '') && state === PROMOTIONS_STATE;
