/*
 * Lets a player choose an amount, by a preset button or by typing whole dollars, and fills the
 * cart with wagers for it. Both ways meet in one method that takes cents, closes the popup and
 * starts the work. The outcome is then told in a message of its own.
 */
import type { DomEvent, Fields } from 'site/core/framework';
import { inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { ownsCart } from 'site/game/common/utils/purchase/buyer';
import { texts } from 'site/nls/i18n';
import 'site/game/common/views/purchase.css';
import SelectAmountPopupTmpl from './SelectAmountPopupTmpl.html';
import { WagerTemplateManager } from './WagerTemplateManager';

/** In cents. */
const AMOUNTS = [200, 600, 1000, 1500];
/**
 * The highest amount that can be typed, itself included.
 */
const MOST_DOLLARS = 999;

/** For how much a player feels lucky. */
export class SelectAmountPopupView extends BasePopupView {
  override events() {
    return {
      'click [data-amount]': ({ currentTarget }: DomEvent) => this.select(Number(currentTarget.dataset.amount)),
      'input [name=amount]': () => this.$('[type=submit]').prop('disabled', !this.typedAmount),
      'submit form': this.submit,
    };
  }

  override getTemplate() {
    const amounts = AMOUNTS.map((cents) => ({ cents, label: stripDecimalsIfZeros(inDollars(cents)) }));
    return (data?: Fields) => SelectAmountPopupTmpl({ ...data, amounts });
  }

  submit(event: DomEvent) {
    event.preventDefault();
    if (this.typedAmount) this.select(this.typedAmount);
  }

  private select(amount: number) {
    this.close();
    void this.addWagersToCart(amount);
  }

  private async addWagersToCart(amount: number) {
    const { popupHeader, wagersHaveBeenAdded } = texts.feelingLucky;
    // The balance is asked about only if the cart check passes. If either says no, nothing is
    // added and no message comes from here.
    if (!(await ownsCart()) || !(await UserBalanceManager.mayFillCart(amount))) return;
    try {
      await whilePlayerStays(WagerTemplateManager.addWagersToCart(amount));
      this.showSuccess(wagersHaveBeenAdded, popupHeader, '#cart', undefined, texts.okThanks);
    } catch (error) {
      this.showAlert(failureText(error), popupHeader);
    }
  }

  /**
   * The typed amount in cents, or 0 for anything that can't be used, which also keeps the submit
   * button disabled. Parsing drops what follows the whole number: "12.75" gives 12 and so 1200,
   * while an empty field gives NaN, fails both comparisons and ends as 0.
   */
  private get typedAmount() {
    const dollars = Number.parseInt(String(this.$('[name=amount]').val()), 10);
    return dollars > 0 && dollars <= MOST_DOLLARS ? 100 * dollars : 0;
  }
}
