/*
 * Shows one game on its own page, found by the id and grid number in the address.
 * `handlePageChange` settles which game it is and keeps a copy, which `render` draws at once and
 * completes when the further reads have come. Buying and trying first hand that same copy to
 * `RevealManager`, then start the purchase manager.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { watchPictures } from 'site/core/views/pictures';
import { readInto } from 'site/core/views/readInto';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { heldGame } from '../launch/launchGame';
import EinstantGamesInfoTmpl from '../templates/EinstantGamesInfoTmpl.html';
import { EinstantsCatalogUtils } from '../utils/EinstantsCatalogUtils';
import { purchaseManager } from '../utils/EinstantsPurchaseManagerFactory';
import { readGameContent, readGameResource } from '../utils/gameDetails';
import { isSame } from '../utils/sameGame';
import { EinstantDetailTabsWidget } from './EinstantDetailTabsWidget';
import { gamePicture } from './gamePicture';
import './gameDetails.css';

const CATALOG = '#game/einstants/catalog';

/** One game on a page of its own. */
export class EinstantGamesInfoView extends BaseView {
  declare private eInstantReveal: EinstantReveal;

  override get viewName() {
    return 'instantGamesInfo';
  }

  override get bodyClass() {
    return 'header-userbar';
  }

  override events() {
    return { 'click [data-qz-selector=play]': this.buyGame, 'click [data-qz-selector=try]': this.tryGame };
  }

  /** Whoever signs in here goes on into the purchase; one that has waited for the sign-in is at work already. */
  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.SIGN_IN_SETTLED]: this.buyGame };
  }

  override async handlePageChange(id: string, lotteryGrid: string) {
    const game = await this.whileShown(findGame(id, lotteryGrid));
    // With no game on sale under this id and none in hand, the player lands in the catalogue.
    if (!game) return NavigationUtils.replace(CATALOG);
    // A copy, because `render` later merges more fields into it; the catalogue's record or the
    // game in hand keeps its own.
    this.eInstantReveal = { ...game };
    await this.changePage();
  }

  override render() {
    const game = this.eInstantReveal;
    this.renderPanels({ showShoppingCart: false, backUrl: CATALOG, staysAfterLogin: true });
    this.renderTemplate(EinstantGamesInfoTmpl, { name: game.name, picture: gamePicture(game) });
    watchPictures(this.$el);
    const place = this.$('[data-qz-selector=tabsWrapper]');
    // Name and picture are there already while both reads run side by side; the tabs wait for the
    // two of them. The result goes into the same object that the buttons use, so a later tap hands
    // over the completed game.
    void readInto(
      place,
      () => Promise.all([readGameContent(game), readGameResource(game)]),
      ([content, resource]) => {
        // The content site's texts are the fuller ones.
        Object.assign(game, resource, content);
        place.empty().append(this.addPart(new EinstantDetailTabsWidget({ game, isForPage: true })).render().el);
      },
    );
    return this;
  }

  buyGame() {
    return this.takeInHand().buyWager();
  }

  tryGame() {
    return this.takeInHand().tryWager();
  }

  /** At each tap: an unfinished game may have been played in between. */
  private takeInHand() {
    // Wrapped in `attributes` because this page holds bare fields, where other callers hand over a
    // model.
    RevealManager.setReveal({ attributes: this.eInstantReveal });
    return purchaseManager();
  }
}

/** The game in hand, unless the address names another that is on sale. */
async function findGame(id: string, lotteryGrid: string): Promise<EinstantReveal | undefined> {
  // A game in hand with the right id is taken without reading the catalogue.
  const held: EinstantReveal | undefined = heldGame();
  if (held && isSame(held.id, id)) return held;
  const { models } = await whileWaiting(EinstantsCatalogUtils.getCatalogItems());
  const named = models.map(({ attributes }) => attributes).filter((game) => isSame(game.id, id));
  // For id 12 and grid 3, a catalogue with 12 on grids 1 and 3 gives the second; for grid 9 it
  // gives the first of the two. If no game has the id, the one in hand is used, or undefined if
  // there is none.
  return named.find((game) => isSame(game.lotteryGridNumber, lotteryGrid)) ?? named[0] ?? held;
}
