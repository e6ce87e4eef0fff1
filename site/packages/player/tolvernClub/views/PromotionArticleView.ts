/*
 * Makes an article page from one field of a promotion's content; the route says which promotion
 * and which of its two articles.
 */
import { texts } from 'site/nls/i18n';
import { articleMarkup } from 'site/packages/player/utils/articleMarkup';
import { ArticleView } from 'site/packages/player/views/ArticleView';
import { promotionCalled } from '../config';
import { readContent } from '../utils/content';
import { generalFailure } from '../utils/generalFailure';
import { CLUB_HOME } from '../utils/routes';

/** The winners of a promotion, or what it says of its drawings. */
export class PromotionArticleView extends ArticleView {
  declare private home: string;

  override get failureUrl() {
    return this.home;
  }

  override async handlePageChange(kind: 'results' | 'drawing', contextName?: string, promoID?: string) {
    const promotion = promotionCalled(contextName, promoID);
    const article = promotion?.[kind];
    // Set before anything can fail, because failureUrl returns it; an unknown promotion leads to
    // the club's home.
    this.home = promotion?.home ?? CLUB_HOME;
    if (!article) return generalFailure();
    // An article may name a document of its own; otherwise its field is looked up in the
    // promotion's.
    const { record } = await readContent(article.document ?? promotion.document).catch(generalFailure);
    const markup = articleMarkup(record[article.field]);
    // Until its first drawing a promotion has no winners.
    if (!markup && kind === 'drawing') generalFailure();
    // Empty results are a normal state and get a message in place of the article.
    const message = markup ? undefined : texts.noResultsFound;
    this.page = { ...article, title: promotion.title, blocks: [markup], message, backUrl: this.home };
    await this.changePage();
  }
}
