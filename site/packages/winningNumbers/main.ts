/*
 * Routes to three pages of winning numbers, two for a single game and one general. The general one
 * has its own method, which records the way back before showing the view.
 */
import { mobileapp } from 'site/core/mobileapp';
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DrawGameWinNumViewRouter extends BaseRouter {
  override routes() {
    return { winningnumbers: 'showWinningNumbers' };
  }

  override pages() {
    return {
      'game/:gameName/winNumView': () => import('./views/DrawGameWinNumView'),
      'game/:gameName/winNumView/Details': () => import('./views/DrawGameWinNumDetailView'),
    };
  }

  showWinningNumbers() {
    mobileapp.winningNumbersBackUrl = '#winningnumbers';
    return this.show(() => import('./views/WinningNumbersView'));
  }
}
