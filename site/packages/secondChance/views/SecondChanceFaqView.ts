/*
 * Shows the FAQ document as a list of questions in place of a single text, with each answer passed
 * through the inherited clean.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Section } from 'site/core/views/AccordionBaseView';
import { texts } from 'site/nls/i18n';
import SecondChanceFaqTmpl from '../templates/SecondChanceFaqTmpl.html';
import { InformationView } from './InformationView';

export class SecondChanceFaqView extends InformationView {
  override get title() {
    return texts.faq;
  }

  override get document() {
    return MobileConfig.cms.endPoints.secondChanceFaqContent;
  }

  /**
   * A record without items gives an empty list of questions; without the default, map would throw.
   */
  protected override markupOf({ items = [] }: { items?: Section[] }) {
    const questions = items.map(({ title, body }) => ({ title, body: this.clean(body) }));
    return SecondChanceFaqTmpl({ questions });
  }
}
