import { HOUR, SECOND } from 'site/config/durations';
import { twoDigits } from './words';

// Both go by the phone's clock, since timers stand still while it sleeps. Both give the function that cancels them.

/** Runs at that time, or when the player comes back to the app after it: nothing needs to happen that nobody sees. */
export function setAlarm(time: number, ring: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => {
    clearTimeout(timer);
    document.removeEventListener('visibilitychange', wind);
  };
  const wind = () => {
    clearTimeout(timer);
    if (document.hidden) return;
    timer = setTimeout(() => {
      cancel();
      ring();
    }, time - Date.now());
  };
  document.addEventListener('visibilitychange', wind);
  wind();
  return cancel;
}

interface Display {
  /** The text is "04:09", or "01:04:09" throughout where it began above an hour. */
  tick(text: string, seconds: number): void;
  end(): void;
}

/** Ticks at once and with every second, until the time has come. */
export function startCountdown(endTime: number, { tick, end }: Display): () => void {
  const hasHours = endTime - Date.now() > HOUR;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const count = () => {
    const left = endTime - Date.now();
    if (left <= 0) return end();
    const seconds = Math.round(left / SECOND);
    const minutes = Math.floor(seconds / 60);
    const parts = [...(hasHours ? [Math.floor(minutes / 60), minutes % 60] : [minutes]), seconds % 60];
    timer = setTimeout(count, left % SECOND || SECOND);
    tick(parts.map(twoDigits).join(':'), seconds);
  };
  count();
  return () => clearTimeout(timer);
}
