import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MyClaimsRouter extends BaseRouter {
  override routes() {
    return { 'myClaims(/:claimId)': 'showMyClaimsView', 'webClaimForm(/:claimId)': 'showWebClaimForm' };
  }

  override permissions() {
    return { 'myClaims(/:claimId)': 'Edit', 'webClaimForm(/:claimId)': 'Logged' };
  }

  showMyClaimsView() {
    return this.show(() => import('./views/MyClaimsView'));
  }

  showWebClaimForm() {
    return this.show(() => import('./views/WebClaimFormQRCodeView'));
  }
}
