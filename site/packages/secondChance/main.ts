import { BaseRouter } from 'site/core/routers/BaseRouter';

export class SecondChanceLandingRouter extends BaseRouter {
  override routes() {
    return {
      secondChance: 'showSecondChanceLanding',
      'secondChance/drawsAndPrizes': 'showSecondChanceDrawsAndPrizes',
      'secondChance/resultsAndWinners': 'showSecondChanceResultsAndWinners',
      'secondChance/myEntries': 'showSecondChanceMyEntries',
      'secondChance/manualEntry': 'showSecondChanceManualEntry',
      'secondChance/autoEntry': 'showSecondChanceAutoEntry',
      'secondChance/howItWorks': 'showSecondChanceHowItWorks',
      'secondChance/howToPlay': 'showSecondChanceHowToPlay',
      'secondChance/howToClaim': 'showSecondChanceHowToClaim',
      'secondChance/faq': 'showSecondChanceFaq',
      'secondChance/rules': 'showSecondChanceRules',
      'secondChance/menu': 'showSecondChanceMenu',
    };
  }

  override permissions() {
    return {
      'secondChance/drawsAndPrizes': 'Edit',
      'secondChance/resultsAndWinners': 'Edit',
      'secondChance/myEntries': 'Edit',
      'secondChance/manualEntry': 'Edit',
      'secondChance/autoEntry': 'Edit',
    };
  }

  showSecondChanceLanding() {
    return this.show(() => import('./views/SecondChanceLandingView'));
  }

  showSecondChanceDrawsAndPrizes() {
    return this.show(() => import('./views/SecondChanceDrawsAndPrizesView'));
  }

  showSecondChanceResultsAndWinners() {
    return this.show(() => import('./views/SecondChanceResultsAndWinners'));
  }

  showSecondChanceMyEntries() {
    return this.show(() => import('./views/SecondChanceMyEntriesView'));
  }

  showSecondChanceManualEntry() {
    return this.show(() => import('./views/SecondChanceManualEntryView'));
  }

  showSecondChanceAutoEntry() {
    return this.show(() => import('./views/SecondChanceAutoEntryView'));
  }

  showSecondChanceHowItWorks() {
    return this.show(() => import('./views/SecondChanceHowItWorksView'));
  }

  showSecondChanceHowToPlay() {
    return this.show(() => import('./views/SecondChanceHowToPlayView'));
  }

  showSecondChanceHowToClaim() {
    return this.show(() => import('./views/SecondChanceHowToClaimView'));
  }

  showSecondChanceFaq() {
    return this.show(() => import('./views/SecondChanceFaqView'));
  }

  showSecondChanceRules() {
    return this.show(() => import('./views/SecondChanceRulesView'));
  }

  showSecondChanceMenu() {
    return this.show(() => import('./views/SecondChanceMenuView'));
  }
}
