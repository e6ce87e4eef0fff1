/*
 * Loads a document from the content manager and shows its first record as a page. Subclasses name
 * the title and the document, and may replace the step that turns the record into markup. The
 * record is stored before the page changes, because render reads it from the field.
 */
import type { ContentDocument } from 'site/config/documents';
import type { Fields } from 'site/core/framework';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { SecondChanceView } from './SecondChanceView';

const HUB = '#secondChance/howItWorks';

/** A page below "How it works", made of a document's first record. */
export abstract class InformationView extends SecondChanceView {
  declare private record: Fields;

  abstract get title(): string;
  abstract get document(): ContentDocument;

  override async handlePageChange() {
    // A document without records gives an empty object, so markupOf can still destructure it and
    // the page has its panels but no text.
    this.record = (await ExternalContentManagerFactory.getContent(this.document)).first()?.attributes ?? {};
    await this.changePage();
  }

  override showFailure(error: unknown) {
    super.showFailure(error, HUB);
  }

  override render() {
    this.renderPanels({ title: this.title, backUrl: HUB }).$el.html(this.markupOf(this.record));
    return this;
  }

  protected markupOf({ content }: Fields) {
    return content ? `<div class="card card__body prose">${this.clean(content)}</div>` : '';
  }

  /** Documents write their tags with entities. */
  protected clean(text = '') {
    // Entities become tags first, so that cleanHtml sees real markup and not tags still written as
    // text.
    return cleanHtml(HTMLContentUtils.toMarkup(text));
  }
}
