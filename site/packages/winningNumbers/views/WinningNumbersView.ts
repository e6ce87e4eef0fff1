/*
 * Shows the latest results of the games whose configuration puts them on this page. Rendering
 * builds the panels and, when the loader already has draws, fills the list from them. The page
 * change then waits for the rule sets and hands their draws to the same method, which also handles
 * the message that a draw has closed. The markup last written is kept in one field, which decides
 * whether the list is touched again and whether a failed load leaves the page.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { GameConfig } from 'site/game/common/GameConfig';
import { drawEntryMarkup } from 'site/game/common/utils/draws/drawEntry';
import { getLatestResults } from 'site/game/common/utils/draws/latestResults';
import { getPromotions } from 'site/game/common/utils/draws/promotion';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import WinningNumbersHeaderTmpl from '../templates/WinningNumbersHeaderTmpl.html';
import WinningNumbersTmpl from '../templates/WinningNumbersTmpl.html';

/** The latest results of all games, each the way to its past drawings. */
export class WinningNumbersView extends BaseView {
  /**
   * Undefined until draws are shown after a render. With "declare" this class defines no field of
   * its own once the base constructor has returned, so a value set during that constructor would
   * survive.
   */
  declare private entries: string | undefined;

  override get className() {
    return 'stack';
  }

  override get bodyClass() {
    return 'page-all-winning-numbers';
  }

  override events() {
    return {
      'click #scanTicket': () =>
        MessageBus.publish(MessageBus.EVENTS.OPEN_BARCODE_POPUP, { popupID: 'WINNING_NUMBERS_ALL_SCAN' }),
    };
  }

  /** The draws that the phone knows are shown at once, and brought up to date. */
  override async handlePageChange() {
    await this.changePage();
    await this.readDraws();
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.DRAW_HAS_CLOSED]: this.showDraws };
  }

  private async readDraws() {
    try {
      this.showDraws(await this.whileShown(GameConfigurationLoader.loadGameRuleSets()));
    } catch (error) {
      console.warn('[WinningNumbersView] no draws', error);
      this.$('.skeleton').parent().remove();
      // The field is read when the callback runs, not when the loading fails: if draws were known
      // before or have come in since, the player stays on the page.
      const leaveEmptyPage = () => this.entries || NavigationUtils.leaveFor('#menu');
      const { failureCallbackGenericMessage, failureCallbackGenericTitle } = texts;
      this.showAlert(failureCallbackGenericMessage, failureCallbackGenericTitle, undefined, leaveEmptyPage);
    }
  }

  override render() {
    this.renderPanels({ showNav: true });
    this.renderTemplate(WinningNumbersHeaderTmpl);
    // The list has just been built anew. With the old markup still kept, showDraws would find it
    // equal and write nothing into the new list.
    this.entries = undefined;
    const known = GameConfigurationLoader.latestDraws();
    if (known) this.showDraws(known);
    return this;
  }

  /** What hasn't changed stays, and with it the finger or the focus on it. */
  private showDraws(draws: DrawInfoCollection) {
    const games = GameConfigurationManager.gamesWith((game) => game.showInWinningNumbersPage);
    const entries = this.compileTemplate(WinningNumbersTmpl, {
      entries: games.flatMap((game) => entryOf(game, draws)),
    });
    // The markup is compared as a whole, so one changed result replaces the entire list.
    if (entries !== this.entries) this.$('[data-qz-selector=games]').html(entries);
    this.entries = entries;
  }
}

/** A game of digits shows the midday's and the evening's draw; there is no entry without all that it shows. */
function entryOf(game: GameConfig, draws: DrawInfoCollection) {
  // The slice below counts from the end: of three results a, b and c, a pick game shows b and c,
  // another game only c.
  const wanted = game.isPickGame ? 2 : 1;
  const shown = getLatestResults(game, draws).slice(-wanted);
  // flatMap drops the empty list, so a pick game with a single result has no row at all.
  if (shown.length < wanted) return [];
  return {
    game,
    results: shown.map((draw) => drawEntryMarkup(draw, game, { context: 'ALL_WINNING_NUMBERS' })).join(''),
    promotions: game.isPickGame ? getPromotions(draws.getOpenDrawByGameName(game.apiName ?? '')) : [],
  };
}
