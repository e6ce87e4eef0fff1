/*
 * Keeps a player's requests for an export of their data, tells whether a request's status counts
 * as active, and finds the newest one.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

/** A player's wish to get a copy of all that is kept about them. */
export interface DataExportRequest {
  transactionId: string | null;
  status: string | null;
  requestDate: number | null;
  completionDate: number | null;
}

const ACTIVE = ['0', '1', '2'];

export class DataExportRequestModel extends BaseModel<DataExportRequest> {
  override defaults() {
    return { transactionId: null, status: null, requestDate: null, completionDate: null };
  }

  isActive() {
    // A request without a status matches none of the listed ones and isn't active.
    return ACTIVE.includes(this.get('status') ?? '');
  }
}

export class DataExportRequestsCollection extends BaseCollection<DataExportRequestModel> {
  override get model() {
    return DataExportRequestModel;
  }

  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/export/data`;
  }

  getLatest(): DataExportRequestModel | undefined {
    const time = (request: DataExportRequestModel) => request.get('requestDate') ?? 0;
    // Sorts a copy, since sorting the models themselves would reorder the collection. Requests
    // without a date count as the oldest.
    return [...this.models].sort((a, b) => time(b) - time(a))[0];
  }
}
