/*
 * Draws games and tickets as tiles and opens them when they are tapped. Each drawing method first
 * registers an action under a key and puts that key into the markup. A tap brings the key back
 * through `data-game-key`, and `open` runs the action found there, so a tile works only with the
 * instance that drew it.
 */
import type { DomEvent, Fields } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import type { EinstantRevealSummary } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { texts } from 'site/nls/i18n';
import EinstantsCatalogItemTmpl from '../templates/EinstantsCatalogItemTmpl.html';
import { EinstantsActionManager } from '../utils/EinstantsActionManager';
import { gamePicture } from './gamePicture';
import './gameTiles.css';

/** For a view's `events`, with `open` as its handler. */
export const TILE_TAP = 'click [data-game-key]';

type Selection = 'game' | 'unfinished-game' | 'unattempted-game';

/** What a button needs to open something. */
export interface Opener {
  selection: Selection;
  key: string;
}

/** Draws the tiles of one view and knows what each opens: the very game or ticket that it shows. */
export class GameTiles {
  /**
   * Nothing is taken out while the view lives. Drawing the same game or ticket again replaces its
   * action, so a tap uses the model that was drawn last.
   */
  private readonly actions = new Map<string, () => Promise<unknown>>();

  game(game: EinstantRevealSummary, badge = '') {
    const { name, topPrizeStructure } = game.attributes;
    // Without a top prize the ribbon stays empty instead of promising an amount.
    const ribbon = topPrizeStructure && texts.einstants.winUpTo + inDollars(topPrizeStructure.prize);
    const hint = texts.ariaLabel.clickForMoreInfo;
    return draw({ ...this.openerOfGame(game), picture: gamePicture(game.attributes), name, ribbon, badge, hint });
  }

  unfinished(wager: EinstantWagerModel) {
    return drawTicket(wager, this.openerOfUnfinished(wager), texts.einstants.unfinished);
  }

  unattempted(wager: EinstantWagerModel, play = EinstantsActionManager.openUnattemptedGame) {
    // A wager without an id falls back to the model's `cid`, so that two such tickets don't share
    // a key.
    const opener = this.opener('unattempted-game', wager.id ?? wager.cid, () => play(wager));
    return drawTicket(wager, opener, texts.einstants.unattempted);
  }

  /**
   * Registers the action as well, so a button of another shape needs only the returned key to open
   * the game.
   */
  openerOfGame(game: EinstantRevealSummary) {
    return this.opener('game', game.id, () => EinstantsActionManager.itemClickHandler(game));
  }

  openerOfUnfinished(wager: EinstantWagerModel) {
    return this.opener('unfinished-game', wager.id ?? wager.cid, () =>
      EinstantsActionManager.openUncompletedGame(wager),
    );
  }

  open({ currentTarget }: DomEvent) {
    // An unknown key does nothing. A rejected action ends here as a message to the player.
    const action = this.actions.get(currentTarget.dataset.gameKey ?? '');
    return action?.().catch((error) => GlobalMessageNotifier.showFailure(error));
  }

  private opener(selection: Selection, id: unknown, action: () => Promise<unknown>): Opener {
    // The selection keeps equal ids apart: game 77 is `game:77`, and an unfinished ticket 77 is
    // `unfinished-game:77`.
    const key = `${selection}:${id}`;
    this.actions.set(key, action);
    return { selection, key };
  }
}

const draw = (tile: Opener & Fields): string => EinstantsCatalogItemTmpl(tile);

const drawTicket = ({ attributes: wager }: EinstantWagerModel, opener: Opener, badge: string) =>
  draw({ ...opener, picture: gamePicture(wager), name: wager.revealName, ribbon: inDollars(wager.amount), badge });
