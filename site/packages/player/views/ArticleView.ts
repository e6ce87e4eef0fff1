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

/** A page that was written for the web site. */
export class ArticleView extends InformationView {
  declare protected page: ArticlePage;

  override render() {
    return this.renderPanels({ backUrl: this.page.backUrl }).renderTemplate(ArticleTmpl, this.page);
  }
}
