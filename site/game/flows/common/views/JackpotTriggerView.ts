/*
 * Lets a player compose a wager and name the jackpot amount from which a standing order buys it.
 * Once the base class has read the player's trigger, getData loads the levels, the estimate and
 * the wager, and the render that follows asks settings and totalBar for markup. From then on the
 * screen is drawn from wagerModel: a change goes into the model first, then through showWager, or
 * through updateView where the number of rows may differ. On Save the base class asks
 * standingOrder for the rule and the wager. Jackpot amounts are held in cents, and the field alone
 * counts in larger units.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { currencyFormatted, inDollars } from 'site/core/utils/common/money';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { TYPES } from 'site/externalServices/qz/models/TriggerModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import TotalTmpl from 'site/game/common/templates/TotalTmpl.html';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { reachedMaxNumberOfBoards } from 'site/game/common/utils/wager/boards';
import { calculateStake, calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { fillWithQuickPicks } from 'site/game/common/utils/wager/quickPicks';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { WagerUtils } from 'site/game/common/utils/wager/WagerUtils';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import JackpotTriggerTmpl from '../templates/JackpotTriggerTmpl.html';
import TriggerLevelsTmpl from '../templates/TriggerLevelsTmpl.html';
import { createTriggerWager, type Level, readEntries } from '../utils/triggers';
import { type TriggerKind, TriggerView } from './TriggerView';

/** What the field of the amount counts in: the largest unit that the game's levels reach. */
const UNITS = [
  { cents: 100_000_000, word: 'M' },
  { cents: 100_000, word: 'K' },
] as const;

/** In cents. No jackpot has come near it, so a higher amount is a slip that would never buy. */
const HIGHEST_JACKPOT = 500_000_000_000;

/** Buys the wager that the player composes here whenever the game's jackpot reaches an amount. */
export class JackpotTriggerView extends TriggerView {
  declare private wagerModel: WagerModel;
  declare private jackpots: Level[];
  /**
   * Undefined when no level reaches the smallest of UNITS; the field then counts in dollars.
   */
  declare private unit: (typeof UNITS)[number] | undefined;
  /**
   * In cents, and NaN when the game has no open draw.
   */
  declare private estimatedJackpot: number;

  /**
   * Built anew at each read, because the maximum depends on the unit that getData finds. With "M"
   * it is 500,000,000,000 / 100,000,000 = 5,000; in plain dollars it is 5,000,000,000.
   */
  override get kind(): TriggerKind {
    return {
      type: TYPES.WAGER_JACKPOT_TRIGGER,
      title: texts.triggers.jackpotTriggers,
      question: texts.triggers.doYouWantToEnableJackpotTriggers,
      amountField: 'minJackpotAmount',
      validation: {
        rules: {
          minJackpotAmount: {
            required: true,
            regex: /^\d+(\.\d+)?$/,
            min: 1,
            max: HIGHEST_JACKPOT / this.jackpotMultiplier,
          },
          numOfPlaysInput: { min: 1 },
        },
        messages: {
          minJackpotAmount: { regex: texts.formValidateNumber },
          numOfPlaysInput: texts.triggers.minBoardsValidation,
        },
      },
    };
  }

  /** Cents in one unit of the field. */
  private get jackpotMultiplier() {
    return this.unit?.cents ?? 100;
  }

  override events() {
    const indexOf = ({ currentTarget }: DomEvent) => Number(currentTarget.dataset.qzIndex);
    return {
      ...super.events(),
      'click [data-qz-selector=addPlay]': this.addPlay,
      'click [data-qz-selector=manualPick]': () => this.openNumberPicker(null),
      'click [data-qz-selector=quickPick]': this.addQPRow,
      'click [data-qz-selector=edit-row]': (event: DomEvent) => this.openNumberPicker(indexOf(event)),
      'click [data-qz-selector=deleteRowBtn]': (event: DomEvent) => this.deleteRow(indexOf(event)),
      'change [name=additionalOption]': this.toggleAdditionalOption,
    };
  }

  override messageBusEventHandlers() {
    // The handler takes nothing from the message, so the change must already be in wagerModel when
    // it arrives.
    return { [MessageBus.EVENTS.DRAW_GAME_UPDATE_TICKET]: this.updateView };
  }

  override handlePageChange(gameName: string) {
    WagerManager.deleteWagerModel();
    return super.handlePageChange(gameName);
  }

  override async getData() {
    const [draws, jackpots] = await Promise.all([
      GameConfigurationLoader.loadGameRuleSets(),
      readEntries<Level>(MobileConfig.cms.endPoints.triggerJackpotLevels, this.game, 'jackpots'),
    ]);
    // Without an open draw this is NaN, which is greater than no amount, so standingOrder then
    // adds no remark.
    this.estimatedJackpot = Number(draws.getOpenDrawByGameName(this.game.apiName ?? '')?.get('estimatedJackpot'));
    this.jackpots = jackpots;
    // UNITS runs from large to small, so the first match is the largest unit that a level reaches.
    // A level of 5,000,000,000 cents gives "M" and shows as 50.
    this.unit = UNITS.find(({ cents }) => jackpots.some(({ value }) => Number(value) >= cents));
    const stored = this.triggerModel?.get('actions')[0]?.wager;
    // The screen counts and lists rows, so a stored wager needs them filled from its boards before
    // anything is drawn.
    this.wagerModel = stored ? new WagerModel(stored).clone().populateRowsFromBoards() : createTriggerWager(this.game);
  }

  override settings() {
    // Needs what getData has set. The option shows as on if the wager has either the multiplier or
    // the add-on.
    return this.compileTemplate(JackpotTriggerTmpl, {
      game: this.game,
      levels: TriggerLevelsTmpl({ levels: this.jackpots }),
      unit: this.unit ? `${texts.currencySymbol} ${texts[this.unit.word]}` : texts.currencySymbol,
      costPerDraw: inDollars(calculateStake(this.wagerModel)),
      hasOption: this.wagerModel.get('multiplier') || this.wagerModel.get('addonPlayed'),
    });
  }

  /**
   * The total stays empty here because showWager writes it once the markup is on the page.
   */
  override totalBar() {
    const draws = this.wagerModel.get('duration');
    return TotalTmpl({
      label: draws > 1 ? format(texts.triggers.totalOfDraws, draws) : texts.triggers.total,
      total: '',
    });
  }

  override render() {
    super.render();
    // A stored wager is checked at once. A new one is just shown, so that the check of its number
    // of plays doesn't run before the player has done anything.
    if (this.triggerModel) this.updateView();
    else this.showWager();
    return this;
  }

  override toAmount(cents: number) {
    return cents / this.jackpotMultiplier;
  }

  override standingOrder() {
    // Rounding keeps the definition in whole cents: in dollars, 1.15 * 100 gives
    // 114.99999999999999, which becomes 115.
    const cents = Math.round(Number(this.field('minJackpotAmount').value) * this.jackpotMultiplier);
    const short = currencyFormatted(cents / 100, true, 0, MobileConfig.useTextForLargeEstimatedJackpots, false, 'K');
    // The name carries a shortened amount for reading, the definition the exact cents. The price
    // is worked out now, from the rows as they stand at saving. The remark is for an estimate that
    // is already above the chosen amount; an equal one gets none.
    return {
      rule: { name: `${this.game.apiName} Jackpot >= ${short}`, definition: `jackpot >= ${cents}` },
      wager: this.wagerModel.set('price', calculateWagerPrice(this.wagerModel)).toJSON(),
      remark: this.estimatedJackpot > cents ? texts.triggers.currentTriggerWillBeLaunchedLater : '',
    };
  }

  private addPlay({ currentTarget }: DomEvent) {
    // Anything but "true" counts as closed, so a button without the attribute opens the choices at
    // its first click.
    const isShown = currentTarget.ariaExpanded !== 'true';
    currentTarget.ariaExpanded = String(isShown);
    this.$('[data-qz-selector=waysToPlay]').prop('hidden', !isShown);
  }

  /**
   * Null asks for a new board, a number for the row at that index. The popup gets this view's own
   * model, not a copy, and its module loads when popupClass is called.
   */
  private openNumberPicker(boardNumber: number | null) {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('site/game/common/views/LottoBetSlipPopupView'),
      createElPopupSelector: '#lottoBetslipPopup',
      game: this.game,
      wagerModel: this.wagerModel,
      boardNumber,
    });
  }

  private addQPRow() {
    const wager = this.wagerModel;
    return this.carryOut(async () => {
      // The pick is drawn into a wager of its own, so the player's rows stay as they are. They are
      // read after the wait, so a row added or deleted meanwhile isn't undone.
      const drawn = await this.whileShown(fillWithQuickPicks(new WagerModel(), this.game, 1));
      wager.set('rows', [...wager.get('rows'), ...drawn.get('rows')]);
      this.updateView();
    }, this.$('[data-qz-selector=waysToPlay] button'));
  }

  private deleteRow(index: number) {
    this.wagerModel.removeRow(index);
    this.updateView();
    // The redraw has replaced the boards' markup, and with it the button that was clicked, so the
    // focus needs a new place.
    this.$('[data-qz-selector=addPlay]').trigger('focus');
  }

  /** The one switch stands for the multiplier and the add-on together. */
  private toggleAdditionalOption() {
    const isOn: boolean = this.$('[name=additionalOption]').prop('checked');
    // The add-on is taken off in either case and put back just for a game that supports it. The
    // number of rows stays the same, so showWager is enough.
    this.wagerModel.set('multiplier', isOn).unsetFendrelAddOnWager();
    if (isOn && WagerUtils.supportsFendrel(this.game)) this.wagerModel.setSimpleFendrelAddOnWager(this.game);
    this.showWager();
  }

  /**
   * Writing the count into the form runs its check and refreshes Save: with 0 rows the minimum of
   * 1 fails. It needs the validator, so the base class must have rendered first.
   */
  private updateView() {
    this.showWager();
    this.fill('numOfPlaysInput', this.wagerModel.get('rows').length);
  }

  /**
   * Redraws boards, count, limit and price together from the model, so it can be called after any
   * change. A full wager hides the way to add a row and shows the limit message instead.
   */
  private showWager() {
    const wager = this.wagerModel;
    const isFull = reachedMaxNumberOfBoards(wager);
    this.$('[data-qz-selector=wagerBoards]').html(generateBoards(wager, { controls: 'delete' }));
    this.$('[data-qz-selector=numOfPlays]').text(wager.get('rows').length);
    this.$('[data-qz-selector=addAnotherRow]').prop('hidden', isFull);
    this.$('[data-qz-selector=playLimit]').html(isFull ? texts.PurchaseLimitMsg : '');
    this.$('[data-qz-selector=total]').text(inDollars(calculateWagerPrice(wager)));
  }
}
