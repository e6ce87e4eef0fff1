/*
 * Fills the legal text page with the privacy policy, read as a document and turned into markup by
 * `privacyMarkup`.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { texts } from 'site/nls/i18n';
import { type PrivacyPolicy, privacyMarkup } from '../utils/privacyMarkup';
import { readDocument } from '../utils/readDocument';
import { article, LegalTextView } from './LegalTextView';

export class PrivacyView extends LegalTextView {
  get title() {
    return texts.privacyPolicy;
  }

  async showText() {
    const policy = await this.whileShown(readDocument<PrivacyPolicy>(MobileConfig.cms.endPoints.privacyContent));
    // An empty policy leaves the area empty, as `article` draws no card around an empty string.
    this.textArea.html(article(privacyMarkup(policy)));
  }
}
