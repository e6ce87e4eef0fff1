import { Collection, type Model, type SyncMethod } from 'site/core/framework';
import { isRecord } from 'site/core/utils/http/expectations';
import { type Synchronised, type SyncOptions, sendFor, synchronise } from './synchronise';

/** A list of a server. `sync` reads it and puts what came back in the place of what was there. */
export class BaseCollection<M extends Model<any> = Model> extends Collection<M> {
  override async sync(operation: SyncMethod, _model?: unknown, options: SyncOptions = {}): Promise<Synchronised> {
    const synchronised = await synchronise(this, operation, options);
    const { body } = synchronised;
    // An entry that is no record would become a model without fields.
    if (operation === 'read' && body) this.reset([this.parse(body, options)].flat().filter(isRecord));
    return synchronised;
  }

  /** Carries the request out; services behind another transport replace it. */
  syncDelegate(operation: SyncMethod, options: SyncOptions) {
    return sendFor(this, operation, options);
  }
}
