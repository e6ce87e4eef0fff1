/*
 * Maps the two claim routes, each with an optional claim id, to lazily imported views and the
 * permission each needs.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MyClaimsRouter extends BaseRouter {
  override pages() {
    return {
      'myClaims(/:claimId)': () => import('./views/MyClaimsView'),
      'webClaimForm(/:claimId)': () => import('./views/WebClaimFormQRCodeView'),
    };
  }

  override permissions() {
    return { 'myClaims(/:claimId)': 'Edit', 'webClaimForm(/:claimId)': 'Logged' };
  }
}
