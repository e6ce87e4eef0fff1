import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import { pageMessages } from 'site/core/views/pageMessages';
import { pageVisit } from 'site/core/views/pageVisit';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { SecondChanceSubmitResultsPopupView } from '../views/SecondChanceSubmitResultsPopupView';

interface WayIn {
  /** Runs when the player wants to go on, after the results have closed. */
  onSubmitAnotherTicket(): unknown;
  onShowResultsCallback?(): unknown;
}

/** Enters the codes for the signed-in player and shows the verdicts, or what went wrong, wherever the player is by then. */
export async function submitTickets(codes: string[], { onSubmitAnotherTicket, onShowResultsCallback }: WayIn) {
  const isThere = pageVisit.presence();
  try {
    const { model: tickets } = await services.checkSecondChanceSubmissions(codes.map((code) => ({ code })));
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: SecondChanceSubmitResultsPopupView,
      createElPopupSelector: '#secondChancePopup',
      createElTemplateParams: { tickets },
      onShowMoreInfo: () => NavigationUtils.redirect('#secondChance/drawsAndPrizes'),
      onSubmitAnotherTicket,
      forceClose: isThere(),
    });
    onShowResultsCallback?.();
  } catch (error) {
    pageMessages(isThere).showFailure(error);
    if (isThere() && outcomeOf(error) === 'unknown') NavigationUtils.redirect('#secondChance/myEntries');
  }
}

/** The same for a ticket that is scanned first; "Submit another ticket" scans again. */
export async function scanAndSubmit(onShowResultsCallback?: () => unknown): Promise<void> {
  try {
    const { data } = await BarcodeScannerPlugin.scan({ barcodeTypes: ['PDF417'] });
    const onSubmitAnotherTicket = () => scanAndSubmit(onShowResultsCallback);
    await submitTickets([data], { onSubmitAnotherTicket, onShowResultsCallback });
  } catch (error) {
    GlobalMessageNotifier.showFailure(error);
  }
}
