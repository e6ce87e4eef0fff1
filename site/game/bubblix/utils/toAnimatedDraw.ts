import { MINUTE } from 'site/config/durations';
import { formatDate } from 'site/core/utils/common/dates';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { AnimatedDraw } from '../animation/choreography';
import { bubblix } from '../config';

const BETWEEN_DRAWS = 4 * MINUTE;
/** From this time of the lottery's day on, no next draw is promised. */
const LATE = '23:45';
const TIME = 'hh:mm a';

/** With the times that its results card tells; nothing for a draw without its winning number. */
export function toAnimatedDraw(draw: Draw): AnimatedDraw | undefined {
  const winner = Number(draw.results[0]?.primary[0]);
  if (!Number.isInteger(winner) || winner < 1 || winner > (bubblix.primarySelectionsHighNumber ?? 0)) return undefined;
  const time = draw.drawTime ?? draw.closeTime;
  return {
    ...draw,
    drawTimeString: time ? formatDate(time, TIME) : '',
    nextDrawTimeString: time ? formatDate(time + BETWEEN_DRAWS, TIME) : '',
    lastdrawflag: !time || formatDate(time, 'HH:mm') >= LATE,
  };
}
