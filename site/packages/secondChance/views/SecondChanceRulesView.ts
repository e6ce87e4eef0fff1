/*
 * Gives InformationView the title and the document for the page of rules; loading and markup are
 * inherited.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { texts } from 'site/nls/i18n';
import { InformationView } from './InformationView';

export class SecondChanceRulesView extends InformationView {
  override get title() {
    return texts.rules;
  }

  override get document() {
    return MobileConfig.cms.endPoints.secondChanceRulesContent;
  }
}
