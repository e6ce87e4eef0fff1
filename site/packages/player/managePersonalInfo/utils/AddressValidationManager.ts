import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import { persistent } from 'site/core/utils/storage/storage';
import type { AddressValidationModel } from 'site/externalServices/qz/services/v1/AddressValidationServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { AddressValidationPopupView } from '../views/AddressValidationPopupView';

export interface PostalAddress {
  /** With the apartment, if there is one. */
  street: string;
  city: string;
  state: string;
  county?: string;
  zipcode5: string;
  zipcode4?: string;
}

export interface SelectedAddress {
  address: PostalAddress;
  /** The postal register knows it. */
  isVerified: boolean;
  /** The player took the register's proposal in place of what was typed. */
  isCorrected: boolean;
}

/** What the player is shown of the register's answer. */
interface Doubt {
  proposals: PostalAddress[];
  reason: string;
  /** For testers alone. */
  reply?: string;
}

const TYPE = { CLAIMS: 'claims', HARROWVANE: 'secondchance' } as const;
type AddressType = (typeof TYPE)[keyof typeof TYPE];

// What the register says of the door at which mail would arrive.
const CONFIRMED = '1';
const WRONG_APARTMENT = '3';
const MISSING_APARTMENT = '4';

const selected = new Map<AddressType, SelectedAddress>();

/** Holds a typed address against the postal register, and lets the player choose where the two differ. */
export const AddressValidationManager = {
  TYPE,
  userEnteredAddress: undefined as PostalAddress | undefined,

  /** The address to go on with, or nothing when the player wants to edit the entered one. */
  async validate(type: AddressType, entered: PostalAddress): Promise<SelectedAddress | undefined> {
    AddressValidationManager.userEnteredAddress = entered;
    selected.delete(type);
    const route = location.hash;
    const { exact, ...doubt } = await lookUp(entered);
    if (route !== location.hash) return undefined;
    const address = exact ?? (await askPlayer({ entered, ...doubt }));
    if (address)
      selected.set(type, { address, isVerified: address !== entered, isCorrected: !exact && address !== entered });
    return selected.get(type);
  },

  hasSelectedAddress: (type: AddressType) => selected.has(type),
  getSelectedAddress: (type: AddressType) => selected.get(type),

  reset() {
    AddressValidationManager.userEnteredAddress = undefined;
    selected.clear();
  },
};

atLogout(AddressValidationManager.reset);

/** A register that can't be asked keeps nobody from going on. */
async function lookUp(entered: PostalAddress): Promise<Doubt & { exact?: PostalAddress }> {
  const { street, city, state, zipcode5, zipcode4 } = entered;
  try {
    const { model: found, body } = await services.validateAddress(
      street,
      city,
      state,
      zipcode4 ? `${zipcode5}-${zipcode4}` : zipcode5,
    );
    const confirmed = found.where({ DPV: CONFIRMED });
    const uncorrected = confirmed.filter((candidate) => !candidate.get('Corrections')?.length);
    return {
      exact: uncorrected.map(toAddress).find((address) => isSame(address, entered)),
      proposals: confirmed.map(toAddress),
      reason: reasonFor(found.map((candidate) => candidate.get('DPV'))),
      reply: forTesters(body),
    };
  } catch (error) {
    return { proposals: [], reason: failureText(error) };
  }
}

/** Fields of the register that decide nothing here. */
const BESIDE_THE_POINT = /^(Fragment|DPVNotes|BarcodeDigits|CarrierRoute|CongressCode|CountyCode|IsResidential)/;

function forTesters(reply: unknown) {
  if (!MobileConfig.debugMode || persistent.get('mockShowAddressValidationApiResponse') === false) return undefined;
  return JSON.stringify(reply, (field, value) => (BESIDE_THE_POINT.test(field) ? undefined : value), 2);
}

function reasonFor(verdicts: string[]) {
  if (verdicts.includes(CONFIRMED)) return texts.addressSelectAction;
  if (verdicts.includes(WRONG_APARTMENT)) return texts.addressInvalidApartment;
  return verdicts.includes(MISSING_APARTMENT) ? texts.addressMissingApartment : texts.addressNotFound;
}

const toAddress = (candidate: AddressValidationModel): PostalAddress => ({
  street: candidate.get('Address1'),
  city: candidate.get('City'),
  state: candidate.get('State'),
  county: candidate.get('CountyName'),
  zipcode5: candidate.getZip5(),
  zipcode4: candidate.getZip4(),
});

const plain = ({ street, city, state, zipcode5 }: PostalAddress) =>
  [street, city, state, zipcode5].map((part) => part.trim().replace(/\s+/g, ' ').toUpperCase()).join('\n');

const isSame = (known: PostalAddress, entered: PostalAddress) =>
  plain(known) === plain(entered) && (!entered.zipcode4 || entered.zipcode4 === known.zipcode4);

const askPlayer = (data: Doubt & { entered: PostalAddress }) =>
  new Promise<PostalAddress | undefined>((answer) => {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: AddressValidationPopupView,
      data,
      successCallback: answer,
      cancelCallback: () => answer(undefined),
    });
  });
