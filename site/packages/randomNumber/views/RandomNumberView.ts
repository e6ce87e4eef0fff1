/*
 * Lets the player pick a game and shows random numbers for it. On a page change the view waits for
 * the configuration, sorts the eligible games and settles on a first one before it renders, since
 * everything after that reads `this.game`. The picker popup replaces that game through a callback.
 * A tap on the generate button sends the current game through `doQuickPick`, whose runs become
 * markup in `#resultText`.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { QuickPickServiceManager } from 'site/externalServices/qz/services/v1/QuickPickServiceManager';
import type { GameConfig } from 'site/game/common/GameConfig';
import { countToolTap } from 'site/game/common/utils/countToolTap';
import { type DrawnRun, runsMarkup } from 'site/game/common/utils/draws/drawnNumbers';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { texts } from 'site/nls/i18n';
import RandomNumberTmpl from '../templates/RandomNumberTmpl.html';
import RandomResultTmpl from '../templates/RandomResultTmpl.html';
import './randomNumber.css';

const SECTION = 'random number generator';

/** Draws numbers for a game. They are only shown: no wager is made of them. */
export class RandomNumberView extends BaseView {
  declare private games: GameConfig[];
  /**
   * Replaced by the popup's callback; it must be set before `render`, the picker or a draw reads
   * it.
   */
  declare private game: GameConfig;

  override get className() {
    return 'stack';
  }

  override get viewName() {
    return 'RandomNumber';
  }

  override get bodyClass() {
    return 'header-no-userbar';
  }

  override events() {
    return {
      'click [data-qz-selector=gamesPicker]': this.showGamesPickerPopup,
      'click #generateNumbers': this.showRandomNumber,
    };
  }

  override async handlePageChange() {
    await GameFlowConfigurationManager.isLoaded();
    // A game without an order goes last: orders 3, none and 1 come out as 1, 3, none. Two games
    // without one compare as 0 and keep their relative order.
    const placeOf = ({ orderInRandomNumber = Number.MAX_SAFE_INTEGER }: GameConfig) => orderInRandomNumber;
    const games = GameConfigurationManager.gamesWith((game) => game.showInRandomNumber);
    this.games = games.sort((a, b) => placeOf(a) - placeOf(b));
    // `sort` works in place, so `games` is already in display order here: this takes the first
    // Keno game, or else the first game of all.
    const first = games.find(({ isKeno }) => isKeno) ?? games[0];
    // Thrown before `changePage`, because the template, the picker and the draw all need a game.
    if (!first) throw new ErrorForPlayer(texts.noDataAvailable);
    this.game = first;
    await this.changePage();
  }

  override render() {
    this.renderPanels({ title: texts.randomNumberGeneratorSection.title, backUrl: '#menu/submenu/PlayerZoneTmpl' });
    return this.renderTemplate(RandomNumberTmpl, { game: this.game });
  }

  showGamesPickerPopup() {
    countToolTap(SECTION, this.game.displayName);
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('./GamesPickerPopupView'),
      createElPopupSelector: '#gamesPickerPopup',
      games: this.games,
      chosen: this.game,
      confirmCallback: (game: GameConfig) => {
        this.game = game;
        // Updates the open page without rendering it again. Setting `class` replaces the whole
        // list, so the previous game's class goes and `game-image` has to be repeated.
        this.$('[data-qz-selector=gameSelected]').text(game.displayName).attr('class', `game-image ${game.classname}`);
      },
    });
  }

  showRandomNumber() {
    countToolTap(SECTION, 'generate numbers');
    // Held for the whole request: a game picked in the meantime changes `this.game`, but these
    // numbers are still drawn, counted and marked up for the game they were asked for.
    const { game } = this;
    return this.carryOut(async () => {
      const runs = await this.whileShown(doQuickPick(game));
      SiteAnalyticsManager.execute('Random_Number_Generator', { game: game.classname });
      // An answer without boards is no failure of the request, so it gets its own message instead
      // of the general one.
      if (!runs.length) throw new ErrorForPlayer(texts.noDataAvailable);
      this.$('#resultText').html(this.compileTemplate(RandomResultTmpl, { game, balls: runsMarkup(runs, game) }));
    });
  }
}

/** The platform answers the main numbers of each board, and then its second ones where the game has any. */
async function doQuickPick(game: GameConfig): Promise<DrawnRun[]> {
  try {
    await GameConfigurationLoader.requireRules([game]);
    const count = MobileConfig.maximumRandomGeneratorNumber;
    const { body } = await QuickPickServiceManager.getQuickPicks(game, count, true, game.isPickGame, true);
    // Puts the boards of all entries into one flat list, in the order of the answer; an entry
    // without boards adds nothing.
    const parts = body.flatMap(({ boards }) => boards ?? []);
    const runs: DrawnRun[] = [];
    while (parts.length) {
      // `splice` takes the parts out of the list, which is what ends the loop. With second
      // numbers, [[4, 9], [2], [7, 8], [5]] gives two runs: 4, 9 with extra 2, then 7, 8 with
      // extra 5. Without them each part is a run of its own, and `extra` falls back to empty.
      const [main = [], extra = []] = parts.splice(0, game.secondarySelections ? 2 : 1);
      const numbers = [
        ...main.map((number) => ({ text: String(number) })),
        ...extra.map((number) => ({ text: String(number), kind: 'extra' as const })),
      ];
      runs.push({ kind: 'regular', numbers });
    }
    return runs;
  } catch (error) {
    console.warn('[RandomNumberView] no numbers', error);
    // Whatever failed, be it the rules, the request or the reading of the answer, the player gets
    // one general message; the cause goes only to the console.
    throw new ErrorForPlayer(texts.generalError);
  }
}
