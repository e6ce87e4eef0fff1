/*
 * Shows the cart's request id as a QR code for a terminal. The code is put together before the
 * page changes, because `render` reads it. Removing the view starts `giveCartUp`, which clears the
 * cart, announces that, loads the account again and then asks for the page to be refreshed.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { qrCode } from 'site/core/utils/common/qrCode';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { texts } from 'site/nls/i18n';
import 'site/game/common/views/playslip.css';
import ShoppingCartTerminalWagerReceiptTmpl from '../templates/ShoppingCartTerminalWagerReceiptTmpl.html';

/** The cart as a code from which a retailer's terminal sells it. Whoever leaves gives the cart up, scanned or not. */
export class ShoppingCartTerminalWagerReceiptView extends BaseView {
  declare private code: string;

  override get viewName() {
    return 'shoppingCartTermialReceiptView';
  }

  override async handlePageChange() {
    const requestId = (await ShoppingCartManager.getCart()).get('externalRequestId');
    if (!requestId) throw new ErrorForPlayer(texts.generalError);
    // Rewrites digits, a plus and the rest: "12+ab" becomes "P12Cab", so the code ends in
    // ":PSP12Cab". An id without that pattern goes in unchanged.
    this.code = `LOT${MobileConfig.siteId}:PS${requestId.replace(/(\d+)\+(.+)/, 'P$1C$2')}`;
    await this.changePage();
  }

  override render() {
    const title = texts.shoppingCartTerminalWagerReceiptTitle;
    this.renderPanels({ title, backUrl: '#cart', hidePlayerInfo: true, hideShoppingCartButton: true });
    return this.renderTemplate(ShoppingCartTerminalWagerReceiptTmpl, {
      code: qrCode(this.code),
    });
  }

  override onViewRemove() {
    super.onViewRemove();
    // Not awaited, so the next page doesn't wait for the cart to be cleared.
    void giveCartUp();
  }
}

async function giveCartUp() {
  await ShoppingCartManager.clear();
  // Comes after the clearing, because a listener such as the cart's own view reads the cart again
  // on this event.
  MessageBus.publish(MessageBus.EVENTS.CART_REPLACED);
  // A failed load is only logged, so that the last event is still published.
  await Session.loadPlayerAccount(true).catch((error) => console.warn('[cart] the balance is not up to date', error));
  MessageBus.publish(MessageBus.EVENTS.DRAW_GAME_REFRESH_PAGE);
}
