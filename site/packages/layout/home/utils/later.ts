/*
 * Holds a widget's place on the page until its module has arrived. Drawing waits for afterStart,
 * runs load, takes the first exported value that is a BaseWidget and lets it draw the same
 * section. Once onParentRemove has aborted the signal, this object draws nothing more.
 */
import { afterStart } from 'site/core/utils/afterStart';
import { BaseWidget, type HomeWidget } from '../widgets/BaseWidget';

/** Keeps the place of the widget that a module exports, and loads it when the first tiles have what they need. */
export function later(load: () => Promise<object>): HomeWidget {
  let widget: BaseWidget | undefined;
  const leaving = new AbortController();
  const { signal } = leaving;

  async function draw(section: HTMLElement) {
    await afterStart;
    const loaded = await load();
    // The page was left during the load: drawing now would subscribe a widget that nobody removes.
    if (signal.aborted) return;
    widget = Object.values(loaded).find((each) => each instanceof BaseWidget);
    section.className += ` ${widget?.getWrapperClass() ?? ''}`;
    widget?.renderContent(section);
  }

  function renderContent(section: HTMLElement) {
    draw(section)
      .catch((error) => {
        console.warn('[WidgetManager] a widget was not loaded', error);
        window.addEventListener('online', () => renderContent(section), { once: true, signal });
      })
      .finally(() => section.classList.remove('is-coming'));
  }

  return {
    getWrapperClass: () => 'is-coming',
    renderContent,
    onParentRemove() {
      leaving.abort();
      widget?.onParentRemove();
    },
  };
}
