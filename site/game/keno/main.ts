import { GameRouter } from 'site/game/common/GameRouter';
import { followKenoDraws } from './kenoNotifier/followKenoDraws';

followKenoDraws();

export class KenoAppRouter extends GameRouter {
  override get classname() {
    return 'keno';
  }

  override routes() {
    return {
      'game/keno/home': 'showHome',
      'game/keno/howToClaim': 'showHowToClaim',
      'game/keno/watchdrawings(/:drawid)(/:consecutive_draws)': 'showWatchDrawing',
      'game/keno/leaderboard': 'showLeaderBoardView',
    };
  }

  showHome() {
    return this.show(() => import('./views/KenoHomeView'));
  }

  showHowToClaim() {
    return this.show(() => import('./views/KenoHowToClaim'));
  }

  showWatchDrawing() {
    return this.show(() => import('./views/KenoWatchDrawingView'));
  }

  showLeaderBoardView() {
    return this.show(() => import('./views/KenoLeaderBoardView'));
  }
}
