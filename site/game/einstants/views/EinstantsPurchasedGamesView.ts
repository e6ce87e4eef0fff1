/*
 * Lists the player's wagers that are not yet attempted. `readModules` supplies only the markup;
 * the base class puts it on the page and asks for it again on its messages.
 */
import { Session } from 'site/core/utils/session/Session';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { texts } from 'site/nls/i18n';
import EinstantPurchasedGamesTmpl from '../templates/EinstantPurchasedGamesTmpl.html';
import { EinstantsActionManager } from '../utils/EinstantsActionManager';
import { OpenGamesView } from './OpenGamesView';
import 'site/skin/pieces/catalog.css';

/** The games that were bought for later. A tap starts one at once, however many are unfinished. */
export class EinstantsPurchasedGamesView extends OpenGamesView {
  override get viewName() {
    return 'einstants-purchased';
  }

  override get heading() {
    return texts.instantWinPurchasedGames;
  }

  override render() {
    this.renderPanels({ showShoppingCart: true, backUrl: '#game/einstants/home' });
    return super.render();
  }

  override async readModules() {
    // A player who isn't signed in gets an empty list without a request to the service.
    const wagers = Session.isAuthenticated()
      ? (await EinstantGamesServiceManager.getEinstanceUnattemptedWagers(true)).model.models
      : [];
    // The second argument replaces the default `openUnattemptedGame` as the action of these tiles.
    const tiles = wagers.map((wager) => this.tiles.unattempted(wager, EinstantsActionManager.openUncompletedGame));
    return this.compileTemplate(EinstantPurchasedGamesTmpl, { tiles });
  }
}
