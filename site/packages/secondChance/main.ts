/*
 * Maps the addresses of the second chance to their views and names the permission that some of
 * them need. The two tables are tied together only by their keys, so a route that is renamed in
 * one has to be renamed in the other.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class SecondChanceLandingRouter extends BaseRouter {
  /**
   * Each entry is a function, so a view's module is imported when its function is called and not
   * with the router.
   */
  override pages() {
    return {
      secondChance: () => import('./views/SecondChanceLandingView'),
      'secondChance/drawsAndPrizes': () => import('./views/SecondChanceDrawsAndPrizesView'),
      'secondChance/resultsAndWinners': () => import('./views/SecondChanceResultsAndWinners'),
      'secondChance/myEntries': () => import('./views/SecondChanceMyEntriesView'),
      'secondChance/manualEntry': () => import('./views/SecondChanceManualEntryView'),
      'secondChance/autoEntry': () => import('./views/SecondChanceAutoEntryView'),
      'secondChance/howItWorks': () => import('./views/SecondChanceHowItWorksView'),
      'secondChance/howToPlay': () => import('./views/SecondChanceHowToPlayView'),
      'secondChance/howToClaim': () => import('./views/SecondChanceHowToClaimView'),
      'secondChance/faq': () => import('./views/SecondChanceFaqView'),
      'secondChance/rules': () => import('./views/SecondChanceRulesView'),
      'secondChance/menu': () => import('./views/SecondChanceMenuView'),
    };
  }

  /**
   * Routes that are absent here, such as the rules and the FAQ, have no permission entry.
   */
  override permissions() {
    return {
      'secondChance/drawsAndPrizes': 'Edit',
      'secondChance/resultsAndWinners': 'Edit',
      'secondChance/myEntries': 'Edit',
      'secondChance/manualEntry': 'Edit',
      'secondChance/autoEntry': 'Edit',
    };
  }
}
