/*
 * Scans a ticket's barcode and opens the details of its game. The barcode gives the game number,
 * the number gives the game and its content, and both merged go to the details popup. A barcode
 * that led to no game stays noted in `typed.refused`.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { Fields } from 'site/core/framework';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import { typed } from 'site/core/utils/scanner/typingKit';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import { InstantsTicketServiceManager } from 'site/externalServices/qz/services/v1/InstantsTicketServiceManager';
import { texts } from 'site/nls/i18n';
import picture from '../images/ticket-back.svg?no-inline';
import InstantTicketBarcodeScannerPopupTmpl from '../templates/InstantTicketBarcodeScannerPopupTmpl.html';
import { gameNumberOf } from '../utils/gameNumber';
import { getContentOf, showGameDetails } from '../utils/instantTickets';

/** Finds a game by the barcode of one of its tickets. Whether the ticket has won is the ticket check's to say. */
export class InstantTicketBarcodeScannerPopupView extends BasePopupView {
  declare private showAndroid8PermissionText: boolean;

  override get popupType() {
    return 'ticket-scanner';
  }

  override getTemplate() {
    // The flag is read when the template runs, so it holds what `beforeOpen` has stored by then.
    return (data: Fields) =>
      InstantTicketBarcodeScannerPopupTmpl({ ...data, picture, showsTip: this.showAndroid8PermissionText });
  }

  override events() {
    return { 'click #scanBarcode': () => this.carryOut(() => this.scanBarcode()) };
  }

  override async beforeOpen() {
    this.showAndroid8PermissionText = await BarcodeScannerPlugin.initialPermissionRequests();
  }

  override closePopup(event?: Cause) {
    SiteAnalyticsManager.execute('instants-scanner_clickClose');
    return super.closePopup(event);
  }

  override showFailure(error: unknown) {
    GlobalMessageNotifier.showFailure(error);
  }

  private async scanBarcode() {
    SiteAnalyticsManager.execute('instants-scanner_clickScan');
    const { data } = await BarcodeScannerPlugin.scan();
    // Noted before the lookup, so it remains if `findGame` throws; only a game that was found
    // clears it.
    typed.refused = data;
    const game = await findGame(data);
    typed.refused = '';
    // The player may have closed this popup during the lookup, and then no details should open.
    if (this.el.isConnected) showGameDetails(game);
  }
}

async function findGame(barcode: string) {
  const number = gameNumberOf(barcode);
  // A barcode that is too short, or has no game number in its first five characters, fails here
  // before any request is made.
  if (!number) throw new ErrorForPlayer(texts.instantGames.SCAN_ERROR);
  const { model: game } = await InstantsTicketServiceManager.getInstantTicketById(number);
  const content = (await getContentOf([number])).first();
  if (!content) throw new ErrorForPlayer(texts.failureCallbackGenericMessage);
  // Where both have a field of the same name, the content's value wins.
  return { ...game.attributes, ...content.attributes };
}
