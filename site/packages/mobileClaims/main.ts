/*
 * Ties the claim's addresses to their views. Each view is imported only when its route's function
 * is called, so the steps load one at a time.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MobileClaimsRouter extends BaseRouter {
  /**
   * Parentheses mark an optional part: stepOne matches with or without an action. Step six takes
   * an id there, and edit can't do without its page.
   */
  override pages() {
    return {
      'mobileClaims/stepOne(/:action)': () => import('./views/MobileClaimsSubmissionStepOneView'),
      'mobileClaims/stepTwo(/:action)': () => import('./views/MobileClaimsSubmissionStepTwoView'),
      'mobileClaims/stepThree(/:action)': () => import('./views/MobileClaimsSubmissionStepThreeView'),
      'mobileClaims/stepFour(/:action)': () => import('./views/MobileClaimsSubmissionStepFourView'),
      'mobileClaims/stepFive(/:action)': () => import('./views/MobileClaimsSubmissionStepFiveView'),
      'mobileClaims/stepSix(/:id)': () => import('./views/MobileClaimsSubmissionStepSixView'),
      'mobileClaims/edit/:page(/:action)': () => import('./views/MobileClaimsEditView'),
      'mobileClaims/upgrade': () => import('./views/MobileClaimsAccountUpgradeView'),
    };
  }

  /** Every page here is a player's own. */
  override get permission() {
    return 'Edit';
  }
}
