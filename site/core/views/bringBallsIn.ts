import type { Elements } from 'site/core/framework';
import { numberReel } from 'site/core/plugins/number-reel';
import './bringBallsIn.css';

interface HighestNumbers {
  primarySelectionsHighNumber?: number | null;
  secondarySelectionsHighNumber?: number | null;
}

/** The balls of a long board would keep the player waiting: those beyond this turn come together. */
const LAST_TURN = 5;

/** The balls of a new board roll in from the side, drop from above, or run past other numbers. Others are just there. */
export function bringBallsIn(board: Elements, type: string | undefined, game: HighestNumbers = {}) {
  const balls = board.find('.ball');
  if (type === 'ROLL') takeTurns(balls.get().reverse(), 'ball--rolling');
  if (type === 'BOUNCE') takeTurns(balls.get(), 'ball--dropping');
  if (type === 'SPINNER') {
    const primary = game.primarySelectionsHighNumber ?? 8;
    const secondary = game.secondarySelectionsHighNumber ?? primary;
    numberReel(balls.not('.ball--extra').children('i'), { reelFace: primary + 1 });
    numberReel(balls.filter('.ball--extra').children('i'), { reelFace: secondary + 1 });
  }
}

function takeTurns(balls: HTMLElement[], look: string) {
  for (const [turn, ball] of balls.entries()) {
    ball.classList.add(look);
    ball.style.animationDelay = `${Math.min(turn, LAST_TURN) * 60}ms`;
  }
}
