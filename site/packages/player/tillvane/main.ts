import { BaseRouter } from 'site/core/routers/BaseRouter';

/** Every way to the cashier. A mode is a route of the cashier's own; without one it shows its lobby. */
export class TillvaneRouter extends BaseRouter {
  override routes() {
    return {
      'player/managePayments': 'showPayment',
      'player/managePayments/addCard(/:step)': 'showAddCard',
      'player/managewinnings': 'showManageWinnings',
      'player/managewinnings/addBank': 'showPayment',
      'player/managewinnings/bankAccount(/:accountId)': 'showPayment',
      'player/managewinnings/manageaccounts(/:accountId)': 'showPayment',
      'player/depositAmount(/:amount)': 'depositAmount',
    };
  }

  override get permission() {
    return 'Edit';
  }

  showPayment() {
    return this.showCashier();
  }

  showAddCard() {
    return this.showCashier('/#/add-card');
  }

  showManageWinnings() {
    return this.showCashier('/#/withdraw-money');
  }

  /** The mode stands unencoded in the cashier's address, so nothing but cents may get into it. */
  depositAmount(cents = '') {
    return this.showCashier(`/#/deposit-money${/^\d+$/.test(cents) ? `?amount=${cents}` : ''}`);
  }

  private showCashier(mode?: string) {
    return this.show(() => import('./views/TillvaneView'), [mode]);
  }
}
