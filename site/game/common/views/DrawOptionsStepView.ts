import { MobileConfig } from 'site/config/MobileConfig';
import { $, type DomEvent, history } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import DrawOptionsStepTmpl from 'site/game/common/templates/DrawOptionsStepTmpl.html';
import TotalTmpl from 'site/game/common/templates/TotalTmpl.html';
import { generateQCode, processMultipleTickets } from 'site/game/common/utils/wager/handOff';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import type { Choice, OptionGroup, Switch, WagerOption } from 'site/game/common/WagerOption';
import { texts } from 'site/nls/i18n';
import { DrawGameSummaryView } from './DrawGameSummaryView';
import { readDrawDays, SubscriptionOptionsView } from './SubscriptionOptionsView';

interface Action {
  name: string;
  /** Markup. */
  text: string;
  icon?: string;
}

const PLAYSLIP: Action = { name: 'generateQCode', text: texts.Playslip, icon: 'qr-code' };
const CANCEL: Action = { name: 'cancelWizard', text: texts.cancel };
const SAVE: Action = { name: 'saveChanges', text: texts.save };

/** The last step of every wizard: for how many draws, with which of the game's options, and what becomes of the wager. */
export class DrawOptionsStepView extends DrawGameSummaryView {
  declare private drawn: Map<string, WagerOption>;
  declare private drawDays: Promise<string[]> | undefined;
  declare private isBusy: boolean;

  override events(): Record<string, string> {
    return {
      'change [data-option]': 'changeOption',
      'click [data-popup]': 'openPopup',
      'click [data-explain]': 'explain',
      'change [data-qz-selector=qty]': 'changeQuantity',
      'click [data-qz-selector=addToCart]': 'processMultipleTickets',
      'click [data-qz-selector=saveChanges]': 'processMultipleTickets',
      'click [data-qz-selector=buyNow]': 'buyNow',
      'keyup [data-qz-selector=subscriptionDescription]': 'buyWithEnter',
      'click [data-qz-selector=generateQCode]': 'generateQCode',
      'click [data-qz-selector=cancelWizard]': 'cancelWizard',
    };
  }

  /** One, where the player isn't asked. */
  get quantity() {
    return this.offersQuantity() ? WagerManager.getQuantity() : 1;
  }

  /** What the family's games let the player choose here. */
  optionGroups(): OptionGroup[] {
    return [];
  }

  /** Without boards there is nothing to settle: they come first. */
  override async handlePageChange(...route: Parameters<DrawGameSummaryView['handlePageChange']>) {
    [this.game] = route;
    this.drawDays = undefined;
    this.isBusy = false;
    this.initWager();
    if (this.getWagerModel().get('rows').length) await super.handlePageChange(...route);
    else history.navigate(this.routeTo(1), { trigger: true, replace: true });
  }

  override render() {
    this.renderPanels({
      backUrl: this.routeTo(this.step - 1, this.pickMethod, this.isEditing ? 'edit' : 'create'),
    });
    this.draw();
    return this;
  }

  /** Nothing is sold to a player who keeps favorites, and nothing is sold that is only changed. */
  actions(): { main: Action[]; more: Action[] } {
    if (FavoritesManager.isCreateFavorite())
      return { main: [{ name: 'addToCart', text: texts.addToFavorites, icon: 'heart' }, PLAYSLIP], more: [CANCEL] };
    if (FavoritesManager.isEditFavorite() || this.isEditing) return { main: [PLAYSLIP, SAVE], more: [] };
    if (!MobileConfig.allowWagering) return { main: [PLAYSLIP], more: [CANCEL] };
    return {
      main: WagerManager.isSubscription()
        ? [{ name: 'buyNow', text: texts.activateSubscription }]
        : [
            { name: 'addToCart', text: texts.addToCart },
            { name: 'buyNow', text: texts.buyNow },
          ],
      more: [PLAYSLIP, CANCEL],
    };
  }

  changeOption({ currentTarget }: DomEvent) {
    const { type, checked, value, dataset } = currentTarget as HTMLInputElement;
    const option = this.drawn.get(dataset.option ?? '');
    if (type === 'checkbox') {
      (option as Switch).turn(checked);
      this.updateAmount();
    } else {
      const { values, choose } = option as Choice;
      choose(values[Number(value)]?.value ?? value);
      this.draw();
    }
  }

  openPopup({ currentTarget }: DomEvent) {
    const choice = this.drawn.get(currentTarget.dataset.popup ?? '') as Choice;
    this.openChoicePopup(choice, () => this.draw());
  }

  explain({ currentTarget }: DomEvent) {
    const { explanation } = this.drawn.get(currentTarget.dataset.explain ?? '') as Switch;
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, { popupClass: explanation?.popup });
  }

  changeQuantity({ currentTarget }: DomEvent) {
    WagerManager.setQuantity(Number((currentTarget as HTMLSelectElement).value));
    this.updateAmount();
  }

  override calculateAmount() {
    return super.calculateAmount() * this.quantity;
  }

  /** One tap buys one ticket; more of them go through the cart. */
  override updateAmount() {
    super.updateAmount();
    this.$('[data-qz-selector=buyNow]').prop('disabled', this.quantity > 1 || !this.calculateAmount());
  }

  async processMultipleTickets({ currentTarget }: DomEvent) {
    if (this.isBusy) return;
    this.isBusy = true;
    const control = $(currentTarget).addClass('is-loading');
    const { game, quantity, isEditing } = this;
    const [wager, subscription] = [this.getWagerModel(), this.getSubscriptionModel()];
    try {
      const target = await this.whileShown(processMultipleTickets({ game, wager, subscription, quantity, isEditing }));
      NavigationUtils.redirect(target);
    } catch (error) {
      this.showFailure(error);
    }
    this.isBusy = false;
    control.removeClass('is-loading');
  }

  /** The purchase itself has yet to be built. */
  buyNow() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: 'InfoPopupView',
      data: { icon: 'clock', header: texts.comesLater.title, body: texts.comesLater.body },
    });
  }

  buyWithEnter({ key }: DomEvent) {
    if (key === 'Enter') this.$('[data-qz-selector=buyNow]').trigger('click');
  }

  generateQCode() {
    generateQCode(this.getWagerModel());
  }

  /** Draws the page anew after a choice, which may change what else there is to choose. */
  private draw() {
    const groups = this.optionGroups();
    this.drawn = new Map(groups.flatMap(({ options }) => options.map((option) => [option.name, option])));
    this.renderTemplate(DrawOptionsStepTmpl, {
      classname: this.game.classname,
      header: this.wizardHeader(),
      groups: groups.map(({ title, options }) => ({ title, options: options.map(toRow) })),
      isSubscription: WagerManager.isSubscription(),
      quantities: this.offersQuantity() ? MobileConfig.maximumShoppingCartItems : 0,
      quantity: this.quantity,
      actions: this.actions(),
      totalBar: TotalTmpl({ label: texts.total, total: '' }),
    });
    if (WagerManager.isSubscription()) this.showSubscription();
    this.updateAmount();
  }

  private showSubscription() {
    this.drawDays ??= readDrawDays(this.game);
    const options = this.addPart(new SubscriptionOptionsView({ drawDays: this.drawDays }));
    this.$('[data-qz-selector=subscriptionOptions]').append(options.render().el);
  }

  private offersQuantity() {
    const isKept = this.isEditing || FavoritesManager.isCreateNewOrEditExistingFavorite();
    return !isKept && !WagerManager.isSubscription();
  }
}

/** A choice with many values shows the first on the page; behind them stands what was chosen of the rest, or "More". */
function toRow(option: WagerOption) {
  if (!('values' in option) || !option.popup || option.values.length <= option.popup.shown + 1) return option;
  const values = option.values.slice(0, option.popup.shown);
  const isChosen = !values.some(({ value }) => value === option.chosen?.value);
  return { ...option, values, more: { isChosen, text: isChosen ? option.chosen?.text : texts.wagerWizard.moreDraws } };
}
