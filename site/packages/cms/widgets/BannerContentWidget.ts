import { $, type Elements, type Fields } from 'site/core/framework';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import type { Template } from 'site/core/views/CommonBaseView';
import { texts } from 'site/nls/i18n';

export interface BannerContentParams {
  el: HTMLElement | Elements | string;
  contentModel: { toJSON(): Fields } | Fields;
  /** The app's own is `BannerContentTmpl`. */
  template: Template;
}

export class BannerContentWidget {
  constructor(private readonly params: BannerContentParams) {}

  /** The caller listens to the link and to the mark that closes. */
  render() {
    const { el, contentModel, template } = this.params;
    const record: Fields = typeof contentModel.toJSON === 'function' ? contentModel.toJSON() : contentModel;
    const contentText = record.contentText && cleanHtml(record.contentText);
    $(el as HTMLElement).html(template({ texts, ...record, contentText }));
  }
}
