/*
 * Lets the player set amount and draws for numbers that are already chosen, and then make a
 * playslip, keep a favorite or save. Subclasses supply the option groups and what a tap on the
 * numbers does. Outside a subscription, both choices go through `change`, which stores them in the
 * wager and has `completeWager` work out what follows from them.
 */
import type { DomEvent } from 'site/core/framework';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { countChange, countTap } from 'site/game/common/utils/countTap';
import { getPrimaryNumbers } from 'site/game/common/utils/wager/boards';
import { completeWager } from 'site/game/common/utils/wager/newWager';
import { subscriptionDrawsChoice } from 'site/game/common/utils/wager/subscribing';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { drawsChoice } from 'site/game/common/utils/wager/wagerOptions';
import { ACTIONS, DrawOptionsStepView } from 'site/game/common/views/DrawOptionsStepView';
import type { Choice } from 'site/game/common/WagerOption';
import { texts } from 'site/nls/i18n';
import { amountChoice, shortAmount } from '../amountChoice';
import { fastDrawSteps } from '../stepNames';
import PickedNumbersTmpl from '../templates/PickedNumbersTmpl.html';

const TAPS = 'eplayslip actions';

/** The last step of the fast games: amount and drawings. It sells nothing, also where the app does. */
export abstract class AmountStepView extends DrawOptionsStepView {
  /** A tap on the numbers. */
  abstract editNumbers(): void;

  override get step() {
    return 2;
  }

  override stepNames() {
    return fastDrawSteps();
  }

  override get backUrl() {
    // The first `edit` is the pick method that makes the numbers step keep the wager. The second
    // is added only while something is being edited, so that this state survives the way back.
    return this.routeTo(1, 'edit', ...(this.isEditing ? ['edit'] : []));
  }

  override events() {
    return {
      ...super.events(),
      'click [data-qz-selector=editNumbers]': 'editNumbers',
      'click [data-qz-selector=addToFavorites]': 'addToFavorites',
    };
  }

  /** With its request id a wager counts as bought, and would keep its price whatever is chosen here. */
  override prepare() {
    this.getWagerModel().unset('requestId');
  }

  override actions() {
    const playslip = { ...ACTIONS.playslip, text: texts.wagerWizard.createPlayslip };
    const favorite = { name: 'addToFavorites', text: texts.addToPlayslip, icon: 'heart' };
    // What is already kept somewhere gets a save button in second place; anything else can be
    // added to the favorites, and that button comes first.
    const isKept = this.isEditing || FavoritesManager.isEditFavorite();
    return { main: isKept ? [playslip, ACTIONS.save] : [favorite, playslip], more: [ACTIONS.cancel] };
  }

  protected override offersQuantity() {
    return false;
  }

  override leadMarkup() {
    // All boards are shown as one list, so the bubblix rows [3] and [7] appear as 3, 7.
    const numbers = this.getWagerModel().get('rows').flatMap(getPrimaryNumbers);
    return PickedNumbersTmpl({ texts, classname: this.game.classname, numbers, mark: this.quickPickMark() });
  }

  /** Stands behind the numbers. */
  quickPickMark() {
    return '';
  }

  amountOption(): Choice {
    // Amounts are in cents: choosing 250 stores 250 and is counted as "$2.50". A wager without an
    // amount is treated as 0.
    const choice = amountChoice(this.game, this.getWagerModel().get('amountPerDraw') ?? 0, (amountPerDraw) => {
      this.change({ amountPerDraw });
      countChange(this.game, 'Amount', shortAmount(amountPerDraw));
    });
    return { ...choice, label: this.game.i18n?.selectAmountPerNumber };
  }

  drawsOption(label: string | undefined): Choice {
    const { game } = this;
    // A subscription has its own choice of draws, which replaces the label and the handling below.
    if (WagerManager.isSubscription()) return subscriptionDrawsChoice(game);
    // The game's `drawDurations` take the place of `durations` here. The `choose` that comes with
    // the result is left out, so that the new one can go through `change`.
    const { name, values, chosen } = drawsChoice({ ...game, durations: game.drawDurations }, this.getWagerModel());
    const choose = (draws: string | number) => {
      this.change({ duration: Number(draws) });
      countChange(game, 'Duration', String(draws));
    };
    return { name, label, values, chosen, choose };
  }

  /** The stake follows. */
  change(choices: Partial<Wager>) {
    // The choices must be in the wager before it is completed. With 2 numbers and 5 draws, going
    // from $2 to $5 moves the total from $20 to $50.
    completeWager(this.getWagerModel().set(choices), this.game);
  }

  addToFavorites(event: DomEvent) {
    return this.handOver(event, FavoritesManager.processFavoriteWager);
  }

  override generateQCode() {
    // Counted first, whatever comes of the work in the base class.
    countTap(this.game, TAPS, 'create eplayslip', 'createeplayslip');
    super.generateQCode();
  }

  override cancelWizard() {
    countTap(this.game, TAPS, 'cancel');
    return super.cancelWizard();
  }
}
