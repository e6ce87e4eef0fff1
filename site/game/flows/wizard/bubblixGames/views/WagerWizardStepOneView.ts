/*
 * Lets the player fill a bubblix wager by hand, with all numbers at once or by quick pick. The
 * wager's rows are the only store of the numbers, and every change to them ends in `choose`, which
 * writes the rows, notes the way and draws again. A quick pick takes a detour: the popup asks for
 * a count, the platform draws the numbers, and these replace what was there.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { type ChosenNumber, numbersOf } from 'site/externalServices/qz/models/Wager';
import { countChange, countTap } from 'site/game/common/utils/countTap';
import { quickPickNumbers } from '../../fastDrawGames/quickPickNumbers';
import { NumbersStepView } from '../../fastDrawGames/views/NumbersStepView';
import { bubblixHeadline } from '../headline';
import WagerWizardStepOneTmpl from '../templates/WagerWizardStepOneTmpl.html';
import { SpotsPickerPopupView } from './SpotsPickerPopupView';
import './numbers.css';

/** What the player did last; nothing on arriving and after clearing. */
type Way = 'hand' | 'all' | 'quickPick' | undefined;

/**
 * `upTo(3)` gives 1, 2, 3; without a number the list is empty.
 */
const upTo = (last = 0) => Array.from({ length: last }, (_, index) => index + 1);

/** Each number that is ticked is a board of the wager. */
export class WagerWizardStepOneView extends NumbersStepView {
  /**
   * Kept in the view and not in the wager, so a wager that comes back for editing shows its
   * numbers with no button marked.
   */
  declare private way: Way;

  override headline() {
    return bubblixHeadline(this.game);
  }

  override events() {
    return {
      'change [name=number]': 'numbersSelected',
      'click [data-qz-selector=selectAll]': 'selectAllNumbers',
      'click [data-qz-selector=quickPickSelect]': 'quickPick',
      'click [data-qz-selector=clearAll]': 'clearAllNumbers',
      'click [data-qz-selector=goToStepTwo]': 'goOn',
    };
  }

  override prepare() {
    // The base class decides here whether the wager is kept or begun anew.
    super.prepare();
    this.way = undefined;
  }

  override draw() {
    const { game, way } = this;
    const { playQuickPickButton, selectBoxNumber, selectBoxNumbers } = game.i18n ?? {};
    const chosen = numbersOf(this.chosen);
    // Five numbers by hand or quick pick turn the quick pick label into a count of 5; after
    // "select all" or with nothing chosen it keeps its plain text.
    const isCounted = chosen.length && (way === 'hand' || way === 'quickPick');
    // Ticking by hand as many numbers as `maxBoards` allows counts as covering all, while a quick
    // pick of just as many does not.
    this.renderTemplate(WagerWizardStepOneTmpl, {
      words: game.i18n,
      header: this.wizardHeader(),
      numbers: upTo(game.primarySelectionsHighNumber),
      chosen,
      isAllCovered: (way === 'hand' || way === 'all') && chosen.length === game.maxBoards,
      isQuickPicked: way === 'quickPick',
      quickPickLabel: isCounted
        ? `<span class="sr-only">${playQuickPickButton}: </span>${chosen.length} ${chosen.length > 1 ? selectBoxNumbers : selectBoxNumber}`
        : playQuickPickButton,
    });
  }

  /** A number that is ticked by hand is no quick pick, even where it was one before. */
  numbersSelected({ currentTarget }: DomEvent) {
    const { value, checked } = currentTarget as HTMLInputElement;
    // The number is taken out first in either case, so a tick cannot add it twice. Unticking 7 of
    // 3 and 7 leaves 3, and the others keep their own `quickPick` mark.
    const others = this.chosen.filter(({ number }) => number !== Number(value));
    this.choose(checked ? [...others, { number: Number(value), quickPick: false }] : others, 'hand');
    countChange(this.game, 'Number of spots', value);
  }

  selectAllNumbers(event: DomEvent) {
    const { maxBoards = 0, primarySelectionsHighNumber = 0 } = this.game;
    this.trackTile(event);
    this.track('play_all');
    // The smaller limit wins: with 10 boards and 80 numbers, 1 to 10 are ticked. If either limit
    // is missing, it counts as 0 and nothing is chosen.
    this.replaceNumbers(upTo(Math.min(maxBoards, primarySelectionsHighNumber)), 'all');
  }

  clearAllNumbers(event: DomEvent) {
    this.trackTile(event);
    this.replaceNumbers([], undefined);
  }

  quickPick(event: DomEvent) {
    this.trackTile(event);
    this.track('play_quick_pick');
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: SpotsPickerPopupView,
      createElPopupSelector: '#spotsPickerPopup',
      createElTemplateParams: { values: upTo(this.game.maxBoards), game: this.game },
      // The popup calls this as a method of its options, so the arrow function is needed to keep
      // `this` on the view.
      closeCallback: (count: number) => this.quickPickSelect(count),
    });
  }

  goOn() {
    countTap(this.game, 'wager wizard navigation', 'continue');
    this.track('continue');
    this.goToStepTwo();
  }

  private get chosen(): ChosenNumber[] {
    return this.getWagerModel()
      .get('rows')
      .flatMap(({ primary }) => primary);
  }

  private quickPickSelect(count: number) {
    this.track('selected_amount', { amount: count });
    // `quickPickNumbers` throws when it gets no numbers, so `replaceNumbers` is not reached and
    // the earlier choice stays.
    const pick = async () =>
      this.replaceNumbers(await this.whileShown(quickPickNumbers(this.game, count)), 'quickPick');
    return this.carryOut(pick, this.$('button:enabled, input'));
  }

  private replaceNumbers(numbers: number[], way: Way) {
    // Tracked for each replacement, so "select all" reports `play_all` and then `clear`.
    this.track('clear');
    this.choose(
      numbers.map((number) => ({ number, quickPick: way === 'quickPick' })),
      way,
    );
  }

  private choose(numbers: ChosenNumber[], way: Way) {
    // Drawn numbers come in the order of the draw: 7, 3 becomes the rows [3] and [7], one board
    // each. The sort changes the list it is given, so callers must pass one of their own.
    const rows = numbers.sort((a, b) => a.number - b.number).map((number) => ({ primary: [number], secondary: [] }));
    this.getWagerModel().set({ rows });
    // Must be set before `draw`, which reads it for the button states and the label.
    this.way = way;
    this.draw();
  }

  private track(action: string, more = {}) {
    SiteAnalyticsManager.execute(`bubblix-game_${action}`, { game: this.game.apiName, ...more });
  }

  private trackTile({ currentTarget: { textContent } }: DomEvent) {
    countTap(this.game, 'Pick mode', parseAnalyticsLabel(textContent, true), parseAnalyticsLabel(textContent));
  }
}
