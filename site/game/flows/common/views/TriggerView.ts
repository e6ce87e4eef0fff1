import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { type FormValidation, type ValidationSettings, validateForm } from 'site/core/utils/forms/validateForm';
import type { Field } from 'site/core/utils/forms/validationRules';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { TriggerModel, type TriggerType } from 'site/externalServices/qz/models/TriggerModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import { TriggersServiceManager } from 'site/externalServices/qz/services/v1/TriggersServiceManager';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import TriggerTmpl from '../templates/TriggerTmpl.html';
import './triggers.css';

/** What sets a kind of trigger apart. */
export interface TriggerKind {
  type: TriggerType;
  title: string;
  /** Beside the switch. */
  question: string;
  /** The name of the field for the amount from which the trigger buys. */
  amountField: string;
  validation: ValidationSettings;
}

/** What the form asks the platform to keep; `remark` follows the message of success. */
export interface StandingOrder {
  rule: { name: string; definition: string };
  wager: WagerRecord;
  remark?: string;
}

/** An order on its way would be missing from what the next visit reads, and be made twice. */
let latestWork: Promise<unknown> | undefined;

/** Under both screens on which a player keeps one standing order for a game. Its switch acts at once, all else with Save. */
export abstract class TriggerView extends BaseView {
  declare game: GameConfig;
  declare triggerModel: TriggerModel | undefined;
  declare private validator: FormValidation;
  declare private working: Promise<boolean> | undefined;
  /** A request to create the trigger has failed, and may have been carried out all the same. */
  declare private mayExist: boolean;

  abstract get kind(): TriggerKind;

  /** Reads what the game offers, once its rules and the player's trigger are there. */
  abstract getData(): Promise<void>;

  /** The fields between the switch and the terms. */
  abstract settings(): string;

  /** Only asked of a form that passes. */
  abstract standingOrder(): Promise<StandingOrder> | StandingOrder;

  /** For the field of the amount, which may count in larger units. */
  abstract toAmount(cents: number): number;

  override get viewName() {
    return 'purchase-trigger';
  }

  get backUrl() {
    return NavigationManager.backButtonUrl ?? '#';
  }

  override events(): Record<string, EventCallback> {
    return {
      'change [name=triggerEnable]': this.toggleTrigger,
      'click [data-qz-selector=level]': this.selectLevel,
      [`input [name=${this.kind.amountField}]`]: () => this.markLevel(),
      'input form': this.checkForm,
      'submit form': this.checkSubmit,
      'click [data-qz-selector=save]': this.save,
      'click [data-qz-selector=cancel]': () => this.redirect(this.backUrl),
    };
  }

  override async handlePageChange(gameName: string) {
    if (Session.isSelfExcluded) return void MessageBus.publish(MessageBus.EVENTS.SELF_EXCLUDED_PLAYER);
    await latestWork;
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    if (!game) throw new ErrorForPlayer(texts.triggers.cannotGetRequiredData);
    this.game = game;
    if (!NavigationManager.backButtonUrl)
      NavigationManager.setBackButtonUrl(game.isKeno ? '#game/keno/home' : `#game/${game.classname}/wizard/0`);
    await Promise.all([this.readTrigger(), GameConfigurationLoader.requireRules([game])]);
    await this.getData();
    await this.changePage();
  }

  /** A screen that can't open leads back to where the player came from, not home. */
  override showFailure(error: unknown, redirectUrl?: string) {
    super.showFailure(error, redirectUrl && this.backUrl);
  }

  override render() {
    const { kind, game } = this;
    this.renderPanels({ title: kind.title, backUrl: this.backUrl, hideUserbar: true, showShoppingCart: false });
    this.renderTemplate(TriggerTmpl, { kind, game, settings: this.settings(), total: this.totalBar() });
    this.validator = validateForm(this.$('form')[0] as HTMLFormElement, {
      ...kind.validation,
      rules: { ...kind.validation.rules, acceptTandC: { required: true } },
    });
    const stored = this.triggerModel?.getJackpotFromDefinition();
    if (typeof stored === 'number') this.field(kind.amountField).value = String(this.toAmount(stored));
    this.showSwitch(!!this.triggerModel?.isEnabled());
    this.checkForm();
    return this;
  }

  /** Markup above the buttons. */
  totalBar() {
    return '';
  }

  field(name: string) {
    return this.$(`[name=${name}]`)[0] as Field;
  }

  /** Gives a field its value as if the player had. */
  fill(name: string, value: number) {
    this.field(name).value = String(value);
    this.validator.checkField(this.field(name));
    this.checkForm();
  }

  /** Save only looks disabled: a tap on it tells what is missing. */
  private checkForm() {
    this.$('[data-qz-selector=save]').toggleClass('btn--disabled', !this.validator.passes());
  }

  private selectLevel({ currentTarget }: DomEvent) {
    const cents = Number.parseInt(currentTarget.dataset.qzValue ?? '', 10);
    if (Number.isNaN(cents)) return;
    this.markLevel(currentTarget);
    this.fill(this.kind.amountField, this.toAmount(cents));
  }

  private markLevel(chosen?: HTMLElement) {
    for (const level of this.$('[data-qz-selector=level]').get()) level.ariaPressed = String(level === chosen);
  }

  private showSwitch(isOn: boolean) {
    this.$('[name=triggerEnable]').prop('checked', isOn);
    this.$('[data-qz-selector=answer]').html(isOn ? texts.yes : texts.no);
    this.$('[data-qz-selector=purchaseWizardAggregation], [data-qz-selector=save]')
      .prop('disabled', !isOn)
      .toggleClass('is-disabled', !isOn);
  }

  /** Without a trigger the switch only unlocks the settings. */
  private async toggleTrigger() {
    const isOn: boolean = this.$('[name=triggerEnable]').prop('checked');
    const hasWorked = await this.work(async () => {
      if (this.mayExist) await this.readTrigger();
      if (this.triggerModel) await this.switchTrigger(this.triggerModel, isOn);
    });
    this.showSwitch(hasWorked ? isOn : !isOn);
  }

  private async switchTrigger(trigger: TriggerModel, isOn: boolean) {
    const { enableTrigger, disableTrigger, getTrigger } = TriggersServiceManager;
    const id = trigger.id as string | number;
    this.track(isOn ? 'trigger-enable' : 'trigger-disable', trigger);
    try {
      await (isOn ? enableTrigger : disableTrigger)(id);
    } catch (error) {
      // Where only the answer was lost, the switch mustn't say "No" of an order that buys.
      const kept = await getTrigger(id).catch(() => undefined);
      if (kept?.model.isEnabled() !== isOn) throw error;
    }
    trigger.set('state', isOn ? 'ENABLED' : 'DISABLED');
  }

  private checkSubmit(event: DomEvent) {
    event.preventDefault();
    if (this.validator.passes()) void this.save();
  }

  private async save() {
    if (this.working || !this.validator.check()) return;
    await this.work(async () => {
      const { backUrl, kind } = this;
      const { remark = '', ...order } = await this.standingOrder();
      // It may have been switched off elsewhere, or made by a try whose answer got lost.
      await this.readTrigger();
      const { triggerUpdated, triggerCreated } = texts.triggers;
      const outcome = this.triggerModel ? triggerUpdated : triggerCreated;
      // One that is off stays so, and buys nothing.
      const prospect = this.triggerModel?.isEnabled() === false ? '' : remark;
      await this.store(order);
      this.showSuccess(outcome + prospect, kind.title, backUrl);
    });
  }

  private async store({ rule, wager }: StandingOrder) {
    const { type } = this.kind;
    const stored = this.triggerModel?.attributes;
    const trigger = new TriggerModel({ actions: [{ type, wager }], ...stored, rule }).setWager(wager);
    this.track(stored ? 'trigger-update' : 'trigger-create', trigger);
    this.mayExist = !stored;
    try {
      const { model } = await (stored
        ? TriggersServiceManager.updateTrigger(trigger)
        : TriggersServiceManager.createTrigger(rule.name, rule.definition, type, wager));
      this.triggerModel = model;
      this.mayExist = false;
    } catch (error) {
      // Where only the answer was lost, the player mustn't hear "cannot create" of an order that buys.
      if (!stored) await this.readTrigger().catch(() => undefined);
      if (stored || !this.triggerModel) throw error;
    }
  }

  private async readTrigger() {
    const triggers = await TriggersServiceManager.getTriggers({ types: this.kind.type });
    this.triggerModel = triggers.findOfGame(this.game.apiName ?? '');
    this.mayExist = false;
  }

  /** One request at a time: Save sends the state that the switch has left. */
  private async work(task: () => Promise<unknown>) {
    this.working = this.carryOut(task, this.$('[name=triggerEnable], [data-qz-selector=save]:enabled'));
    latestWork = this.working;
    const hasWorked = await this.working;
    this.working = undefined;
    return hasWorked;
  }

  private track(command: string, trigger: TriggerModel) {
    SiteAnalyticsManager.execute(command, {
      type: trigger.getType(),
      definition: trigger.get('rule').definition,
      game: this.game.apiName,
      price: trigger.getWagerPrice(),
    });
  }
}
