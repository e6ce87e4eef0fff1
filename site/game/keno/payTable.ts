import { MobileConfig } from 'site/config/MobileConfig';
import { currencyDollarToCentDeformatted } from 'site/core/utils/common/money';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

/** What a play of so many spots wins for one dollar, in the lottery's own words. */
export interface PayTableRow {
  spots: string;
  matches: string[];
  /** For each of the matches, as "$5,000". */
  winningValues: string[];
  /** As "1:9.05". */
  overAllWinning: string;
}

export async function readPayTable(): Promise<PayTableRow[]> {
  const { url } = MobileConfig.cms.endPoints.PayTableOddPrefix;
  return (await ExternalContentManagerFactory.getContent(`${url}keno.json`)).first()?.get('content') ?? [];
}

/** The dollars within a prize's text. */
export const AMOUNT = /\d[\d,]*(?:\.\d+)?/;

/** In cents, for an amount per draw in cents; nothing where the text names no amount. */
export function prizeOf(winningValue: string | undefined, amountPerDraw: number): number | undefined {
  const dollars = winningValue?.match(AMOUNT)?.[0];
  return dollars ? (currencyDollarToCentDeformatted(dollars) * amountPerDraw) / 100 : undefined;
}
