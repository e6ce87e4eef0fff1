/*
 * Loads a page of shops that sell tickets and fills the gaps in each with defaults. The
 * collection's parse() keeps the locations and drops the paging fields of the reply.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { texts } from 'site/nls/i18n';

export interface RetailerLocation {
  id?: string | number;
  type: string;
  name: string;
  address1: string;
  address2: string;
  address3: string;
  city: string;
  county: string;
  state?: string;
  country: string;
  postalCode: string;
  phoneNumber: string;
  /** A line a day. */
  businessHours: string[];
  /** Sells over the counter. */
  assisted: boolean;
  selfService: boolean;
  /** Shows the keno draws. */
  monitorDisplay: boolean;
  lucky: boolean;
  /** Spelled as the platform does. */
  lattitude: number | '';
  longitude: number | '';
  /** From the origin of the search, in metres; or in words, as "3.2 MILES". */
  distance: number | string;
  instantGameIds: (string | number)[];
}

export interface RetailersReply {
  /**
   * Any field may be absent, id included; the model's defaults cover the others except state.
   */
  locations?: Partial<RetailerLocation>[];
  nextPageUrl?: string | null;
  nextItems?: number;
  previousItems?: number;
}

export class RetailerLocationModel extends BaseModel<RetailerLocation> {
  /**
   * Builds a new object at each call, so no two shops share the lists of hours and games. The
   * hours hold one line saying that they aren't available, so a screen has something to show.
   */
  override defaults(): RetailerLocation {
    return {
      type: '',
      name: '',
      address1: '',
      address2: '',
      address3: '',
      city: '',
      county: '',
      country: '',
      postalCode: '',
      phoneNumber: '',
      businessHours: [texts.businessHoursNotAvaiable],
      assisted: true,
      selfService: false,
      monitorDisplay: true,
      lucky: true,
      lattitude: '',
      longitude: '',
      distance: '',
      instantGameIds: [],
    };
  }
}

export class RetailerLocationCollection extends BaseCollection<RetailerLocationModel> {
  override get model() {
    return RetailerLocationModel;
  }

  override url() {
    return `${MobileConfig.serviceHost}v1/locations/page`;
  }

  override parse(reply: RetailersReply) {
    // A reply without locations, or with null for them, gives an empty page.
    return reply.locations ?? [];
  }
}
