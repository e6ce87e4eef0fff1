/*
 * Sends one banner at a time through both steps, getBannersToShow and then getBannersData, against
 * a fixed set of draws and a fixed clock. Each row names the outcome: a jackpot, a banner shown
 * plain, or one dropped.
 */
import { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AdBannersWidgetUtils, type Banner } from './AdBannersWidgetUtils';

useStandIn();

/** Still Monday in Chicago, and Tuesday where the draws are held. */
const NOW = Date.parse('2026-03-03T05:30:00Z');
/**
 * A million dollars in cents, the unit of estimates and rules.
 */
const MILLION = 100_000_000;

/**
 * Three situations: an open draw with an estimate, an open one without, where the last closed draw
 * steps in, and a game with no open draw. The closed Pick 6 draw ended at 04:00 UTC on the 27th,
 * still the 26th in Chicago.
 */
const draws = new DrawInfoCollection([
  { gameName: 'Powerball', status: 'OPEN', estimatedJackpot: 100 * MILLION, closeTime: NOW },
  { gameName: 'Pick 6', status: 'OPEN', estimatedJackpot: '', closeTime: NOW },
  { gameName: 'Pick 6', status: 'CLOSED', estimatedJackpot: 5 * MILLION, closeTime: Date.parse('2026-02-27T04:00Z') },
  { gameName: 'Cash 5', status: 'CLOSED', estimatedJackpot: MILLION, closeTime: 1 },
]);
const POWERBALL = { amount: '100 Million', date: '03/02/26' };

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: NOW });
  GameFlowConfigurationManager.initialize();
});
afterEach(() => vi.useRealTimers());

// Only "pwrb" and "mlto" are measured by jackpot, so under "Powerball" even a rule of one cent
// never holds.
test.each<[string, string, Banner['rules'], object | 'plain' | 'dropped']>([
  ['on its weekday', 'Powerball', [{ days: ['SUN'] }, { days: ['MON'] }], POWERBALL],
  ['on another day', 'Powerball', [{ days: ['TUE'] }], 'dropped'],
  ['whose jackpot is reached', 'pwrb', [{ days: [], jackpotAmount: String(100 * MILLION) }], POWERBALL],
  ['whose jackpot is a cent short', 'pwrb', [{ jackpotAmount: 100 * MILLION + 1 }], 'dropped'],
  ['under a name that no jackpot shows', 'Powerball', [{ jackpotAmount: 1 }], 'dropped'],
  ['without an estimate', 'Pick 6', [{ days: ['MON'] }], { amount: '5 Million', date: '02/26/26' }],
  ['without an open draw', 'Cash 5', [{ days: ['MON'] }], 'plain'],
  ['without rules', 'pwrb', [], 'plain'],
  ['for coupons', 'coupons', [], 'dropped'],
])('a banner %s', (_what, gameName, rules, expected) => {
  const [shown] = AdBannersWidgetUtils.getBannersData(
    AdBannersWidgetUtils.getBannersToShow([{ gameName, rules }]),
    draws,
  );
  expect(shown ? (shown.jackpot ?? 'plain') : 'dropped').toEqual(expected);
});
