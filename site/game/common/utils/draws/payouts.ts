import type { PrizeTier } from 'site/externalServices/qz/models/Draw';
import PayoutsTmpl from 'site/game/common/templates/PayoutsTmpl.html';
import { plainDrawType } from './drawnNumbers';

export interface PayoutSection {
  /** Markup. */
  title?: string;
  rows: [label: string, value: string | number][];
}

/** The prizes of one run of the draw, as "Regular" or "Double Play", in whatever way the platform writes it. */
export const tiersOfRun = (tiers: PrizeTier[], run: string) =>
  tiers.filter(({ drawType }) => plainDrawType(drawType) === run);

export const payoutsMarkup = (sections: PayoutSection[]) =>
  PayoutsTmpl({ sections: sections.filter(({ rows }) => rows.length) });
