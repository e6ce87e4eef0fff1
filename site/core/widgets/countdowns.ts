import { SECOND } from 'site/config/durations';
import type { Elements } from 'site/core/framework';
import { getTimerFormat } from 'site/core/utils/common/dates';
import { formatCountdown } from 'site/core/utils/common/timeLeft';

/**
 * Lets the elements marked "data-countdown" count down to the time in that mark, until they have left the page. Each keeps
 * the pattern that it began with.
 */
export function startCountdowns(place: Elements) {
  const countdowns = place
    .find('[data-countdown]')
    .get()
    .map((element) => {
      const time = Number(element.dataset.countdown);
      return { element, time, pattern: getTimerFormat(time) };
    });
  const tick = () => {
    for (const { element, time, pattern } of countdowns) {
      const text = formatCountdown(time - Date.now(), pattern);
      if (text !== element.textContent) element.textContent = text;
    }
  };
  tick();
  const timer = setInterval(() => (countdowns[0]?.element.isConnected ? tick() : clearInterval(timer)), SECOND);
  return () => clearInterval(timer);
}
