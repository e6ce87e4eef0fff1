import type { Fields } from 'site/core/framework';
import { CommonBaseView } from './CommonBaseView';

/** Under what stays in the page while screens come and go, as the header: each screen draws it with its own settings. */
export class BasePanelView extends CommonBaseView {
  override render(_settings?: Fields): this {
    return this;
  }

  update(_settings: Fields): unknown {
    return undefined;
  }

  close(): unknown {
    return undefined;
  }
}
