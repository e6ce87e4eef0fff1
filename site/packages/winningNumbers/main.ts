import { mobileapp } from 'site/core/mobileapp';
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DrawGameWinNumViewRouter extends BaseRouter {
  override routes() {
    return {
      winningnumbers: 'showWinningNumbers',
      'game/:gameName/winNumView': 'winView',
      'game/:gameName/winNumView/Details': 'winDetailView',
    };
  }

  showWinningNumbers() {
    mobileapp.winningNumbersBackUrl = '#winningnumbers';
    return this.show(() => import('./views/WinningNumbersView'));
  }

  winView() {
    return this.show(() => import('./views/DrawGameWinNumView'));
  }

  winDetailView() {
    return this.show(() => import('./views/DrawGameWinNumDetailView'));
  }
}
