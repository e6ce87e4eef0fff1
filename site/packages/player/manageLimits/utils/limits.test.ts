/*
 * Checks the pure rules behind the limits screens, without drawing a view. The money tests run
 * made-up limits through periodLimits, findDisorder and limitsToSend, with amounts in cents. The
 * session tests change one or two durations in a valid set and expect the first message that
 * applies, then check how time left is written.
 */
import { DAY, HOUR, MINUTE } from 'site/config/durations';
import { WagerLimitsCollection } from 'site/externalServices/qz/models/WagerLimitsCollection';
import { changeLimit, createSessionLimits, createSpendingLimits, type SpendingLimit } from 'standin/data/limits';
import { describe, expect, test } from 'vitest';
import { findDisorder, limitsToSend, periodLimits } from './moneyLimits';
import { asClock, getErrorMessage } from './sessionLimits';

describe('money limits', () => {
  // Copies the first record under another type and value, so only those two fields matter to a
  // case.
  const raise = (limits: SpendingLimit[], type: string, value: number) =>
    changeLimit(limits, { ...limits[0]!, type, value }, 0);
  // Builds a new collection at each call, which lets the last assertion compare against an
  // untouched one.
  const withRaises = () =>
    new WagerLimitsCollection(
      raise(raise(createSpendingLimits(), 'Weekly Deposit', 90_000), 'Reserve Daily Game', 15_000),
    );

  // The columns are the weekly and monthly amounts typed, the weekly amount sent as active, and
  // whether the waiting 90,000 is sent along. With 60,000 a month the raise is above the ceiling,
  // so the 50,000 in force is sent and the raise dropped; at exactly 90,000 it still fits.
  test.each([
    ['a period that was left alone repeats its raise', undefined, 150_000, 90_000, true],
    ['the amount in force, typed again, ends the raise that waits', 50_000, 150_000, 50_000, false],
    ['a lower amount ends the raise that waits', 30_000, 150_000, 30_000, false],
    ['so does another raise', 70_000, 150_000, 70_000, false],
    ['so does a longer period that is lowered below it', undefined, 60_000, 50_000, false],
    ['but not one that is lowered just to it', undefined, 90_000, 90_000, true],
  ])('%s', (_name, weekly, monthly, expected, stillWaits) => {
    const limits = withRaises();
    const sent = limitsToSend(limits, 'deposit', { daily: 10_000, weekly, monthly });
    const inStatus = (wanted: string) =>
      Object.fromEntries(sent.filter(({ status }) => status === wanted).map(({ type, value }) => [type, value]));
    // The active purchase limits are left out, while the deposit maxima go along unchanged.
    expect(inStatus('ACTIVE')).toEqual({
      'Daily Deposit': 10_000,
      'Weekly Deposit': expected,
      'Monthly Deposit': monthly,
      'Max Daily Deposit': 50_000,
      'Max Weekly Deposit': 200_000,
      'Max Monthly Deposit': 600_000,
    });
    // The waiting purchase raise stays in every case, because no amount typed for deposits can
    // overrule it.
    expect(inStatus('INACTIVE')).toEqual({
      ...(stillWaits && { 'Weekly Deposit': 90_000 }),
      'Reserve Daily Game': 15_000,
    });
    // The collection on screen must not change, as limitsToSend works on copies.
    expect(limits.toJSON()).toEqual(withRaises().toJSON());
  });

  test('a player without a limit has the maximum', () => {
    const limits = new WagerLimitsCollection(createSpendingLimits());
    // Zero stands for no limit, so the daily maximum of 50,000 is in force instead.
    limits.getModel('Daily Deposit')?.set('value', 0);
    expect(periodLimits(limits, 'deposit').map(({ inForce }) => inForce)).toEqual([50_000, 50_000, 150_000]);
  });

  // In the first row both orders are broken, but daily against weekly is tested first. Equal
  // amounts pass.
  test.each([
    [3, 2, 1, 'Weekly'],
    [1, 3, 2, 'Monthly'],
    [2, 2, 2, undefined],
  ])('daily %i, weekly %i, monthly %i: too low is %s', (daily, weekly, monthly, period) => {
    expect(findDisorder({ daily, weekly, monthly })?.split(' ')[0]).toBe(period);
  });
});

describe('session limits', () => {
  // The order of the checks counts: 13 hours is above the daily limit as well, yet the maximum is
  // what gets reported.
  test.each([
    [{}, 'Please modify your values before save'],
    [{ singleSessionLimit: 13 * HOUR }, 'Single session limit is greater than maximal allowed limit.'],
    [{ singleSessionLimit: 0 }, 'Single session limit cannot be lower than 1 minute'],
    [{ dailyLimit: 25 * HOUR }, 'Daily session limit is greater than maximal allowed limit.'],
    [{ weeklyLimit: 8 * DAY }, 'Weekly session limit is greater than maximal allowed limit.'],
    [{ monthlyLimit: 32 * DAY }, 'Monthly limit is greater than maximal allowed limit.'],
    [{ singleSessionLimit: 5 * HOUR }, 'Single session limit cannot be greater than daily limit.'],
    [{ weeklyLimit: 3 * HOUR }, 'Daily limit cannot be greater than weekly limit.'],
    [{ monthlyLimit: 19 * HOUR }, 'Weekly limit cannot be greater than monthly limit.'],
    [{ singleSessionLimit: 4 * HOUR, monthlyLimit: 31 * DAY }, undefined],
  ])('%o: %s', (changes, text) => {
    expect(getErrorMessage({ ...createSessionLimits(), ...changes }, createSessionLimits())).toBe(text);
  });

  // Exactly one hour still gets the hours pattern; only less than that is shortened to minutes and
  // seconds.
  test.each([
    [2 * DAY + HOUR, '2 days 01:00:00'],
    [DAY + 3 * HOUR, '1 day 03:00:00'],
    [HOUR, '01:00:00'],
    [45 * MINUTE, '45:00'],
    [0, '00:00'],
  ])('%i ms left read %s', (left, text) => {
    expect(asClock(left)).toBe(text);
  });
});
