import type { Elements } from 'site/core/framework';

/** The dots go when the page in the view's frame is there. */
export const awaitFrame = (view: Elements) =>
  view.find('iframe').one('load', () => void view.find('.embedded__wait').remove());
