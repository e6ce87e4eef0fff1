/*
 * Gives InformationView the title and the document for the page on how to play; loading and markup
 * are inherited.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { texts } from 'site/nls/i18n';
import { InformationView } from './InformationView';

export class SecondChanceHowToPlayView extends InformationView {
  override get title() {
    return texts.howToPlayTitle;
  }

  override get document() {
    return MobileConfig.cms.endPoints.secondChanceHowToPlayContent;
  }
}
