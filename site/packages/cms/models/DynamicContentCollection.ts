import type { Fields } from 'site/core/framework';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

/** One record of a document; what it holds beside these fields depends on the document. */
export interface ContentItem extends Fields {
  active?: boolean;
  startDate?: string | number;
  endDate?: string | number;
}

export class DynamicContentModel extends BaseModel<ContentItem> {}

export class DynamicContentCollection extends BaseCollection<DynamicContentModel> {
  override get model() {
    return DynamicContentModel;
  }

  override parse(document: unknown): unknown[] {
    return [document].flat();
  }

  /** Leaves what is switched on and within its dates. */
  purgeInactive() {
    const now = Date.now();
    // A date that is missing or no date is neither earlier nor later.
    const timeOf = (date?: string | number | null) => new Date(date ?? Number.NaN).getTime();
    const isShown = ({ active, startDate, endDate }: ContentItem) =>
      active && !(timeOf(startDate) > now) && !(timeOf(endDate) < now);
    this.reset(this.filter(({ attributes }) => isShown(attributes)));
  }
}
