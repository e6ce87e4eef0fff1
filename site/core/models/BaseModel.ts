import { type Fields, Model, type SyncMethod } from 'site/core/framework';
import { type Synchronised, type SyncOptions, sendFor, synchronise } from './synchronise';

/** A record of a server. `sync` exchanges it and fills the model with what came back. */
export class BaseModel<T extends object = Fields> extends Model<T> {
  override async sync(operation: SyncMethod, _model?: unknown, options: SyncOptions = {}): Promise<Synchronised> {
    const synchronised = await synchronise(this, operation, options);
    const { body } = synchronised;
    if (operation !== 'delete' && body && typeof body === 'object') this.set(this.parse(body, options));
    return synchronised;
  }

  /** Carries the request out; services behind another transport replace it. */
  syncDelegate(operation: SyncMethod, options: SyncOptions) {
    return sendFor(this, operation, options);
  }
}
