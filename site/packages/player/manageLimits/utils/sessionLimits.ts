import { DAY, HOUR, MINUTE } from 'site/config/durations';
import { formatCountdown } from 'site/core/utils/common/timeLeft';
import type { SessionLimits } from 'site/externalServices/qz/services/v2/LimitsServiceManager';
import { texts } from 'site/nls/i18n';

/** The four limits, with the names of their maximum and of what is left of them, and the days that a list offers. */
export const SESSION_LIMITS = [
  { prefix: 'singleSessionLimit', max: 'maxSingleSessionLimit', left: 'remainingSessionLimit', listedDays: 1 },
  { prefix: 'dailyLimit', max: 'maxDailyLimit', left: 'remainingDailyLimit', listedDays: 1 },
  { prefix: 'weeklyLimit', max: 'maxWeeklyLimit', left: 'remainingWeeklyLimit', listedDays: 7 },
  { prefix: 'monthlyLimit', max: 'maxMonthlyLimit', left: 'remainingMonthlyLimit', listedDays: 30 },
] as const;

export type SessionLimit = (typeof SESSION_LIMITS)[number];

export const getSessionTime = (duration = 0) => ({
  days: Math.floor(duration / DAY),
  hours: Math.floor((duration % DAY) / HOUR),
  minutes: Math.floor((duration % HOUR) / MINUTE),
});

/**
 * A copy with the limits that the inputs hold, in whole minutes; `read` gives the text of one, as of "dailyLimitHours".
 * "1.5" and "1,5" are one and a half, and what isn't a number makes none of its limit.
 */
export function joinLimits(stored: SessionLimits, read: (name: string) => unknown): SessionLimits {
  const count = (name: string) => Number(String(read(name) ?? '').replace(',', '.'));
  const duration = ({ prefix }: SessionLimit) =>
    count(`${prefix}Days`) * DAY + count(`${prefix}Hours`) * HOUR + count(`${prefix}Minutes`) * MINUTE;
  return withLimits(stored, (limit) => Math.round(duration(limit) / MINUTE) * MINUTE);
}

export const atMaxima = (stored: SessionLimits) => withLimits(stored, ({ max }) => stored[max]);

const withLimits = (stored: SessionLimits, durationOf: (limit: SessionLimit) => number): SessionLimits => ({
  ...stored,
  ...Object.fromEntries(SESSION_LIMITS.map((limit) => [limit.prefix, durationOf(limit)])),
});

/** The first reason for which the limits can't be sent. */
export function getErrorMessage(wanted: SessionLimits, stored: SessionLimits): string | undefined {
  const { singleSessionLimit: single, dailyLimit: daily, weeklyLimit: weekly, monthlyLimit: monthly } = wanted;
  const checks: [fails: boolean, text: string][] = [
    [SESSION_LIMITS.some(({ prefix }) => Number.isNaN(wanted[prefix])), texts.formValidateNumber],
    [SESSION_LIMITS.every(({ prefix }) => wanted[prefix] === stored[prefix]), texts.modifyTheValuesFirst],
    [single > wanted.maxSingleSessionLimit, texts.singleSessionLimitGreatedThanMax],
    [single < 1, texts.singleSessionLimitIsZero],
    [daily > wanted.maxDailyLimit, texts.dailySessionLimitGreatedThanMax],
    [weekly > wanted.maxWeeklyLimit, texts.weeklyLimitGreatedThanMax],
    [monthly > wanted.maxMonthlyLimit, texts.monthlyLimitGreatedThanMax],
    [single > daily, texts.singleSessionLimitGreatedThanDaily],
    [daily > weekly, texts.dailyLimitGreatedThanWeekly],
    [weekly > monthly, texts.weeklyLimitGreatedThanMonthly],
  ];
  return checks.find(([fails]) => fails)?.[1];
}

export const inDays = (days: number) =>
  `${days} ${days === 1 ? texts.sessionLimits.day : texts.sessionLimits.sessionLimitsDaysLabel}`;

/** The time left in a countdown's pattern, after the whole days if there are any or `alwaysDays` wants them. */
export function afterDays(left: number, pattern: string, alwaysDays = false) {
  const { days } = getSessionTime(left);
  const rest = formatCountdown(left, pattern);
  return days || alwaysDays ? `${inDays(days)} ${rest}` : rest;
}

/** "2 days 01:00:00", "03:00:00" or "45:00". */
export const asClock = (left: number) => afterDays(left, left < HOUR ? '%M:%S' : '%H:%M:%S');
