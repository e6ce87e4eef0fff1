/*
 * Shows the document on claiming prizes, and fills in the address for which its text holds a
 * placeholder.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { texts } from 'site/nls/i18n';
import { InformationView } from './InformationView';

export class SecondChanceHowToClaimView extends InformationView {
  override get title() {
    return texts.howToClaim;
  }

  override get document() {
    return MobileConfig.cms.endPoints.secondChanceHowToClaimContent;
  }

  protected override clean(text = '') {
    // Filled in before the cleaning, so the address is cleaned with the rest. A function as
    // replacement keeps a $ in the address literal.
    return super.clean(text.replaceAll('{{portalPATH}}', () => MobileConfig.secondChanceHowItWorkURL));
  }
}
