import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { getStepClass } from 'site/core/utils/common/gamePages';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { type BusHandler, MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { isSameGame } from 'site/externalServices/qz/utils/gameRules';
import type { GameConfig } from 'site/game/common/GameConfig';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import WizardHeaderTmpl from 'site/game/common/templates/WizardHeaderTmpl.html';
import { getDrawDate, getTopPrizes, type TopPrize } from 'site/game/common/utils/draws/nextDraw';
import { firstDrawOf } from 'site/game/common/utils/wager/firstDrawOf';
import { completeWager, createWager } from 'site/game/common/utils/wager/newWager';
import { calculateSubscriptionPrice, calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import type { Choice } from 'site/game/common/WagerOption';
import { playFlow, type WizardFlow } from 'site/game/common/WizardFlow';
import { texts } from 'site/nls/i18n';
import { ChoicePopupView } from './ChoicePopupView';
import { LottoBetSlipPopupView } from './LottoBetSlipPopupView';

interface Headline {
  prize?: TopPrize;
  drawDate?: string;
  /** In which the wager plays first; games with a draw every few minutes name none. */
  draw?: DrawInfoModel;
}

/** Flows offer different options, so none takes over a wager that another has begun. */
const begunIn = new WeakMap<WagerModel, WizardFlow>();

/**
 * Under every step of every wizard. The wager is none of its fields: it lies in `WagerManager`, and each step changes it
 * there. The family's first step begins it; all others find it, or are left for the first.
 */
export class DrawGameSummaryView extends BaseView {
  declare game: GameConfig;
  /** How the player fills boards, or where they came from: "quickpick", "handpicked", "recent", "build". */
  declare pickMethod: string;
  /** The wager is one that was kept before: a favorite, or an item of the cart. */
  declare isEditing: boolean;
  /** The draw that the header names. */
  declare protected namedDraw: DrawInfoModel | undefined;

  override get className() {
    return 'stack';
  }

  override get viewName() {
    return this.game.classname;
  }

  override get bodyClass() {
    return 'page-wizard';
  }

  /** Its number in the wizard. */
  get step() {
    return 0;
  }

  /** Its place among the `stepNames`. */
  get stage() {
    return this.step;
  }

  get flow() {
    return playFlow;
  }

  /** The names of the wizard's steps, as markup. */
  stepNames(): string[] {
    return [];
  }

  override async handlePageChange(...route: [game: GameConfig, pickMethod?: string, editMode?: string]) {
    this.takeRoute(...route);
    await this.prepare();
    await this.changePage();
  }

  /** Before the wager is looked at: what an earlier visit has left would say how it is paid. */
  protected takeRoute(game: GameConfig, pickMethod = 'quickpick', editMode = '') {
    this.game = game;
    this.pickMethod = pickMethod;
    this.isEditing = editMode === 'edit';
  }

  override messageBusEventHandlers(): Record<string, BusHandler> {
    return {
      [MessageBus.EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE]: this.checkForUnknownWagers,
      [MessageBus.EVENTS.DRAW_HAS_CLOSED]: this.updateWizardHeader,
    };
  }

  /** Every step begins its drawing with this, when the step before has made room. */
  override renderPanels(settings: Fields) {
    const staysAfterLogin = this.step > 0;
    const ofFlow = this.flow.header?.(() => this.cancelWizard());
    return super.renderPanels({ staysAfterLogin, ...settings, ...ofFlow });
  }

  async checkForUnknownWagers() {
    if (!MobileConfig.enableWagerIdempotencyWizardCheck) return;
    const { offerUnknownWagers } = await import('site/game/common/utils/purchase/unknownWagers');
    await offerUnknownWagers(this, this.game.apiName);
  }

  /** What must be done or known before the step is drawn. */
  prepare(): unknown {
    return undefined;
  }

  override updateTitle() {
    document.title = `${this.game.displayName} ${texts.betslipWizardTitle} ${this.step}`;
  }

  /** The one that is being built; a player who subscribes builds that of the subscription. */
  getWagerModel(): WagerModel {
    return this.getSubscriptionModel().get('wager') ?? WagerManager.getWagerModel();
  }

  getSubscriptionModel(): SubscriptionModel {
    return WagerManager.getSubscriptionModel();
  }

  /** Begins a new wager. */
  initModels() {
    const wager = createWager(this.game);
    if (this.flow.takesPoints) wager.set('paymentType', 'POINTS');
    begunIn.set(wager, this.flow);
    WagerManager.putWagerModel(wager);
    WagerManager.putSubscriptionModel(new SubscriptionModel());
  }

  /** Takes over the wager that the player brings along; boards of another game are none of this one. */
  initWager() {
    const wager = this.getWagerModel();
    const isOfFlow = (begunIn.get(wager) ?? playFlow) === this.flow;
    if (!isOfFlow || !isSameGame(wager.get('gameName') ?? '', this.game.apiName ?? '')) return this.initModels();
    if (!wager.get('rows').length) wager.populateRowsFromBoards();
    // One from elsewhere may have been paid in points, and is again.
    if (this.pickMethod !== 'recent' && !this.isEditing && !this.flow.takesPoints) wager.unset('paymentType');
    // The steps change the rows; the boards as they were once sent would go on telling of their quick picks.
    completeWager(wager.set('boards', []), this.game);
  }

  routeTo(step: number, ...parts: string[]) {
    return this.flow.routeTo(this.game, step, ...parts);
  }

  /** The game, what its next draw can pay, and how far the player has come. */
  wizardHeader(): string {
    const { draw, ...headline } = this.headline();
    this.namedDraw = draw;
    return this.compileTemplate(WizardHeaderTmpl, {
      game: this.game,
      ...headline,
      steps: this.stepNames().map((text, index) => ({
        text,
        look: getStepClass(index + 1, this.stage),
        isCurrent: index + 1 === this.stage,
      })),
    });
  }

  /** What the header says beside the game's logo, and below it. */
  headline(): Headline {
    const draw = firstDrawOf(this.getWagerModel(), this.game.apiName);
    const { firstDraw } = this.flow;
    const named = firstDraw ? firstDraw() : draw;
    return { draw, prize: getTopPrizes(this.game, named)[0], drawDate: getDrawDate(named) };
  }

  updateWizardHeader() {
    const place = this.$('[data-qz-selector=fixed-transition-part]');
    if (place.length) place.html(this.wizardHeader());
  }

  /** In cents, for all draws; where the player subscribes until further notice, for one. */
  calculateAmount(): number {
    const subscription = this.getSubscriptionModel();
    return subscription.get('wager')
      ? calculateSubscriptionPrice(subscription)
      : calculateWagerPrice(this.getWagerModel());
  }

  getTotalCost() {
    return this.flow.formatCost(this.calculateAmount(), this.getWagerModel());
  }

  /** Brings the bar at the bottom up to date. */
  updateAmount() {
    const subscription = this.getSubscriptionModel();
    const isForOneDraw = subscription.has('wager') && subscription.isPaidByTheDraw();
    this.$('[data-qz-selector=totalLabel]').html(isForOneDraw ? texts.costPerDraw : texts.total);
    this.$('[data-qz-selector=total]').text(this.getTotalCost());
  }

  goToNextStep() {
    NavigationUtils.redirect(this.routeTo(this.step + 1, this.pickMethod, this.isEditing ? 'edit' : 'create'));
  }

  /**
   * The picker writes into the wager and says so on the bus. Without `spots` the wager says how many numbers it takes.
   * It loads with the step, to open without network.
   */
  openNumberPickerPopup(boardNumber: number | null, spots?: number) {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: LottoBetSlipPopupView,
      createElPopupSelector: '#lottoBetslipPopup',
      game: this.game,
      wagerModel: this.getWagerModel(),
      boardNumber,
      minPrimarySelections: spots,
    });
  }

  openChoicePopup(choice: Choice, afterChoice: () => void) {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: ChoicePopupView,
      createElPopupSelector: choice.popup?.selector,
      choice,
      afterChoice,
    });
  }

  async recentWinners() {
    const { readWinners } = await import('site/game/common/utils/recentWinners');
    const slides = await this.whileShown(readWinners(this.game.classname.toLowerCase()));
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('./RecentWinnersPopupView'),
      createElPopupSelector: '#recentWinnersPopupTmpl',
      createElTemplateParams: { slides },
    });
  }

  async cancelWizard() {
    const question = { header: texts.leavePage, body: texts.leaveBoardSelectionWarning, confirmButtonLabel: texts.ok };
    if (!(await this.askToConfirm(question))) return;
    WagerManager.deleteWagerModel();
    WagerManager.deleteSubscriptionModel();
    FavoritesManager.resetState();
    NavigationUtils.redirect(this.routeTo(this.flow.firstStep));
  }
}
