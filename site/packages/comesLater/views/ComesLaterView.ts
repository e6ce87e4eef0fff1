/*
 * Draws the page for a route that opens later. The title is looked up by the current route at each
 * render, with a general one where `pageTitles` has no entry, so one view serves many routes.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import ComesLaterTmpl from '../templates/ComesLaterTmpl.html';

export class ComesLaterView extends BaseView {
  override get viewName() {
    return 'comesLater';
  }

  override render() {
    const titles: Record<string, string> = texts.pageTitles;
    const title = titles[NavigationUtils.getCurrentRoute()] ?? texts.comesLater.title;
    // The home page has the lottery's name there.
    this.renderPanels({ title: NavigationUtils.isHomePage() ? undefined : title, showNav: true });
    this.$el.html(ComesLaterTmpl({ texts }));
    return this;
  }
}
