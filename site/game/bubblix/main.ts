import { GameRouter } from 'site/game/common/GameRouter';

export class BubblixAppRouter extends GameRouter {
  override get classname() {
    return 'bubblix';
  }

  override pages() {
    return {
      'game/bubblix/watchdrawings(/:drawid)(/:consecutive_draws)': 'showComesLater',
      'game/bubblix/leaderboard': 'showBubblixLeaderBoardView',
    };
  }

  showBubblixLeaderBoardView() {
    return this.show(() => import('./views/BubblixLeaderBoardView'));
  }

  showComesLater() {
    return this.show(() => import('site/packages/comesLater/views/ComesLaterView'));
  }
}
