/*
 * Settles the options of a wager whose boards are filled, shows the total, and passes the wager on
 * to the cart, the favorites, a playslip or a purchase. On entry the route is taken first, then
 * the wager is adopted, and only then is the page drawn. Wager, subscription and quantity stay in
 * `WagerManager`, so the price is worked out anew from there on each call. `draw` puts the markup
 * in place before `updateAmount` writes the total into it.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { $, type DomEvent, history } from 'site/core/framework';
import { awaitScript } from 'site/core/utils/loader/awaitScript';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import DrawOptionsStepTmpl from 'site/game/common/templates/DrawOptionsStepTmpl.html';
import TotalTmpl from 'site/game/common/templates/TotalTmpl.html';
import { generateQCode, processMultipleTickets } from 'site/game/common/utils/wager/handOff';
import { playKindChoice, playslipOf, subscriptionDrawsChoice } from 'site/game/common/utils/wager/subscribing';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { drawsChoice } from 'site/game/common/utils/wager/wagerOptions';
import type { Choice, OptionGroup } from 'site/game/common/WagerOption';
import { texts } from 'site/nls/i18n';
import { OptionsStepView } from './OptionsStepView';
import { readDrawDays, SubscriptionOptionsView } from './SubscriptionOptionsView';

interface Action {
  name: string;
  /** Markup. */
  text: string;
  icon?: string;
}

export const ACTIONS = {
  playslip: { name: 'generateQCode', text: texts.Playslip, icon: 'qr-code' },
  cancel: { name: 'cancelWizard', text: texts.cancel },
  save: { name: 'saveChanges', text: texts.save },
} satisfies Record<string, Action>;

/** The last step of every wizard: for how many draws, with which of the game's options, and what becomes of the wager. */
export abstract class DrawOptionsStepView extends OptionsStepView {
  declare private drawDays: Promise<string[]> | undefined;
  declare private isBusy: boolean;

  override events(): Record<string, string> {
    return {
      ...super.events(),
      'change [data-qz-selector=qty]': 'changeQuantity',
      'click [data-qz-selector=addToCart]': 'processMultipleTickets',
      'click [data-qz-selector=saveChanges]': 'processMultipleTickets',
      'click [data-qz-selector=buyNow]': 'buyNow',
      'keyup [data-qz-selector=subscriptionDescription]': 'buyWithEnter',
      'click [data-qz-selector=generateQCode]': 'generateQCode',
    };
  }

  /** One, where the player isn't asked. */
  get quantity() {
    return this.offersQuantity() ? WagerManager.getQuantity() : 1;
  }

  get backUrl() {
    return this.routeTo(this.step - 1, this.pickMethod, this.isEditing ? 'edit' : 'create');
  }

  /** Stands above the options. */
  leadMarkup() {
    return '';
  }

  /** Once or by subscription, and for how many draws. */
  drawsOptions(): Choice[] {
    const { game } = this;
    // No subscription is offered while a favorite is created or edited. The draws option below
    // doesn't depend on this: it follows what `WagerManager` says the wager is now.
    const maySubscribe = game.canSubscribe && !FavoritesManager.isCreateNewOrEditExistingFavorite();
    return [
      ...(maySubscribe ? [playKindChoice()] : []),
      WagerManager.isSubscription() ? subscriptionDrawsChoice(game) : drawsChoice(game, this.getWagerModel()),
    ];
  }

  /** Without boards there is nothing to settle: they come first. */
  override async handlePageChange(...route: Parameters<OptionsStepView['handlePageChange']>) {
    // `initWager` reads the pick method and the edit flag, so the route must be taken before it;
    // the call to `super.handlePageChange` would come too late for that.
    this.takeRoute(...route);
    this.drawDays = undefined;
    this.isBusy = false;
    this.initWager();
    // An empty first row, or no row at all, leads to step 1. With `replace` this step leaves no
    // entry in the history, so going back doesn't land here only to be sent on again.
    if (this.getWagerModel().get('rows')[0]?.primary.length) await super.handlePageChange(...route);
    else history.navigate(this.routeTo(1), { trigger: true, replace: true });
  }

  override render() {
    this.renderPanels({ backUrl: this.backUrl });
    this.draw();
    return this;
  }

  /** Nothing is sold to a player who keeps favorites, and nothing is sold that is only changed. */
  actions(): { main: Action[]; more: Action[] } {
    // The order of the cases decides. Favorites and edits are looked at before `allowWagering`, so
    // a wager can still be kept or changed where selling is off. A subscription gets no cart
    // button, only the one that buys.
    const { playslip, cancel, save } = ACTIONS;
    if (FavoritesManager.isCreateFavorite())
      return { main: [{ name: 'addToCart', text: texts.addToFavorites, icon: 'heart' }, playslip], more: [cancel] };
    if (FavoritesManager.isEditFavorite() || this.isEditing) return { main: [playslip, save], more: [] };
    if (!MobileConfig.allowWagering) return { main: [playslip], more: [cancel] };
    return {
      main: WagerManager.isSubscription()
        ? [{ name: 'buyNow', text: texts.activateSubscription }]
        : [
            { name: 'addToCart', text: texts.addToCart },
            { name: 'buyNow', text: texts.buyNow },
          ],
      more: [playslip, cancel],
    };
  }

  changeQuantity({ currentTarget }: DomEvent) {
    WagerManager.setQuantity(Number((currentTarget as HTMLSelectElement).value));
    this.updateAmount();
  }

  override calculateAmount() {
    // Cents for one ticket times their number: a wager of 500 cents taken 3 times gives 1500.
    return super.calculateAmount() * this.quantity;
  }

  /** One tap buys one ticket; more of them go through the cart. */
  override updateAmount() {
    super.updateAmount();
    this.$('[data-qz-selector=buyNow]').prop('disabled', this.quantity > 1 || !this.calculateAmount());
  }

  processMultipleTickets(event: DomEvent) {
    const { game, quantity, isEditing, namedDraw } = this;
    const [wager, subscription] = [this.getWagerModel(), this.getSubscriptionModel()];
    return this.handOver(event, () =>
      processMultipleTickets({ game, wager, subscription, quantity, isEditing, draw: namedDraw }),
    );
  }

  /** Ends the wizard, once however often it is tapped. `keep` takes the wager and gives the route to go on to. */
  async handOver({ currentTarget }: DomEvent, keep: () => Promise<string | undefined>) {
    if (this.isBusy) return;
    // Set before the first await, so that a second tap, even on another control that ends up here,
    // returns at once.
    this.isBusy = true;
    const control = $(currentTarget).addClass('is-loading');
    await this.carryOut(() => this.leadTo(keep()), $());
    this.isBusy = false;
    control.removeClass('is-loading');
  }

  buyNow(): unknown {
    return this.carryOut(async () => {
      // Read before the script loads: a draw that closes meanwhile makes `updateWizardHeader`
      // replace `namedDraw`, and the purchase is to be told which draw the player had seen
      // announced.
      const { namedDraw: draw } = this;
      const wager = this.getWagerModel();
      const { buyNow } = await this.whileShown(awaitScript(import('site/game/common/utils/purchase/buyNow')));
      await buyNow(wager, WagerManager.isSubscription() ? this.getSubscriptionModel() : undefined, {
        cancel: () => this.cancelWizard(),
        showDollars: () => this.updateAmount(),
        announced: draw && { wager, draw },
      });
    }, this.$('[data-qz-selector=buyNow]'));
  }

  buyWithEnter({ key }: DomEvent) {
    if (key === 'Enter') this.$('[data-qz-selector=buyNow]').trigger('click');
  }

  generateQCode() {
    generateQCode(playslipOf(this.getSubscriptionModel()) ?? this.getWagerModel());
  }

  override draw() {
    // `wizardHeader` also sets `namedDraw`, which the cart and the purchase are given later. The
    // total starts empty because `updateAmount` fills it in at the end, once its element exists.
    this.renderTemplate(DrawOptionsStepTmpl, {
      classname: this.game.classname,
      header: this.wizardHeader(),
      lead: this.leadMarkup(),
      options: this.optionsMarkup(),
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
    // The promise is kept, so a redraw within the same visit doesn't read the days again.
    // `handlePageChange` clears it, because the next visit may be for another game.
    this.drawDays ??= readDrawDays(this.game);
    const options = this.addPart(new SubscriptionOptionsView({ drawDays: this.drawDays }));
    this.$('[data-qz-selector=subscriptionOptions]').append(options.render().el);
  }

  /** For a flow that takes some of the game's options only. */
  protected withOnly(names: string[], groups: OptionGroup[]): OptionGroup[] {
    // Copies each group and leaves those passed in untouched. A group that loses all its options
    // stays, with an empty list: the name a, applied to groups [a, b] and [b], gives [a] and [].
    return groups.map((group) => ({ ...group, options: group.options.filter(({ name }) => names.includes(name)) }));
  }

  protected offersQuantity() {
    const isKept = this.isEditing || FavoritesManager.isCreateNewOrEditExistingFavorite();
    return !isKept && !WagerManager.isSubscription();
  }
}
