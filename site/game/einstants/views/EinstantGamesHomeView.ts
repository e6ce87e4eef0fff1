/*
 * Builds the lobby from one round of reads: the catalogue, the last winner and, for a signed-in
 * player, three lists of that player's own tickets. `readModules` waits for all of them and turns
 * them into tiles for a single template. Tickets played recently and the winner's ticket are
 * matched with the catalogue through `gameOnSale`, so they lead to a version that can be played
 * now.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { inDollars } from 'site/core/utils/common/money';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import type { EinstantCatalogCollection } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantRecentWinnerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { EinstantGamesServiceManager as platform } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { texts } from 'site/nls/i18n';
import EinstantGamesHomeTmpl from '../templates/EinstantGamesHomeTmpl.html';
import { EinstantsCatalogUtils } from '../utils/EinstantsCatalogUtils';
import { gameOnSale } from '../utils/sameGame';
import { gamePicture } from './gamePicture';
import { OpenGamesView } from './OpenGamesView';
import './lobby.css';

/** The lobby: featured games, the player's own, and who won last. */
export class EinstantGamesHomeView extends OpenGamesView {
  override get viewName() {
    return 'einstants';
  }

  override get heading() {
    return texts.instantWinGames;
  }

  override events() {
    return {
      ...super.events(),
      'click [data-qz-selector=loginModal]': () =>
        MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl: undefined }),
    };
  }

  override render() {
    this.renderPanels({ showNav: true, showShoppingCart: true });
    return super.render();
  }

  override async readModules() {
    const { tiles } = this;
    const isSignedIn = Session.isAuthenticated();
    // Signed out, the three lists are empty and no request is made for them.
    const ifSignedIn = async (read: typeof platform.getEinstanceUnfinishedWagers) =>
      isSignedIn ? (await read(true)).model.models : [];
    // The reads run side by side, and one that fails rejects the whole. The names on the left must
    // keep the order of the calls.
    const [catalog, { model: winner }, recent, unfinished, unattempted] = await Promise.all([
      EinstantsCatalogUtils.getCatalogItems(true),
      platform.getRecentWinnersList(true),
      ifSignedIn(platform.getInstantRecentPlayedGames),
      ifSignedIn(platform.getEinstanceUnfinishedWagers),
      ifSignedIn(platform.getEinstanceUnattemptedWagers),
    ]);
    // A limit of 0 becomes undefined, with which `slice` takes the whole catalogue; a limit of 6
    // takes the first six games.
    const featured = catalog.models.slice(0, MobileConfig.maxEinstantsInLobbyCarousel || undefined);
    // A recently played game with no version left in the catalogue drops out of its list, as
    // `flatMap` swallows the empty array.
    return this.compileTemplate(EinstantGamesHomeTmpl, {
      isSignedIn,
      featured: featured.map((game) => tiles.game(game, texts.featured)),
      recent: recent.flatMap((wager) => gameOnSale(wager.attributes, catalog) ?? []).map((game) => tiles.game(game)),
      unattempted: unattempted.map((wager) => tiles.unattempted(wager)),
      unfinished: unfinished.map((wager) => tiles.unfinished(wager)),
      toFinish: unfinished[0] && tiles.openerOfUnfinished(unfinished[0]),
      winner: winner && this.describeWinner(winner, catalog),
    });
  }

  private describeWinner({ attributes }: EinstantRecentWinnerModel, catalog: EinstantCatalogCollection) {
    const { wagerDTO, playerDTO } = attributes;
    // Without a game or a nickname there is nobody to present, and the template gets no winner.
    if (!wagerDTO?.revealId || !playerDTO?.nickName) return undefined;
    const game = gameOnSale(wagerDTO, catalog);
    // When the game has left the catalogue, the picture is made from the ticket itself and `game`
    // stays undefined, so there is nothing to open.
    return {
      nickName: playerDTO.nickName,
      prize: inDollars(wagerDTO.prizeValue),
      picture: gamePicture(game?.attributes ?? wagerDTO),
      game: game && { name: game.get('name'), ...this.tiles.openerOfGame(game) },
    };
  }
}
