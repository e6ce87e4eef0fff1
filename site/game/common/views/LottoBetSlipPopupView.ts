/*
 * Lets the player pick the numbers of a board and writes them into the wager's rows. The picker
 * holds the chosen numbers and knows which part is being filled; balls, buttons and header are
 * redrawn from it after a change. createEl must run before the handlers, since it builds both the
 * picker and the balls. Confirming the main numbers leads on to the extra one or, in games without
 * it, straight to saving. Saving replaces or appends a row and then announces it on the bus.
 */
import { $, type DomEvent, type Fields } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BallsSubView } from 'site/core/views/BallsSubView';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { NumberPickerWidget } from 'site/core/widgets/NumberPickerWidget';
import type { Row } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import BetslipHotAndColdWidgetTmpl from 'site/game/common/templates/BetslipHotAndColdWidgetTmpl.html';
import LottoBetSlipPopupTmpl from 'site/game/common/templates/LottoBetSlipPopupTmpl.html';
import { countTap } from 'site/game/common/utils/countTap';
import {
  getPrimaryNumbers,
  getSecondaryNumbers,
  reachedMaxNumberOfBoards,
  sortRow,
} from 'site/game/common/utils/wager/boards';
import { arePickSelectionsValid, getPickGamesErrorMessage } from 'site/game/common/utils/wager/digitRules';
import { texts } from 'site/nls/i18n';
import './numberPicker.css';

/** What the popup is opened with. */
export interface NumberPickerRequest {
  game: GameConfig;
  /** Its boards are changed in place; "updateTicket" on the bus tells that they were. */
  wagerModel: WagerModel;
  /** Null for a new board. */
  boardNumber: number | null;
  /**
   * Where given, it takes the place of the wager's spots, both in the picker and in the header. A
   * 0 counts as given.
   */
  minPrimarySelections?: number;
}

/** The numbers of one board, chosen by hand: the main ones, then the extra one of the games that have it. */
export class LottoBetSlipPopupView extends BasePopupView {
  /**
   * "declare" creates no field at runtime, so what a base constructor has set here isn't
   * overwritten with undefined.
   */
  declare options: NumberPickerRequest & Fields;
  declare private picker: NumberPickerWidget;
  declare private balls: BallsSubView;

  override get popupType() {
    return 'number-picker';
  }

  override events() {
    return {
      'click #numberPickerWrap button': this.setBalls,
      'click #clearSelection': this.clearBoard,
      'click #primaryConfirmButton': this.primaryConfirmHandler,
      'click #secondaryConfirmButton': this.secondaryConfirmHandler,
      'click #secondaryBackButton': this.showPrimary,
      'click [data-qz-selector=addAnotherRow]': this.secondaryAddPlayHandler,
      'click [data-qz-selector=delete]': this.deleteNumber,
    };
  }

  override getTemplate() {
    return LottoBetSlipPopupTmpl;
  }

  override createEl(selector?: string, params?: Fields) {
    // Comes first because the lookups below need the popup's element to be there.
    super.createEl(selector, params);
    const { game, wagerModel, boardNumber, minPrimarySelections } = this.options;
    const primary = {
      count: minPrimarySelections ?? wagerModel.getSpots() ?? 0,
      low: game.primarySelectionsLowNumber ?? 0,
      high: game.primarySelectionsHighNumber ?? 0,
    };
    // A game without an extra number ends up with a count of 0 here, and primaryConfirmHandler
    // tests the same setting to decide whether there is a second part.
    const secondary = {
      count: game.minSecondarySelections ?? 0,
      low: game.secondarySelectionsLowNumber ?? 0,
      high: game.secondarySelectionsHighNumber ?? 0,
    };
    this.picker = new NumberPickerWidget(this.$('#numberPickerWrap'), { primary, secondary }, game.isPickGame);
    // The order matters: refuse marks group 0 for the main numbers and group 1 for the extra one.
    const groups = [{ numBalls: primary.count }, { numBalls: secondary.count, class: game.classname }];
    this.balls = this.addPart(new BallsSubView({ numbers: groups }));
    this.$('#balls').append(this.balls.el);

    const edited = boardNumber === null ? undefined : wagerModel.get('rows')[boardNumber];
    // The lists are copied, so that taps which add or remove numbers work on the picker's own
    // lists and closing without confirming leaves the wager's row alone. This has to happen before
    // begin, which draws the balls from the picker.
    if (edited) this.picker.numbers = { primary: [...edited.primary], secondary: [...edited.secondary] };
    this.begin();
    // Not awaited, so numbers can be picked while the statistics are still loading.
    void this.renderHotAndCold();
    return this.$el;
  }

  setBalls(event: DomEvent) {
    this.picker.clickNumber(Number($(event.currentTarget).attr('data-number')));
    this.showNumbers();
  }

  deleteNumber() {
    this.picker.deleteLast();
    this.showNumbers();
  }

  clearBoard() {
    this.track('clear');
    this.picker.clearNumbers();
    this.showNumbers();
  }

  /**
   * Checks that the board is full before it applies the digit rules, which concern pick games
   * alone. The confirmation is counted once both checks have passed, so refused attempts aren't.
   */
  primaryConfirmHandler() {
    const { game, wagerModel } = this.options;
    if (!this.picker.isPrimaryFilled()) return this.refuse(texts.formValidateRequired);
    const digits = getPrimaryNumbers(this.picker.numbers);
    if (game.isPickGame && !arePickSelectionsValid(wagerModel, digits))
      return this.refuse(getPickGamesErrorMessage(wagerModel));
    this.track('confirm');
    if (game.minSecondarySelections) this.showSecondary();
    else this.saveBoardAndClose();
  }

  secondaryConfirmHandler() {
    if (this.picker.isSecondaryFilled()) this.saveBoardAndClose();
    else this.refuse(texts.formValidateRequired);
  }

  /** Keeps the board and goes on with the next one, as long as the wager takes more. */
  secondaryAddPlayHandler() {
    if (!this.picker.isSecondaryFilled()) return this.refuse(texts.formValidateRequired);
    // The row is saved before the limit is tested, so the board just finished is counted too. If
    // there is room, the picker is emptied before begin redraws the balls and raises the play
    // number.
    this.saveBoard();
    if (reachedMaxNumberOfBoards(this.options.wagerModel)) return this.close();
    this.picker.clearNumbers();
    this.begin();
  }

  showPrimary() {
    this.picker.displayPrimary();
    this.showPart();
  }

  private track(label: string) {
    countTap(this.options.game, 'spots picker', label);
  }

  private begin() {
    const { boardNumber, wagerModel } = this.options;
    // Rows count from 0, plays from 1: editing row 1 shows 2, and a new board after two saved rows
    // shows 3.
    this.$('[data-qz-selector=playNumber]').text((boardNumber ?? wagerModel.get('rows').length) + 1);
    this.showPrimary();
  }

  private showSecondary() {
    this.picker.displaySecondary();
    this.showPart();
  }

  /**
   * Reads the mode from the picker, so the picker must be switched before this is called.
   */
  private showPart() {
    const isPrimary = this.picker.getMode() === 'primary';
    this.$('#lottoBetslipPopup-primary-buttons').prop('hidden', !isPrimary);
    this.$('#lottoBetslipPopup-secondary-buttons').prop('hidden', isPrimary);
    // Hidden while a board is edited, because saveBoard would write the next board over the same
    // row.
    this.$('#lottoBetslipPopup-secondary-buttons [data-qz-selector=addAnotherRow]').prop(
      'hidden',
      this.options.boardNumber !== null,
    );
    // Moving the focus to the header lets a screen reader announce the new task.
    this.$('#lottoBetslipPopupHeader').html(this.task(isPrimary)).trigger('focus');
    this.showNumbers();
  }

  /** "Select 5 Numbers:", "Select Power Ball". */
  private task(isPrimary: boolean) {
    // A main count of 5 gives "Select 5 Numbers", and a single extra number is called by its own
    // name instead of being counted. Keno names an upper limit, with the singular for a count of
    // 1.
    const { game, wagerModel, minPrimarySelections } = this.options;
    const count = isPrimary ? (minPrimarySelections ?? wagerModel.getSpots() ?? 0) : (game.minSecondarySelections ?? 0);
    if (game.isKeno) return `${texts.selectUpTo} ${count} ${count === 1 ? texts.wagerWizard.oneNumber : texts.numbers}`;
    const what = isPrimary || count > 1 ? `${count} ${texts.numbers}` : game.i18n?.secondaryBallName;
    return `${texts.select} ${what}`;
  }

  /** A button that isn't due yet still answers, so it is only marked. */
  private showNumbers() {
    const { numbers } = this.picker;
    this.balls.renderBalls(getPrimaryNumbers(numbers), getSecondaryNumbers(numbers));
    // A message from refuse therefore lasts until the next change of numbers or part.
    this.$('[data-qz-selector=numberPickerError]').empty();
    this.$('#primaryConfirmButton').attr('aria-disabled', String(!this.picker.isPrimaryFilled()));
    this.$('#secondaryConfirmButton, #lottoBetslipPopup-secondary-buttons [data-qz-selector=addAnotherRow]').attr(
      'aria-disabled',
      String(!this.picker.isSecondaryFilled()),
    );
  }

  private refuse(message: string) {
    this.$('[data-qz-selector=numberPickerError]').text(message);
    this.balls.highlightErrorFields(this.picker.getMode() === 'primary' ? 0 : 1);
  }

  private saveBoardAndClose() {
    this.saveBoard();
    this.close(undefined, false);
  }

  private saveBoard() {
    const { game, wagerModel, boardNumber } = this.options;
    const board: Row = { ...this.picker.numbers };
    // Sorting is the rule, also where the setting is missing; a game has to say false to keep the
    // digits in the order of the taps.
    if (game.sortNumbersForStoring !== false) sortRow(board);
    const rows = [...wagerModel.get('rows')];
    // Without a board number the index equals the length, which appends: with two rows the new one
    // becomes row 2. With a number, the row at that place is replaced.
    rows[boardNumber ?? rows.length] = board;
    wagerModel.set({ rows });
    // Sent after the rows are set, so listeners that read the wager find the new board.
    MessageBus.publish(MessageBus.EVENTS.DRAW_GAME_UPDATE_TICKET);
  }

  /** Nothing depends on these: without them their place stays empty. */
  private async renderHotAndCold() {
    const { game } = this.options;
    // A failed request is turned into a missing model, which ends the method below without a
    // message to the player.
    const { model } = await services.getDrawStatistics(game.apiName ?? '').catch(() => ({ model: undefined }));
    const statistics = model?.get(game.apiName ?? '');
    if (!statistics) return;
    const { hotNumbers, coldNumbers } = texts.hotAndCold;
    const parts = [
      {
        name: hotNumbers,
        icon: 'flame',
        numbers: statistics.getPrimaryHotNumbers(game),
        extra: statistics.getSecondaryHotNumbers(game),
      },
      {
        name: coldNumbers,
        icon: 'snowflake',
        numbers: statistics.getPrimaryColdNumbers(game),
        extra: statistics.getSecondaryColdNumbers(game),
      },
    ];
    this.$('#hotAndColdWidget').html(BetslipHotAndColdWidgetTmpl({ parts }));
  }
}
