/*
 * Shows the chance and the prizes for a number of spots and an amount, and can turn that choice
 * into a real keno wager. `prepare` loads the pay table and sets the start values, `optionGroups`
 * lets the player change them, and `draw` looks up the matching row. Until `submit`, the choices
 * live in this view alone and the player's wager is left as it is.
 */
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { completeWager } from 'site/game/common/utils/wager/newWager';
import { OptionsStepView } from 'site/game/common/views/OptionsStepView';
import { type PayTableRow, prizeOf, readPayTable } from 'site/game/keno/payTable';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { amountChoice, shortAmount } from '../../fastDrawGames/amountChoice';
import { quickPickNumbers } from '../../fastDrawGames/quickPickNumbers';
import { spotsChoice } from '../spotsChoice';
import KenoPrizeSimulationTmpl from '../templates/KenoPrizeSimulationTmpl.html';

/** What a play would win, before it is built. */
export class KenoPrizeSimulationView extends OptionsStepView {
  /**
   * One row for each number of spots on offer; empty when the pay table could not be read.
   */
  declare private odds: PayTableRow[];
  declare private numberOfSpots: number;
  /** In cents. */
  declare private stake: number;

  override events() {
    return { ...super.events(), 'click [data-qz-selector=submitBtn]': 'submit' };
  }

  override async handlePageChange() {
    // The route brings no game along, so keno is looked up here, and the page cannot go on without
    // it.
    const game = GameConfigurationManager.getGameConfiguration('keno');
    if (!game) throw new ErrorForPlayer(texts.unableToLoadContent);
    await super.handlePageChange(game);
    // With no odds there is nothing to show, so the player gets an alert with a way back, or to
    // the keno page if no back address is known.
    if (this.odds.length) return;
    const way = NavigationManager.backButtonUrl || '#game/keno/home';
    this.showAlert(texts.generalError, texts.failureCallbackGenericTitle, way);
  }

  override async prepare() {
    // Both loads run side by side. A pay table that fails becomes an empty list, dealt with in
    // `handlePageChange`, while rules that fail to load make `prepare` itself fail.
    [this.odds] = await Promise.all([
      readPayTable().catch(() => []),
      GameConfigurationLoader.requireRules([this.game]),
    ]);
    // Without odds this is NaN, which matches no row in `draw`.
    this.numberOfSpots = Number(this.odds[0]?.spots);
    // Stakes are in dollars: a first stake of 2 becomes 200 cents, and with no stakes the start is
    // 100.
    this.stake = 100 * (this.game.stakes?.[0] ?? 1);
  }

  override updateTitle() {
    document.title = texts.genericPageTitle;
  }

  override optionGroups() {
    const offered = this.odds.map(({ spots }) => Number(spots));
    const spots = spotsChoice(offered, this.numberOfSpots, (chosen) => {
      this.numberOfSpots = chosen;
    });
    const amount = amountChoice(this.game, this.stake, (chosen) => {
      this.stake = chosen;
    });
    const popup = { selector: '#amountPerDrawPicker', title: texts.selectAmountPlayDraw, shown: 5 };
    const options = [
      { ...spots, label: texts.numberOfSpots },
      { ...amount, label: `${texts.keno.amountPerDraw}:`, popup },
    ];
    // An option with no values is dropped, such as the amount for a game without stakes.
    return [{ options: options.filter(({ values }) => values.length) }];
  }

  override render() {
    this.renderPanels({ title: texts.wagerWizard.prizePoolsTable, backUrl: '#' });
    this.draw();
    return this;
  }

  override draw() {
    const row = this.odds.find(({ spots }) => Number(spots) === this.numberOfSpots);
    // If no row fits the spots, `table` is undefined and only the options are passed with content.
    this.renderTemplate(KenoPrizeSimulationTmpl, { options: this.optionsMarkup(), table: row && this.tableOf(row) });
  }

  /** A new wager for one draw. Of a keno wager that the player had begun, the add-ons stay. */
  submit() {
    return this.carryOut(async () => {
      // The numbers are fetched before anything is reset, so a failed draw leaves the player's
      // earlier wager untouched.
      const numbers = await this.whileShown(quickPickNumbers(this.game, this.numberOfSpots));
      const held = this.getWagerModel();
      const { multiplier = false, doubleMultiplier, stdMultiplier } = held.attributes;
      // The add-ons must be read before `initModels` makes new models. For a wager of another game
      // this is false, and spreading false adds nothing.
      const addOns = gameOf(held).isKeno && { multiplier, doubleMultiplier, stdMultiplier };
      this.initModels();
      FavoritesManager.resetState();
      const wager = this.getWagerModel().set({ ...addOns, duration: 1, amountPerDraw: this.stake });
      completeWager(wager, this.game).addRow(numbers, [], true);
      // Goes straight to the second step, since the numbers are already there.
      this.redirect(this.routeTo(2, 'quickpick'));
    }, this.$('button, input'));
  }

  private tableOf({ overAllWinning, matches, winningValues }: PayTableRow) {
    // A text such as "1:6.53" is split into 1 and 6.53, and the second part is rounded to 7.
    const [wins = '', plays] = overAllWinning.split(':');
    return {
      chance: format(texts.keno.chanceToWin, wins, Math.round(Number(plays))),
      rows: matches.map((match, index) => {
        // `matches` and `winningValues` belong together by position. A prize that `prizeOf` cannot
        // give is shown as an empty text.
        const cents = prizeOf(winningValues[index], this.stake);
        return { match, prize: cents === undefined ? '' : shortAmount(cents) };
      }),
    };
  }
}
