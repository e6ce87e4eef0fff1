import type { BasePanelView } from 'site/core/views/BasePanelView';
import { HeaderView } from 'site/packages/layout/header/views/HeaderView';

/** What stays in the page around the screens, which draw it with their own settings. */
export const Panels = {
  init: (): BasePanelView[] => [new HeaderView({ el: '#header' })],
};
