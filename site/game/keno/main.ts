/*
 * Maps keno's routes to views that are imported when they are asked for, and starts following the
 * draws.
 */
import { GameRouter } from 'site/game/common/GameRouter';
import { followKenoDraws } from './kenoNotifier/followKenoDraws';

// Runs as the module loads, so the reminder doesn't depend on a keno page being opened.
followKenoDraws();

export class KenoAppRouter extends GameRouter {
  override get classname() {
    return 'keno';
  }

  override pages() {
    return {
      'game/keno/home': () => import('./views/KenoHomeView'),
      'game/keno/howToClaim': () => import('./views/KenoHowToClaim'),
      'game/keno/watchdrawings(/:drawid)(/:consecutive_draws)': () => import('./views/KenoWatchDrawingView'),
      'game/keno/leaderboard': () => import('./views/KenoLeaderBoardView'),
    };
  }
}
