import { MobileConfig } from 'site/config/MobileConfig';
import LinkRowsTmpl from '../../templates/LinkRowsTmpl.html';
import { DebugPageView } from '../../views/DebugPageView';
import MobileClaimsDebugTmpl from '../templates/MobileClaimsDebugTmpl.html';

const links = ['One', 'Two', 'Three', 'Four', 'Five', 'Six'].map((step, index) => [
  `STEP ${index + 1}`,
  `#mobileClaims/step${step}`,
]);

/** Leads straight into each step of a claim, and fills in a sample. */
export class MobileClaimsDebugView extends DebugPageView {
  override events() {
    return { 'click [data-qz-selector=mock_data]': this.useMockData };
  }

  override render() {
    return this.renderPage('Mobile Claims Debug', MobileClaimsDebugTmpl, { rows: LinkRowsTmpl({ links }) });
  }

  useMockData() {
    if (!MobileConfig.debugMode) return;
    void this.carryOut(async () => {
      const { MobileClaimsManager } = await import('site/packages/mobileClaims/utils/MobileClaimsManager');
      MobileClaimsManager.populateModelWithMockData();
    });
  }
}
