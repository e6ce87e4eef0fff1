import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MobileClaimsRouter extends BaseRouter {
  override routes() {
    return {
      'mobileClaims/stepOne(/:action)': 'showStepOne',
      'mobileClaims/stepTwo(/:action)': 'showStepTwo',
      'mobileClaims/stepThree(/:action)': 'showStepThree',
      'mobileClaims/stepFour(/:action)': 'showStepFour',
      'mobileClaims/stepFive(/:action)': 'showStepFive',
      'mobileClaims/stepSix(/:id)': 'showStepSix',
      'mobileClaims/edit/:page(/:action)': 'showEditPage',
      'mobileClaims/upgrade': 'showUpgrade',
    };
  }

  /** Every page here is a player's own. */
  override get permission() {
    return 'Edit';
  }

  showStepOne() {
    return this.show(() => import('./views/MobileClaimsSubmissionStepOneView'));
  }

  showStepTwo() {
    return this.show(() => import('./views/MobileClaimsSubmissionStepTwoView'));
  }

  showStepThree() {
    return this.show(() => import('./views/MobileClaimsSubmissionStepThreeView'));
  }

  showStepFour() {
    return this.show(() => import('./views/MobileClaimsSubmissionStepFourView'));
  }

  showStepFive() {
    return this.show(() => import('./views/MobileClaimsSubmissionStepFiveView'));
  }

  showStepSix() {
    return this.show(() => import('./views/MobileClaimsSubmissionStepSixView'));
  }

  showEditPage() {
    return this.show(() => import('./views/MobileClaimsEditView'));
  }

  showUpgrade() {
    return this.show(() => import('./views/MobileClaimsAccountUpgradeView'));
  }
}
