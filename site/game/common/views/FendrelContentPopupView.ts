/*
 * Loads the explanatory texts before the popup opens and puts them into the parameters it was
 * given; a failed load is answered with an alert and false.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { HTMLContentUtils } from 'site/core/utils/common/HTMLContentUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import FendrelContentPopupTmpl from '../templates/FendrelContentPopupTmpl.html';

/** Explains the add-on that is played on a grid. */
export class FendrelContentPopupView extends BasePopupView {
  override getTemplate() {
    return FendrelContentPopupTmpl;
  }

  override async beforeOpen(params: Fields) {
    try {
      const content = await ExternalContentManagerFactory.getContent(
        MobileConfig.cms.endPoints.lotoFendrelContent,
        true,
      );
      // Without a first document, or without content in it, the list is empty and the method still
      // returns true.
      const items: { title: string; body: string }[] = content.at(0)?.get('content') ?? [];
      // The body is turned into markup first and cleaned last, so that the template receives
      // exactly what `cleanHtml` returned.
      params.items = items.map(({ title, body }) => ({ title, body: cleanHtml(HTMLContentUtils.toMarkup(body)) }));
      return true;
    } catch {
      GlobalMessageNotifier.showAlert(texts.generalError, texts.failureCallbackGenericTitle);
      return false;
    }
  }
}
