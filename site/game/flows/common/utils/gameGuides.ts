/*
 * Opens popups whose content comes from a JSON document for each game. Both exported functions
 * name a folder and a class and say how the content becomes a popup request; `show` does the
 * reading, the publishing and the handling of failures for both.
 */
import type { ContentDocument } from 'site/config/documents';
import { MobileConfig } from 'site/config/MobileConfig';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { whileOnPage } from 'site/core/views/pageVisit';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

/** The steps of the game whose class is given; `gameName` stands in the title. Never fails. */
export const showHowToPlay = (classname: string, gameName: string) =>
  show(MobileConfig.cms.endPoints.howToPlayPrefix, classname, (slides) => ({
    // The popup's code is imported only when this function is called, not along with the guides.
    popupClass: () => import('site/game/flows/common/views/HowToPlayCarouselPopup'),
    createElPopupSelector: '#howToPlayPopupTmpl',
    createElTemplateParams: { slides, gameName },
  }));

/** What keno pays. Never fails. */
export const showKenoPayTable = () =>
  show(MobileConfig.cms.endPoints.PayTableOddPrefix, 'keno', (Games) => ({
    popupClass: () => import('site/game/flows/common/views/KenoPayTableOddPopupView'),
    createElPopupSelector: '#kenoOddsAndPrizes',
    createElTemplateParams: { Games },
  }));

/**
 * The address is the folder's `url`, the class name and `.json`, so `keno` in the how-to-play
 * folder ends in `keno.json`.
 */
async function show(folder: ContentDocument, classname: string, toRequest: (content: unknown) => PopupRequest) {
  try {
    const reading = ExternalContentManagerFactory.getContent(`${folder.url}${classname}.json`);
    const content = await whileOnPage(whileWaiting(reading));
    // Building and publishing the request stay inside the `try`, so that an error there also
    // becomes the general message and callers need no `catch` of their own.
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, toRequest(content.first()?.get('content')));
  } catch {
    GlobalMessageNotifier.showAlert(texts.generalError);
  }
}
