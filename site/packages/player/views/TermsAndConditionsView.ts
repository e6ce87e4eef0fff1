/*
 * Shows two legal texts, for the website and for text messages, as tabs in the inherited text
 * area. One document brings both, and whileShown ties the wait for it to this view. Each tab fills
 * its content when the widget calls it back.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import { texts } from 'site/nls/i18n';
import { readDocument } from '../utils/readDocument';
import { article, LegalTextView } from './LegalTextView';

export class TermsAndConditionsView extends LegalTextView {
  get title() {
    return texts.menuNavTermsAndConditions;
  }

  async showText() {
    const { webHtml, smsHtml } = await this.whileShown(readTerms());
    const tabs = [tab(texts.termsTabs.website, webHtml), tab(texts.termsTabs.sms, smsHtml)];
    this.addPart(new TabWidget({ el: this.textArea[0], tabs })).render();
  }
}

const readTerms = () =>
  readDocument<{ webHtml: string; smsHtml: string }>(MobileConfig.cms.endPoints.termsAndConditions).catch((cause) => {
    // The player reads the general text, while the original failure stays attached as the cause.
    throw new ErrorForPlayer(texts.generalError, { cause });
  });

const tab = (name: string, terms?: string): Tab => ({
  name,
  // The text becomes markup first and goes through cleanHtml after that, so whatever toMarkup
  // produces is filtered too.
  callback: (content) => content.html(article(cleanHtml(HTMLContentUtils.toMarkup(terms ?? '')))),
});
