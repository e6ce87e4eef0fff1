import { GameRouter } from 'site/game/common/GameRouter';

export class KenoAppRouter extends GameRouter {
  override get classname() {
    return 'keno';
  }

  override pages() {
    return {
      'game/keno/home': 'showComesLater',
      'game/keno/howToClaim': 'showComesLater',
      'game/keno/watchdrawings(/:drawid)(/:consecutive_draws)': 'showWatchDrawing',
      'game/keno/leaderboard': 'showLeaderBoardView',
    };
  }

  showWatchDrawing() {
    return this.show(() => import('./views/KenoWatchDrawingView'));
  }

  showLeaderBoardView() {
    return this.show(() => import('./views/KenoLeaderBoardView'));
  }

  showComesLater() {
    return this.show(() => import('site/packages/comesLater/views/ComesLaterView'));
  }
}
