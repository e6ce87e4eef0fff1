import type { Fields } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { BaseView } from 'site/core/views/BaseView';
import type { Template } from 'site/core/views/CommonBaseView';
import { texts } from 'site/nls/i18n';
import type { HeaderConfig } from 'site/packages/layout/header/HeaderConfig';
import '../debug.css';
import CancelTmpl from '../templates/CancelTmpl.html';
import DebugPageTmpl from '../templates/DebugPageTmpl.html';
import SwitchTmpl from '../templates/SwitchTmpl.html';

/** Under every page of the testers' tools: the header, the title, and the ways to leave. */
export class DebugPageView extends BaseView {
  override get viewName() {
    return 'static';
  }

  get header(): HeaderConfig {
    return { showNav: true, hideShoppingCartButton: true };
  }

  /**
   * Draws the page under its title, which is markup. The template also finds `cancelLink`, which leads to the index,
   * and `yesNoSwitch(id, label, isOn)`.
   */
  renderPage(title: string, template: Template, data?: Fields): this {
    const body = this.compileTemplate(template, {
      cancelLink: this.compileTemplate(CancelTmpl),
      yesNoSwitch: (id: string, label: string, isOn: boolean) => this.compileTemplate(SwitchTmpl, { id, label, isOn }),
      ...data,
    });
    return this.renderPanels(this.header).renderTemplate(DebugPageTmpl, { title, body });
  }

  isChecked(id: string) {
    return this.$(`#${id}`).is(':checked');
  }

  /** Tells that something went well, in markup. */
  showDone(body: string, title?: string, closed?: () => unknown) {
    this.showInfo(body, title, undefined, closed, undefined, texts.closeButton);
  }

  /** One step back, or home where the app was opened on this page. */
  back() {
    // The length of the history also counts the pages of other sites.
    const { navigation } = window as { navigation?: { canGoBack: boolean } };
    if (navigation?.canGoBack ?? window.history.length > 1) window.history.back();
    else NavigationUtils.redirect('#');
  }
}
