import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** What a screen reader says when a countdown begins. */
export const openingWords = (drawNumber: number, seconds: number) =>
  formatPlain(texts.keno.spoken.drawNumberIn, drawNumber, timeInWords(seconds));

/** What it says on the way, more often as the draw comes near; nothing at most seconds. */
export function wordsAt(seconds: number): string | undefined {
  const { drawIn } = texts.keno.spoken;
  if (seconds >= 60) return seconds % 30 ? undefined : formatPlain(drawIn, timeInWords(seconds));
  if (seconds > 10) return seconds % 15 ? undefined : formatPlain(drawIn, count(seconds, 'second'));
  if (seconds === 10) return count(seconds, 'second');
  return seconds ? String(seconds) : undefined;
}

function timeInWords(time: number) {
  const [hours, minutes, seconds] = [Math.floor(time / 3600), Math.floor(time / 60) % 60, time % 60];
  return [hours && count(hours, 'hour'), count(minutes, 'minute'), seconds && count(seconds, 'second')]
    .filter(Boolean)
    .join(' ');
}

const count = (amount: number, unit: 'hour' | 'minute' | 'second') =>
  `${amount} ${texts.keno.spoken[amount === 1 ? unit : (`${unit}s` as const)]}`;
