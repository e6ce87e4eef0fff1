import AccordionBaseTmpl from 'site/core/templates/AccordionBaseTmpl.html';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { texts } from 'site/nls/i18n';
import { BaseView } from './BaseView';
import { guardChosenNumbers } from './guardChosenNumbers';

/** A part of the page that opens and closes; both texts come from outside, their tags perhaps written with entities. */
export interface Section {
  title: string;
  body: string;
}

/** A page of sections, the first one open. */
export class AccordionBaseView extends BaseView {
  declare sections: Section[];

  override get viewName() {
    return 'static';
  }

  get title(): string {
    return texts.defaultTitle;
  }

  /** Reads the page's content; nothing to read unless a page says so. */
  async loadSections(): Promise<Section[]> {
    return [];
  }

  override async handlePageChange() {
    let hasFailed = false;
    this.sections = await whileWaiting(this.loadSections()).catch((error) => {
      console.error(error);
      hasFailed = true;
      return this.sections ?? [];
    });
    await this.changePage();
    if (hasFailed) this.showAlert(texts.generalError, texts.failureCallbackGenericTitle);
  }

  override render() {
    guardChosenNumbers();
    const clean = (text: string) => HTMLContentUtils.decodeHTMLasHTML(HTMLContentUtils.decodeHTMLEntities(text));
    const items = this.sections.map(({ title, body }) => ({ title: clean(title), body: clean(body) }));
    return this.renderPanels({ showNav: true }).renderTemplate(AccordionBaseTmpl, { title: this.title, items });
  }
}
