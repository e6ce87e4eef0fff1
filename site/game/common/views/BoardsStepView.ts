/*
 * Runs the step where a wager gets its boards, through quick picks, shaking the device or the
 * number picker. The rows live in the shared wager model; the view adds two fields of its own, one
 * for the board that can be brought back and one for a draw under way. Changes end in
 * `showBoards`, which redraws the list and adjusts buttons, notices and the amount from those
 * three. Boards that were added or edited arrive through `updateTicket`, called directly after a
 * draw or by a message. Focus is moved by hand because redrawing removes the elements that held
 * it.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { $, type DomEvent } from 'site/core/framework';
import BallsSubTmpl from 'site/core/templates/BallsSubTmpl.html';
import { dclickTimeout } from 'site/core/utils/common/guards';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ShakeManager } from 'site/core/utils/plugins/ShakeManager';
import { bringBallsIn } from 'site/core/views/bringBallsIn';
import { pageVisit } from 'site/core/views/pageVisit';
import type { Row } from 'site/externalServices/qz/models/Wager';
import type { GameConfig } from 'site/game/common/GameConfig';
import BoardsStepTmpl from 'site/game/common/templates/BoardsStepTmpl.html';
import ComingPlayTmpl from 'site/game/common/templates/ComingPlayTmpl.html';
import RemovedPlayTmpl from 'site/game/common/templates/RemovedPlayTmpl.html';
import TotalTmpl from 'site/game/common/templates/TotalTmpl.html';
import { flattenRow, reachedMaxNumberOfBoards } from 'site/game/common/utils/wager/boards';
import { completeWager } from 'site/game/common/utils/wager/newWager';
import { drawNumbers } from 'site/game/common/utils/wager/quickPicks';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { DrawGameSummaryView } from './DrawGameSummaryView';

const { EVENTS } = MessageBus;

/** In milliseconds, the longest time between its taps. */
const DOUBLE_TAP = 400;

/** The step on which a wager gets its boards, which players call plays: drawn for them, or chosen in the number picker. */
export class BoardsStepView extends DrawGameSummaryView {
  /** The board that was removed last, until the next change. */
  declare private removed: { row: Row; index: number } | undefined;
  /** A board is on its way. */
  declare private isDrawing: boolean;

  /**
   * An edited wager goes back to the page it came from, a new one to the step before.
   */
  get backUrl() {
    return this.isEditing ? WagerManager.getPageOfEdited() : this.routeTo(this.step - 1);
  }

  /** Asked where the way back leaves the plays behind. */
  get backConfirmMessage(): string | undefined {
    return texts.leaveBoardSelectionWarning;
  }

  override events(): Record<string, string | ((event: DomEvent) => unknown)> {
    return {
      'click [data-qz-selector=quickPick]': 'quickPick',
      'click [data-qz-selector=handpicked]': 'addBlankTicket',
      'click [data-qz-selector=edit-row]': 'editBoard',
      // The plays below move up: the second of two quick taps would meet one of them.
      'click [data-qz-selector=delete-row]': dclickTimeout(this.deleteTicket, DOUBLE_TAP),
      'click [data-qz-selector=undoDelete]': 'undoDelete',
      'click [data-qz-selector=goToNextStep]': 'goToNextStep',
      'click [data-qz-selector=cancelWizard]': 'cancelWizard',
    };
  }

  override messageBusEventHandlers() {
    return {
      ...super.messageBusEventHandlers(),
      [EVENTS.DRAW_GAME_UPDATE_TICKET]: this.updateTicket,
      [EVENTS.POPUP_HAS_CLOSED]: this.passFocusOn,
    };
  }

  /**
   * The two fields are merely declared and have no initial values, so they are set here. An
   * `isDrawing` left true would make `drawBoard` return at once.
   */
  override prepare() {
    this.removed = undefined;
    this.isDrawing = false;
    this.initWager();
  }

  /**
   * Shaking is for players who did not come to pick by hand. A wager that already has boards gets
   * no further one; an empty one opens the picker or starts a draw, which is not awaited, so a
   * slow draw does not hold up the page.
   */
  override async handlePageChange(game: GameConfig, pickMethod?: string, editMode?: string) {
    await super.handlePageChange(game, pickMethod, editMode);
    if (pickMethod !== 'handpicked') this.initShake();
    if (this.getWagerModel().get('rows').length) return;
    if (pickMethod === 'handpicked') this.addBlankTicket();
    else void this.drawBoard();
  }

  override render() {
    this.renderPanels({ backUrl: this.backUrl, backConfirmMessage: this.backConfirmMessage });
    // The total is left empty here, since `showBoards` ends by updating the amount.
    this.renderTemplate(BoardsStepTmpl, {
      game: this.game,
      header: this.wizardHeader(),
      playCost: this.flow.formatCost(this.getWagerModel().get('stake'), this.getWagerModel()),
      totalBar: TotalTmpl({ label: texts.total, total: '' }),
    });
    // Fills elements that the template has just created, so it can't come earlier.
    this.showBoards();
    return this;
  }

  /**
   * Without the stop, a shake could still draw boards for a view that is gone.
   */
  override onViewRemove() {
    ShakeManager.stop();
    super.onViewRemove();
  }

  quickPick() {
    this.track('games-quick_pick');
    return this.drawBoard();
  }

  /** Adds one board that is drawn for the player. */
  async drawBoard() {
    const wager = this.getWagerModel();
    // One draw at a time: a tap or shake during a draw is dropped, not queued, and so is one on a
    // full wager.
    if (this.isDrawing || reachedMaxNumberOfBoards(wager)) return;
    const control = this.$('[data-qz-selector=quickPick]').addClass('is-loading');
    // A copy of the game that asks for as many numbers as the wager has spots; the shared
    // configuration is not changed.
    const game = { ...this.game, minPrimarySelections: wager.getSpots() };
    this.isDrawing = true;
    // `isDrawing` must be true by now, as `showBoards` shows the placeholder for a first board
    // only then.
    if (!wager.get('rows').length) this.showBoards();
    try {
      const numbers = await this.whileShown(drawNumbers(wager, game, 1));
      // The flag tells whether the game has secondary numbers.
      wager.addRowsFromQuickPicks(numbers, !!this.game.minSecondarySelections);
      this.updateTicket();
    } catch (error) {
      this.showFailure(error);
    }
    control.removeClass('is-loading');
    this.isDrawing = false;
    // After a failed first draw the placeholder still stands; with `isDrawing` off this call
    // replaces it by the request to select a board.
    if (!wager.get('rows').length) this.showBoards();
  }

  initShake() {
    // Shakes are ignored while a popup is open, where a new board would appear unseen behind it.
    // The full wager is checked here too, before the event is tracked.
    const shaken = () => {
      if (PopupViewManager.isPopupOpen() || reachedMaxNumberOfBoards(this.getWagerModel())) return;
      this.track('games-quick_pick_shake');
      void this.drawBoard();
    };
    ShakeManager.start(shaken, () =>
      this.showAlert(texts.cannotInitializeShakeFeature, texts.failureCallbackGenericTitle),
    );
  }

  addBlankTicket() {
    this.track('games-select_numbers');
    // Null asks for a new board, where `editBoard` passes the index of an existing one.
    this.openNumberPickerPopup(null);
  }

  editBoard(event: DomEvent) {
    this.track('games-edit_ticket');
    this.openNumberPickerPopup(Number($(event.currentTarget).attr('data-row-index')));
  }

  /** A board has been added or changed, and with it perhaps which add-on the wager can have. */
  updateTicket() {
    const rows = completeWager(this.getWagerModel(), this.game).get('rows');
    // Compares with the tickets still on the page, so it has to be read before the redraw. Three
    // rows against two tickets mean an addition; three against three, an edit.
    const hasNewBoard = rows.length > this.$('[data-qz-selector=wager-ticket]').length;
    // The remembered index belongs to the list as it was, so any added or changed board ends the
    // offer to undo.
    this.removed = undefined;
    this.showBoards();
    if (hasNewBoard) {
      this.track('games-add_ticket');
      this.$('[data-qz-selector=addedPlay]').text(texts.ariaLabel.wizzadRowAdded + flattenRow(rows.at(-1)).join(' '));
      // A new board is the last in the list, so the last ticket is the one to animate.
      bringBallsIn(this.$('[data-qz-selector=wager-ticket]').last(), MobileConfig.betslipQPAnimationType, this.game);
      if (rows.length > 1) this.$('[data-qz-selector=addAnotherRow]')[0]?.scrollIntoView({ block: 'nearest' });
      this.passFocusOn();
    }
    // One number picked by hand is enough to leave the quick pick mode. The switch changes
    // `pickMethod`, so it doesn't run again on the next update.
    if (this.pickMethod === 'quickpick' && this.getWagerModel().hasHandpickedNumber()) this.switchToHandpicked();
  }

  deleteTicket(event: DomEvent) {
    this.track('games-delete_ticket');
    const index = Number($(event.currentTarget).attr('data-index'));
    const wager = this.getWagerModel();
    // Remembered before the removal, because afterwards the same index holds the next board or
    // nothing.
    this.removed = { index, row: wager.get('rows')[index] as Row };
    wager.removeRow(index);
    this.showBoards();
    // The button exists only after the redraw. The focus goes there since the button that was
    // tapped has been removed with its board.
    this.$('[data-qz-selector=undoDelete]').trigger('focus');
  }

  undoDelete() {
    const { index, row } = this.removed as { row: Row; index: number };
    // Works on a copy and hands the model the finished list. With A and C left and B removed from
    // index 1, the splice gives A, B, C again.
    const rows = [...this.getWagerModel().get('rows')];
    rows.splice(index, 0, row);
    this.getWagerModel().set({ rows });
    // Cleared before the redraw, or the offer would be shown once more beside the restored board.
    this.removed = undefined;
    this.showBoards();
    this.$('[data-qz-selector=edit-row]').eq(index).trigger('focus');
  }

  /** The last play takes away the buttons that add one: who was on them goes on with "Continue". */
  private passFocusOn() {
    // Focus counts as lost when it fell back to the page or heading, or sits on a disabled button
    // that adds boards. A player who is on another control is not moved.
    const isLost = $(document.activeElement as HTMLElement).is('body, h1, [data-qz-selector=addAnotherRow] :disabled');
    if (isLost && reachedMaxNumberOfBoards(this.getWagerModel()))
      this.$('[data-qz-selector=goToNextStep]').trigger('focus');
  }

  private track(command: string) {
    SiteAnalyticsManager.execute(command, { game: this.game.apiName });
  }

  private showBoards() {
    const wager = this.getWagerModel();
    const rows = wager.get('rows');
    const isFull = reachedMaxNumberOfBoards(wager);
    // The placeholder is for a first board alone; later draws leave the present boards in view.
    const isFirstComing = this.isDrawing && !rows.length;
    const list = this.$('[data-qz-selector=wager-tickets]').html(isFirstComing ? this.comingPlay() : this.plays(rows));
    // Follows the redraw, which has wiped the list. The board now at the removed index is the one
    // that moved up; it is undefined when the last board went, and the offer is then appended.
    if (this.removed) this.offerUndo(list.children().get(this.removed.index), this.removed.index);

    // An explicit false in the game suppresses the message; the buttons then stay visible but
    // disabled instead of being hidden.
    const tellsLimit = isFull && this.game.showPlayLimitReachedMessage !== false;
    this.$('[data-qz-selector=addAnotherRow]').prop('hidden', tellsLimit).find('button').prop('disabled', isFull);
    // A reached limit goes first; then boards or a coming one need no notice, and an empty wager
    // asks for a board.
    const notice = tellsLimit ? texts.PurchaseLimitMsg : rows.length || isFirstComing ? '' : texts.selectOneBoardMsg;
    this.$('[data-qz-selector=wager-ticket-info]').html(notice && `${notice}.`);
    this.$('[data-qz-selector=goToNextStep]').prop('disabled', !rows.length);
    this.$('[data-qz-selector=numberOfPlays]').html(`${texts.numberOfPlays}: ${rows.length}`);
    this.updateAmount();
  }

  /**
   * The number of balls is taken from the first row, so it is undefined for an empty list.
   */
  private plays(rows: Row[]) {
    const { classname, i18n } = this.game;
    return this.compileTemplate(BallsSubTmpl, {
      classname,
      secondaryName: i18n?.secondaryBallName,
      rows: rows.map(flattenRow),
      numbers: [{ numBalls: rows[0]?.primary.length }],
    });
  }

  private comingPlay() {
    // As many places as the drawn board will fill: 5 spots and 1 secondary number give 6. Either
    // count may be missing and then adds 0.
    const numbers = (this.getWagerModel().getSpots() ?? 0) + (this.game.minSecondarySelections ?? 0);
    return this.compileTemplate(ComingPlayTmpl, { numbers });
  }

  /** In the place of the board that went, so that a second tap there meets nothing. */
  private offerUndo(next: HTMLElement | undefined, index: number) {
    // Indexes start at 0, but the message counts plays from 1.
    const offer = this.compileTemplate(RemovedPlayTmpl, { message: format(texts.wagerWizard.playRemoved, index + 1) });
    if (next) $(next).before(offer);
    else this.$('[data-qz-selector=wager-tickets]').append(offer);
  }

  /**
   * Keeps the method, the shaking, the address and the header in step. `pickMethod` is set first,
   * ahead of the header's update.
   */
  private switchToHandpicked() {
    this.pickMethod = 'handpicked';
    ShakeManager.stop();
    pageVisit.keepAt(NavigationUtils.getCurrentRoute().replace('quickpick', 'handpicked'));
    this.updateWizardHeader();
  }
}
