/*
 * Adds the two Bubblix screens of its own to the router, which shows them while the game has a
 * configuration.
 */
import { GameRouter } from 'site/game/common/GameRouter';

export class BubblixAppRouter extends GameRouter {
  override get classname() {
    return 'bubblix';
  }

  override pages() {
    // The imports stand in functions, so registering the routes loads neither view.
    return {
      'game/bubblix/watchdrawings(/:drawid)(/:consecutive_draws)': () => import('./views/BubblixWatchDrawingView'),
      'game/bubblix/leaderboard': () => import('./views/BubblixLeaderBoardView'),
    };
  }
}
