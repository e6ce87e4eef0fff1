import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { callService } from 'site/externalServices/qz/services/callService';

/** An address as the postal register knows it. */
export interface RegisteredAddress {
  Address1: string;
  City: string;
  State: string;
  CountyName: string;
  /** Five digits, or with a dash and four more. */
  Zip: string;
  /** "1": mail arrives there; "3" and "4": the apartment is wrong or missing. */
  DPV: string;
  Corrections?: unknown[];
}

interface Reply {
  lookup?: { Addresses?: RegisteredAddress[]; Error?: object };
}

export class AddressValidationModel extends BaseModel<RegisteredAddress> {
  getZip5(): string {
    return this.get('Zip').split('-')[0] ?? '';
  }

  getZip4(): string | undefined {
    return this.get('Zip').split('-')[1];
  }
}

/** Empty when the register knows no such address. */
class AddressValidationCollection extends BaseCollection<AddressValidationModel> {
  override get model() {
    return AddressValidationModel;
  }

  override url() {
    return `${MobileConfig.serviceHostExact}/api/v1/kyc/address`;
  }

  override parse(reply: Reply) {
    return reply.lookup?.Addresses ?? [];
  }
}

export const AddressValidationServiceManager = {
  validateAddress: (address: string, city: string, state: string, postalcode: string) =>
    callService(new AddressValidationCollection(), 'read', 'ERROR.TRELVO.AddressValidation', {
      query: { address, address2: '', city, state, postalcode },
    }),
};
