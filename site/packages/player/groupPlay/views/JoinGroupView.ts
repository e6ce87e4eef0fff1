/*
 * Lets a player join a group with numbers of their own. `handlePageChange` reads the group, its
 * draws and its game, and sets every field that the rest relies on before it calls `changePage`.
 * Each change to the numbers, whether by quick pick or by the popup's message over the bus, ends
 * in `updateTicket`, which redraws the boards and has `checkForm` judge the form again. The
 * wager's rows are the state they share. `joining` holds the same rows outside the view, so that
 * they are still there when the player comes back to this group.
 */
import type { DomEvent } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { startCountdowns } from 'site/core/widgets/countdowns';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { GroupModel } from 'site/externalServices/qz/models/GroupModel';
import type { Row } from 'site/externalServices/qz/models/Wager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { GroupPlayServiceManager } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import type { GameConfig } from 'site/game/common/GameConfig';
import { asBuyer } from 'site/game/common/utils/purchase/buyer';
import { generateBoard } from 'site/game/common/utils/wager/boardRows';
import { fillWithQuickPicks, requireGame } from 'site/game/common/utils/wager/quickPicks';
import { LottoBetSlipPopupView } from 'site/game/common/views/LottoBetSlipPopupView';
import { texts } from 'site/nls/i18n';
import JoinGroupTmpl from '../templates/JoinGroupTmpl.html';
import { groupHeading, readDraws, routeOfGroup } from '../utils/GroupPlayUtils';
import { joining } from '../utils/groupDraft';
import { joinAndPurchase } from '../utils/groupPurchases';
import { memberships } from '../utils/memberships';
import { GroupPageView } from './GroupPageView';

/** The player buys a copy of the group's wager, with numbers of their own. */
export class JoinGroupView extends GroupPageView {
  declare private group: GroupModel;
  declare private draws: DrawInfoCollection;
  declare private game: GameConfig;
  /**
   * Comes from the group, but `handlePageChange` replaces its rows, so that from then on it holds
   * the player's numbers.
   */
  declare private wager: WagerModel;
  /** The captain's boards, which tell how many numbers each takes. */
  declare private patterns: Row[];
  /**
   * Needs 'true' as the second part of the route. Only an `isMember` of exactly false takes the
   * invitation away; an undefined one leaves it standing.
   */
  declare private isInvited: boolean;
  declare private validation: FormValidation;

  override events() {
    return {
      'click [data-qz-selector=quickPickBtn]': this.quickPick,
      'click [data-qz-selector=edit-row]': this.editRow,
      'change [name=confirmation]': this.checkForm,
      'submit form': this.purchase,
    };
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.DRAW_GAME_UPDATE_TICKET]: this.updateTicket };
  }

  override async handlePageChange(id: string, invited?: string) {
    const { model: group } = await GroupPlayServiceManager.getGroupDetails(id);
    // The browser's way back leads here from the receipt.
    if (memberships.check(group) === 'paid') return NavigationUtils.replace(routeOfGroup(id, true));
    this.group = group;
    // The address may be that of an invitation to somebody else.
    this.isInvited = invited === 'true' && group.get('isMember') !== false;
    // Neither read needs the other, so they run side by side. If one fails, the page doesn't
    // change.
    [this.draws, this.game] = await Promise.all([readDraws(this.group), requireGame(this.group.getGameName())]);
    this.wager = this.group.getWagerModel();
    // Has to be read before the rows are replaced below, since the numbers per board are known
    // from here alone.
    this.patterns = this.wager.get('rows');
    // A detour, as to the cashier, costs no numbers.
    const rows = joining.groupId === id ? joining.rows : this.patterns.map(() => ({ primary: [], secondary: [] }));
    this.wager.set({ rows });
    // The draft now belongs to this group. Rows left from another group fail the comparison of ids
    // above and are overwritten here.
    Object.assign(joining, { groupId: id, rows });
    await this.changePage();
  }

  override render() {
    const backUrl = routeOfGroup(this.group.id, false);
    this.renderPlainHeader({ backUrl }).renderTemplate(JoinGroupTmpl, {
      backUrl,
      heading: groupHeading(this.group, this.draws),
      classname: this.game.classname,
      total: inDollars(this.group.getCostToJoin()),
    });
    startCountdowns(this.$el);
    // Comes before `updateTicket`, which ends in `checkForm` and needs the validation there.
    this.validation = validateForm(this.$('form')[0] as HTMLFormElement, { rules: {} });
    this.updateTicket();
    return this;
  }

  /**
   * An empty board is drawn from the captain's row at the same place, with its numbers hidden.
   * With rows of 0 and 5 primary numbers, the first board uses `patterns[0]` and the second its
   * own row.
   */
  private updateTicket() {
    joining.rows = this.wager.get('rows');
    const boards = joining.rows.map((row, index) => {
      const hideNumbers = isEmpty(row);
      const shown = hideNumbers ? (this.patterns[index] as Row) : row;
      return generateBoard(this.game, shown, index, { controls: 'quickPick', hideNumbers });
    });
    this.$('[data-qz-selector=boards]').html(boards.join(''));
    // Any change takes the notice away, even while boards are still empty; `purchase` brings it
    // back.
    this.$('[data-qz-selector=boardsMissing]').prop('hidden', true);
    this.checkForm();
  }

  /** Fills this board alone. */
  private quickPick({ currentTarget }: DomEvent) {
    const { wager } = this;
    const index = Number(currentTarget.dataset.qzIndex);
    // If the captain's second board has 7 primary numbers, a quick pick at index 1 asks for 7.
    const game = { ...this.game, minPrimarySelections: this.patterns[index]?.primary.length };
    return this.carryOut(async () => {
      // Drawn on a clone, so the wager keeps its rows until the numbers have come.
      const [drawn] = (await this.whileShown(fillWithQuickPicks(wager.clone(), game, 1))).get('rows');
      // The rows are read again after the wait, so changes made meanwhile to other boards survive.
      // With index 1 of three boards, 0 and 2 keep their rows; if nothing was drawn, 1 does too.
      wager.set({ rows: wager.get('rows').map((row, place) => (place === index && drawn) || row) });
      this.updateTicket();
      // The redraw has replaced the button that was pressed, so the focus goes to its successor on
      // the same board.
      this.$('[data-qz-selector=quickPickBtn]').eq(index).trigger('focus');
    }, this.$('[data-qz-selector=boards] button'));
  }

  /**
   * The popup works on this very wager, not on a clone, and `updateTicket` reads the rows from it
   * when the message comes.
   */
  private editRow({ currentTarget }: DomEvent) {
    const boardNumber = Number(currentTarget.dataset.qzIndex);
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: LottoBetSlipPopupView,
      createElPopupSelector: '#lottoBetslipPopup',
      game: this.game,
      wagerModel: this.wager,
      boardNumber,
      minPrimarySelections: this.patterns[boardNumber]?.primary.length,
    });
  }

  /**
   * The button is only marked as disabled and can still be pressed, so that `purchase` gets to
   * show what is missing.
   */
  private checkForm() {
    const isReady = this.validation.passes() && !this.wager.get('rows').some(isEmpty);
    this.$('[type=submit]').attr('aria-disabled', String(!isReady));
    return isReady;
  }

  private purchase(event: DomEvent) {
    event.preventDefault();
    const rows = this.wager.get('rows');
    for (const [index, row] of rows.entries()) this.$('.board__line').eq(index).toggleClass('is-empty', isEmpty(row));
    this.$('[data-qz-selector=boardsMissing]').prop('hidden', !rows.some(isEmpty));
    this.validation.check();
    // A submit gets here even when the button is marked as disabled, so this line is what stops an
    // incomplete purchase.
    if (!this.checkForm()) return;
    // The purchase below gets a clone, so that later edits on the page don't reach it.
    if (Session.isSelfExcluded) this.showAlert(texts.selfExcludedCondition, texts.failureCallbackGenericTitle);
    else void asBuyer(() => joinAndPurchase(this.group, this.wager.clone(), this.isInvited));
  }
}

/**
 * Secondary numbers don't count: a row with none but those is still empty.
 */
const isEmpty = ({ primary }: Row) => !primary.length;
