import type { Elements, Fields } from 'site/core/framework';
import { $ } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { TransitionManager } from 'site/core/utils/managers/TransitionManager';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { ConfirmOptions } from 'site/core/utils/messages/MessageNotifier';
import { texts } from 'site/nls/i18n';
import { CommonBaseView } from './CommonBaseView';

/** The header, drawn by every screen with its own settings. */
export interface Panel {
  $el: Elements;
  render(settings: Fields): unknown;
  update(settings: Fields): unknown;
  close(): unknown;
}

let shown: BaseView | undefined;

/** Under every screen. */
export class BaseView extends CommonBaseView {
  declare panels: Panel[];

  override initialize(options?: Fields) {
    super.initialize(options);
    this.panels = this.options.panels ?? [];
  }

  /** Names the page in the body's class, "page-messages". */
  get viewName() {
    return 'default';
  }

  /** One more class for the body. */
  get bodyClass() {
    return '';
  }

  /** Puts the screen into the page, or draws it again in place. */
  async changePage(): Promise<void> {
    TransitionManager.startPageTransition();
    if (shown !== this) shown?.onViewRemove();
    shown = this;
    this.subscribeMessageBusEvents();
    delete mobileapp.backConfirmMessage;
    MessageBus.publish(MessageBus.EVENTS.ANALYTICS_TRACK_PAGE_VIEW);
    this.render();
    this.checkMarks();
    $('#pageContent').children().not(this.el).remove();
    $('#pageContent').append(this.el);
    this.delegateEvents();
    window.scrollTo(0, 0);
    TransitionManager.endPageTransition();
    this.updateTitle();
  }

  updateTitle() {
    const titles = texts.pageTitles as Record<string, string>;
    document.title = titles[NavigationUtils.getCurrentRoute().slice(1)] ?? texts.genericPageTitle;
  }

  /** The screen leaves the page; an override calls this one too. */
  onViewRemove() {
    this.unsubscribeMessageBusEvents();
    this.$clear();
  }

  renderPanels(settings: Fields): this {
    for (const panel of this.panels) {
      panel.render(settings);
      panel.update(settings);
      this.checkMarks(panel.$el);
      panel.close();
    }
    return this;
  }

  showAlert(...message: Parameters<typeof GlobalMessageNotifier.showAlert>) {
    GlobalMessageNotifier.showAlert(...message);
  }

  showInfo(...message: Parameters<typeof GlobalMessageNotifier.showInfo>) {
    GlobalMessageNotifier.showInfo(...message);
  }

  openConfirmPopup(options: ConfirmOptions) {
    GlobalMessageNotifier.showConfirmPopup(options);
  }

  redirect(url: string) {
    NavigationUtils.redirect(url);
  }
}
