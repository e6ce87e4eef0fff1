import { dclick } from 'site/core/utils/common/guards';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { tellIfUnknown } from 'site/game/common/utils/purchase/payThenShow';
import { texts } from 'site/nls/i18n';
import { SecondChanceSubmitResultsPopupView } from '../views/SecondChanceSubmitResultsPopupView';

interface WayIn {
  /** Runs when the player wants to go on, after the results have closed. */
  onSubmitAnotherTicket(): unknown;
  onShowResultsCallback?(): unknown;
}

/** Enters the codes for the signed-in player and shows the verdicts, or what went wrong. A second tap sends nothing. */
export const submitTickets = dclick(
  async (codes: string[], { onSubmitAnotherTicket, onShowResultsCallback }: WayIn) => {
    try {
      const { model: tickets } = await services.checkSecondChanceSubmissions(codes.map((code) => ({ code })));
      MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
        popupClass: SecondChanceSubmitResultsPopupView,
        createElPopupSelector: '#secondChancePopup',
        createElTemplateParams: { tickets },
        onShowMoreInfo: () => NavigationUtils.redirect('#secondChance/drawsAndPrizes'),
        onSubmitAnotherTicket,
      });
      onShowResultsCallback?.();
    } catch (error) {
      tellIfUnknown(texts.secondChanceSection.entryUnconfirmed, '#secondChance/myEntries')(error);
    }
  },
);

/** The same for a ticket that is scanned first; "Submit another ticket" scans again. */
export const scanAndSubmit: (onShowResultsCallback?: () => unknown) => Promise<void> | undefined = dclick(
  async (onShowResultsCallback) => {
    try {
      const { data } = await BarcodeScannerPlugin.scan({ barcodeTypes: ['PDF417'] });
      const onSubmitAnotherTicket = () => scanAndSubmit(onShowResultsCallback);
      await submitTickets([data], { onSubmitAnotherTicket, onShowResultsCallback });
    } catch (error) {
      GlobalMessageNotifier.showFailure(error);
    }
  },
);
