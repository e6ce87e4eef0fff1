import { HOUR } from 'site/config/durations';
import type { BaseCollection } from 'site/core/models/BaseCollection';
import { withQuery } from 'site/core/utils/http/requests';

// biome-ignore lint/suspicious/noExplicitAny: records of every kind
type AnyList = BaseCollection<any>;

interface Source<List> {
  collection: new () => List;
  /** Length of a window in hours. */
  period?: number;
  /** Reads the list from the address. */
  read?: (list: List, url: string) => Promise<unknown>;
}

/** Pages backwards through a list by windows of time, until a window is empty. */
export class PaginationManager<List extends AnyList> {
  private windowEnd = Date.now();
  private finished = false;

  constructor(private readonly source: Source<List>) {}

  reset() {
    this.windowEnd = Date.now();
    this.finished = false;
    return this;
  }

  /** The items of the next window. */
  async getNextByDate(): Promise<{ finish: true } | { finish?: false; model: List }> {
    if (this.finished) return { finish: true };
    const { collection: Collection, period = 2, read = readList } = this.source;
    const end = this.windowEnd;
    const start = end - period * HOUR;
    const model = new Collection();
    await read(model, withQuery(model.url(), { 'date-from': start, 'date-to': end }));
    // Another call, or a new start, may have moved the window meanwhile.
    if (this.windowEnd === end) {
      this.windowEnd = start;
      this.finished = model.isEmpty();
    }
    return { model };
  }
}

const readList = (list: AnyList, url: string) => list.sync('read', undefined, { url });
