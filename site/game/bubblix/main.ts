import { GameRouter } from 'site/game/common/GameRouter';

export class BubblixAppRouter extends GameRouter {
  override get classname() {
    return 'bubblix';
  }

  override routes() {
    return {
      'game/bubblix/watchdrawings(/:drawid)(/:consecutive_draws)': 'showBlinkwinWatchDrawing',
      'game/bubblix/leaderboard': 'showBubblixLeaderBoardView',
    };
  }

  showBubblixLeaderBoardView() {
    return this.show(() => import('./views/BubblixLeaderBoardView'));
  }

  showBlinkwinWatchDrawing() {
    return this.show(() => import('./views/BubblixWatchDrawingView'));
  }
}
