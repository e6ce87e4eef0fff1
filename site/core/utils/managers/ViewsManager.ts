import type { View } from 'site/core/framework';

const views = new Map<string, View>();

/** Every screen that was made, by the identifier that the framework gave it. */
export const ViewsManager = {
  registerView(view: View) {
    if (views.has(view.cid)) console.warn(`[ViewsManager] view override (${view.cid})`);
    views.set(view.cid, view);
  },

  getView: (id: string) => views.get(id),
};
