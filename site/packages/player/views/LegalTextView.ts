import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import LegalTextTmpl from '../templates/LegalTextTmpl.html';
import { InformationView } from './InformationView';
import './pages.css';

/** A long text of the content site. The page comes first, its text when it is there. */
export abstract class LegalTextView extends InformationView {
  /** As markup. */
  abstract get title(): string;

  /** Loads the text and draws it into `textArea`. */
  abstract showText(): Promise<void>;

  override async handlePageChange() {
    await this.changePage();
    try {
      await this.showText();
    } catch (error) {
      this.textArea.empty();
      throw error;
    }
  }

  /** Whoever reads it in the middle of a form finds the way back there. */
  override render() {
    const backUrl = NavigationManager.backButtonUrl;
    return this.renderPanels({ showNav: !backUrl, backUrl }).renderTemplate(LegalTextTmpl, { title: this.title });
  }

  protected get textArea() {
    return this.$('[data-qz-selector=legalText]');
  }
}

/** `markup` must be clean. */
export const article = (markup: string) =>
  markup && `<article class="card legal-text"><div class="card__body prose">${markup}</div></article>`;
