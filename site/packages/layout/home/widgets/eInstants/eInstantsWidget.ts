/*
 * Supplies the home page carousel with tiles of instant games. Each read asks for the catalogue
 * and, for a signed-in player where the configuration allows it, for purchased games as well, then
 * shows one of the two lists. The object that makes the tiles also opens them on a tap, so both go
 * through the shared holder.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { EinstantsCatalogUtils } from 'site/game/einstants/utils/EinstantsCatalogUtils';
import { GameTiles, TILE_TAP } from 'site/game/einstants/views/GameTiles';
import { texts } from 'site/nls/i18n';
import { CarouselWidget } from '../carousel/CarouselWidget';
import MoreTileTmpl from '../carousel/MoreTileTmpl.html';
import { EINSTANTS_HOME, leadToEInstantsOnce } from './leadToEInstants';

const { EVENTS } = MessageBus;

const shown = ofPlayer(() => ({ tiles: new GameTiles() }));

/** The first games of the catalogue or, for a player who has some, those that are bought and not played to their end. */
class EInstantsWidget extends CarouselWidget {
  override getWrapperClass() {
    return 'carousel-widget carousel-widget--einstants';
  }

  override events() {
    return { [TILE_TAP]: (event: DomEvent) => shown.tiles.open(event) };
  }

  /**
   * Either event runs the whole render again, and with it the choice between purchased games and
   * the catalogue.
   */
  override messageBusEventHandlers() {
    return {
      [EVENTS.CHECK_UNFINISHED_GAMES]: this.render,
      [EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: this.render,
    };
  }

  override render() {
    leadToEInstantsOnce();
    return super.render();
  }

  override async read() {
    // Taken once before the waiting starts, so that a whole row is made by the same object.
    const { tiles } = shown;
    // Both requests run side by side, and a failure of either one fails the read.
    const [catalog, purchased] = await Promise.all([
      EinstantsCatalogUtils.getCatalogItems(true, MobileConfig.maxEinstantsInCarousel),
      MobileConfig.eInstantsOnTheGo && Session.isAuthenticated() ? readPurchased(tiles) : [],
    ]);
    // The lists are never mixed: a single purchased game is enough to replace the catalogue row
    // and change the title.
    const row = purchased.length ? purchased : catalog.map((game) => tiles.game(game));
    return {
      title: purchased.length ? texts.myPurhchasedGames : texts.instantWin,
      tagline: texts.InstantTicketTaglineText,
      link: { text: texts.playNow, address: EINSTANTS_HOME },
      tiles: row.join('') + this.compileTemplate(MoreTileTmpl, { address: EINSTANTS_HOME, label: texts.instantWin }),
    };
  }
}

async function readPurchased(tiles: GameTiles) {
  const [{ model: unfinished }, { model: unattempted }] = await Promise.all([
    EinstantGamesServiceManager.getEinstanceUnfinishedWagers(true),
    EinstantGamesServiceManager.getEinstanceUnattemptedWagers(true),
  ]);
  // Where only one game can be bought at a time, both lists hold it.
  const others = unattempted.filter((wager) => !unfinished.get(wager));
  // Unfinished games come first. With A unfinished and both A and B unattempted, the row is A, B.
  return [...unfinished.map((wager) => tiles.unfinished(wager)), ...others.map((wager) => tiles.unattempted(wager))];
}

export const eInstantsWidget = new EInstantsWidget();
