import type { Fields } from 'site/core/framework';
import { formatNumber, inDollars } from 'site/core/utils/common/money';
import { type Currency, CurrencyManager } from 'site/core/utils/managers/CurrencyManager';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { formatPoints, kenoDetails, summaryOf } from 'site/game/common/utils/wager/wagerCard';
import { texts } from 'site/nls/i18n';
import ShoppingCartConfirmationPopupTmpl from '../templates/ShoppingCartConfirmationPopupTmpl.html';
import WagerDetailsTmpl from '../templates/WagerDetailsTmpl.html';
import './purchase.css';

export interface PurchaseQuestion {
  /** In cents. */
  amount: number;
  /** Makes the purchase. The popup waits for it, and stays until the receipt or another popup takes its place. */
  confirmationCallback(currency: Currency): unknown;
  /** Shows "Cancel", and is what it does. */
  cancelCallback?(): unknown;
  /** What is bought, where that is one wager. */
  wager?: WagerModel;
  /** The player's loyalty points, where they may pay for this. */
  points?: number;
  /** The one that is chosen at first. */
  currency?: Currency;
  /** Money can't pay for this. */
  isPointsOnly?: boolean;
  /** Markup that takes the place of the usual heading, and markup below it. */
  title?: string;
  review?: string;
  /** What a cart takes in points besides its `amount`. */
  cartPoints?: number;
  isSubscription?: boolean;
  /** The amount is that of one draw. */
  isAutoRenew?: boolean;
  /** Changes are saved to something that exists. */
  edit?: boolean;
}

/** Before every purchase: what it costs, and the player's word on who and where they are. See `confirmPurchase`. */
export class ShoppingCartConfirmationPopupView extends BasePopupView {
  declare templateParams: PurchaseQuestion & Fields;
  declare private isConfirmed: boolean;
  declare private isBusy: boolean;

  override events() {
    return {
      'change #confirmCheckbox': this.followConfirmation,
      'change #usePointsCheckbox': this.showAmount,
      'click #cancelButton': () => this.templateParams.cancelCallback?.(),
      'click #purchaseConfirm': this.confirm,
    };
  }

  override getTemplate() {
    const { wager, amount, points, isSubscription, edit, cartPoints, currency, cancelCallback } = this.templateParams;
    const { isPointsOnly } = this.templateParams;
    const game = wager && gameOf(wager);
    const keno = wager &&
      game?.isKeno && { boards: generateBoards(wager), details: WagerDetailsTmpl({ details: kenoDetails(wager) }) };
    const offersPoints = points !== undefined && !Session.anonymousVoucherLogin && !isSubscription && !keno;
    const isShort = (points ?? amount) < amount;
    const label = isSubscription ? 'confirmSubscription' : edit ? 'save' : keno ? 'buyNow' : 'confirmPurchase';
    return (data?: Fields) =>
      ShoppingCartConfirmationPopupTmpl({
        ...data,
        game,
        keno,
        summary: wager && !isSubscription && summaryOf(wager),
        pointsBox: (offersPoints || isPointsOnly) && {
          balance: points ? formatNumber(points) : '',
          isShort,
          isFixed: isShort || isPointsOnly,
          isChosen: isPointsOnly || (!isShort && currency === 'POINTS'),
        },
        pointsTotal: cartPoints ? formatPoints(cartPoints) : '',
        offersCancel: !!cancelCallback,
        label: texts[label],
      });
  }

  override createEl(selector?: string, params?: Fields) {
    super.createEl(selector, params);
    this.showAmount();
    return this.$el;
  }

  followConfirmation() {
    const isTicked = this.$('#confirmCheckbox').prop('checked');
    this.$('#purchaseConfirm').attr('aria-disabled', String(!isTicked));
    this.$('#confirmCheckboxErrorContainer').prop('hidden', isTicked);
  }

  showAmount() {
    const { amount } = this.templateParams;
    const inPoints = formatPoints(CurrencyManager.recalculate(amount, 'USD', 'POINTS'));
    this.$('#amount').text(this.currency === 'POINTS' ? inPoints : inDollars(amount));
  }

  async confirm() {
    if (this.isBusy) return;
    if (!this.$('#confirmCheckbox').prop('checked')) return this.followConfirmation();
    this.isConfirmed = true;
    if (Session.isSelfExcluded) return void MessageBus.publish(MessageBus.EVENTS.SELF_EXCLUDED_PLAYER);
    this.isBusy = true;
    const { currency } = this;
    await this.carryOut(async () => this.templateParams.confirmationCallback(currency), this.$(':input:enabled'));
    this.isBusy = false;
  }

  /** Not while the purchase runs. */
  override closePopup(event?: Cause) {
    return this.isBusy ? event?.preventDefault() : super.closePopup(event);
  }

  override cancelCallback(event?: Cause) {
    return this.isConfirmed ? undefined : super.cancelCallback(event);
  }

  /** The popup may have gone by then. */
  override showFailure(error: unknown) {
    GlobalMessageNotifier.showFailure(error);
  }

  private get currency(): Currency {
    return this.$('#usePointsCheckbox').prop('checked') ? 'POINTS' : 'USD';
  }
}
