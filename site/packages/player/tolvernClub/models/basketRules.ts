/*
 * Decides when a basket takes another ticket and when it can be sent. ruleOf picks a rule by
 * count, cost or set from the promotion and its drawing; the rule keeps no tickets, but judges
 * those it is handed at each call.
 */
import type { SecondChanceDraw } from 'site/externalServices/qz/models/SecondChanceModels';
import { type Group, maxSCSubmissionCost } from '../config';

/** In dollars. */
type Tickets = { cost: number }[];

/** What makes an entry. The platform has the last word on it. */
export interface BasketRule {
  allowMoreEntries(tickets: Tickets): boolean;
  allowSubmission(tickets: Tickets): boolean;
  /** The only games that fit, in place of the promotion's eligible ones. */
  gameSet?: string[];
}

type Draw = Pick<SecondChanceDraw, 'drawType' | 'requiredEntryValueType' | 'requiredEntryValue' | 'gameSetEntryValues'>;

export function ruleOf(group: Group, draw?: Draw): BasketRule {
  if (group === 'BRM' || !draw) return byCount(1);
  // Game numbers become text because the basket compares them with parsed codes.
  if (draw.drawType?.toLowerCase() === 'collect the set promo') {
    return bySet(draw.gameSetEntryValues?.[0]?.gameNumbers.map(String) ?? []);
  }
  const type = String(draw.requiredEntryValueType);
  if (type === '2') return byCount(draw.requiredEntryValue ?? 1);
  // A missing or zero amount falls back to the default as well.
  return byCost((type === '1' && draw.requiredEntryValue) || maxSCSubmissionCost);
}

const hasAny = (tickets: Tickets) => tickets.length > 0;

/**
 * The count is only a ceiling: with 2, a single ticket can already be sent.
 */
const byCount = (count: number): BasketRule => ({
  allowMoreEntries: (tickets) => tickets.length < count,
  allowSubmission: hasAny,
});

/**
 * The sum is compared before a ticket is added, so the last one may overshoot: at 8 of 10 dollars,
 * a ticket for 5 still fits.
 */
const byCost = (dollars: number): BasketRule => ({
  allowMoreEntries: (tickets) => tickets.reduce((total, { cost }) => total + cost, 0) < dollars,
  allowSubmission: hasAny,
});

const bySet = (gameSet: string[]): BasketRule => ({
  ...byCount(gameSet.length),
  allowSubmission: (tickets) => hasAny(tickets) && tickets.length === gameSet.length,
  gameSet,
});
