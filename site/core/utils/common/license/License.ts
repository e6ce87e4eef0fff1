/** What a card says of its holder. Dates are written YYYYMMDD. */
export interface License {
  state?: string;
  city?: string;
  name: { last?: string; first?: string; middle?: string };
  address?: string;
  postal_code?: string;
  /** The card's number as it is stored, and as it is printed. */
  dl?: string;
  id?: string;
  /** From a stripe: YYMM. */
  expiration_date?: string;
  birthday?: string;
  klass?: string;
  class?: string;
  sex: 'MALE' | 'FEMALE' | 'MISSING/INVALID';

  // On the stripe alone
  iso_iin?: string;
  dl_overflow?: string;
  cds_version?: string;
  jurisdiction_version?: string;
  restrictions?: string;
  endorsments?: string;
  height?: string;
  weight?: string;
  hair_color?: string;
  eye_color?: string;
  misc?: string;
}

export const swapHalves = (date: string) => date.slice(4, 8) + date.slice(0, 4);

/** Cards write the month or the year first, and no year begins below 13. */
export const parseDate = (date: string) => (Number(date.slice(0, 2)) < 13 ? swapHalves(date) : date);

export function sexOf(mark = ''): License['sex'] {
  if (mark === '1' || mark.startsWith('M')) return 'MALE';
  return mark === '2' || mark.startsWith('F') ? 'FEMALE' : 'MISSING/INVALID';
}
