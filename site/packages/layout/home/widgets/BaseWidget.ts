import { CommonBaseView } from 'site/core/views/CommonBaseView';

/** What the home page asks of its parts. */
export type HomeWidget = Pick<BaseWidget, 'getWrapperClass' | 'renderContent' | 'onParentRemove'>;

/**
 * Under every part of the home page. A widget is one object for the whole run, keeps its fields between visits, and gets
 * a new section whenever the page is drawn.
 */
export class BaseWidget extends CommonBaseView {
  /** The classes of its section. */
  getWrapperClass() {
    return '';
  }

  renderContent(section: HTMLElement) {
    this.setElement(section);
    this.subscribeMessageBusEvents();
    this.showLoading();
    this.render();
  }

  /** Until `render` has something to show. A widget that may stay empty shows nothing. */
  showLoading() {
    this.$el.html('<span class="dots"><i></i></span>');
  }

  /** For what could not be read: most often the network was lost for a moment, and nobody would know what is missing. */
  protected renderOnceOnline() {
    // Itself as the listener counts once, however often it has failed.
    window.addEventListener('online', this, { once: true });
  }

  handleEvent() {
    this.render();
  }

  /** The page is left or drawn anew: timers end here. */
  onParentRemove() {
    this.unsubscribeMessageBusEvents();
    window.removeEventListener('online', this);
    // Its section would keep the whole of the old page in memory.
    this.setElement(document.createElement('section'));
  }
}
