import type { EventCallback } from 'site/core/framework';
import ArticleTmpl from '../templates/ArticleTmpl.html';
import { InformationView } from './InformationView';
import './article.css';

export interface ArticlePage {
  title: string;
  heading?: string;
  subtitle?: string;
  /** Clean markup, a card each. */
  blocks: string[];
  /** Stands where there is nothing to read. */
  message?: string;
  backUrl: string;
}

/** A page that was written for the web site. Its links open outside, as any would take the web view out of the app. */
export class ArticleView extends InformationView {
  declare protected page: ArticlePage;

  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      'click a[href]:not([target=_blank], [href^="#"], [href^="mailto:"], [href^="tel:"])': this.openLink,
    };
  }

  override render() {
    return this.renderPanels({ backUrl: this.page.backUrl }).renderTemplate(ArticleTmpl, this.page);
  }
}
