/*
 * Supplies the accordion with its title and sections. A document without `content` gives an empty
 * list, while a failed read is left to the caller.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { AccordionBaseView, type Section } from 'site/core/views/AccordionBaseView';
import { texts } from 'site/nls/i18n';
import { readDocument } from '../utils/readDocument';

export class FaqView extends AccordionBaseView {
  override get title() {
    return texts.faq;
  }

  override async loadSections() {
    const { content = [] } = await readDocument<{ content: Section[] }>(MobileConfig.cms.endPoints.faqContent);
    return content;
  }
}
