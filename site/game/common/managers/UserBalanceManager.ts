import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { untilRenewed } from 'site/core/utils/session/untilRenewed';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { pageVisit } from 'site/core/views/pageVisit';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';

/** What a purchase takes from the player. */
export interface Charge {
  /** In cents. */
  money: number;
  points: number;
}

/** Whether the player can pay. What can't be found out holds nobody back: the platform has the last word. */
export const UserBalanceManager = {
  /** Cents that are missing, if above 0. Before it says so it reads the account, to which money may just have come. */
  async checkPlayerBalance(amount: number): Promise<number> {
    if (!amount || !Session.isAuthenticated()) return 0;
    if ((balance() ?? 0) < amount)
      await whilePlayerStays(
        Session.loadPlayerAccount().catch((error) => console.warn('[balance] not read anew', error)),
      );
    return amount - (balance() ?? amount);
  },

  /** Nothing where they can't be read. */
  async readPoints(): Promise<number | undefined> {
    await untilRenewed();
    if (!Session.isAuthenticated()) return undefined;
    return services.getPoints().then(
      ({ model }) => model.get('points'),
      () => undefined,
    );
  },

  /** The check before a purchase. After a "no" the player has been told, and offered a way to more money if there is one. */
  async canPay(
    { money = 0, points = 0 }: Partial<Charge>,
    offerDeposit?: (shortfall: number) => unknown,
  ): Promise<boolean> {
    const shortfall = await UserBalanceManager.checkPlayerBalance(money);
    if (shortfall > 0) {
      if (!Session.anonymousVoucherLogin)
        await (offerDeposit ?? UserBalanceManager.navigateToDepositAmountPage)(shortfall);
      else if (!UserBalanceManager.tellIfUsedUp('#noFundPopup')) alert(texts.notEnoughFunds);
      return false;
    }
    const lacksPoints = points > 0 && points > ((await UserBalanceManager.readPoints()) ?? points);
    if (lacksPoints) alert(texts.rewards.youDontHaveEnoughPoints);
    return !lacksPoints;
  },

  /** A cart may cost more than the balance if the player wants it to; a voucher can't be topped up. */
  async mayFillCart(total: number): Promise<boolean> {
    const isThere = pageVisit.presence();
    if ((await UserBalanceManager.checkPlayerBalance(total)) <= 0) return true;
    if (Session.anonymousVoucherLogin) {
      alert(texts.costOfItemExceedsCart);
      return false;
    }
    const { alertCallbackGenericTitle: header, costOfItemExceedsCart: body, decline: cancelButtonLabel } = texts;
    return GlobalMessageNotifier.askToConfirm({ header, body, cancelButtonLabel }, isThere());
  },

  navigateToDepositAmountPage(shortfall: number) {
    UserBalanceManager.openAddCardPopup(`#player/depositAmount/${Math.ceil(shortfall)}`);
  },

  /** Offers the way to a payment page, which leads back here. */
  openAddCardPopup(paymentPageLink: string, text = texts.goToPaymentSourceText) {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('site/game/common/views/AddPaymentSourcePopupView'),
      createElPopupSelector: '#addPaymentSourcePopup',
      createElTemplateParams: { paymentPageLink, text, backUrl: NavigationUtils.getCurrentRoute() },
    });
  },

  /** Tells the guest of a venue whose voucher buys nothing more, before a purchase or after one. Answers whether it is so. */
  tellIfUsedUp(popup: '#noFundPopup' | '#gameOverPopup'): boolean {
    const isUsedUp = Session.anonymousVoucherLogin && (balance() ?? 0) < MobileConfig.gameOverThreshold;
    if (isUsedUp) UserBalanceManager.openGameOverPopup(popup);
    return isUsedUp;
  },

  openGameOverPopup(popup: '#noFundPopup' | '#gameOverPopup') {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('site/game/common/views/GameOverPopupView'),
      createElPopupSelector: popup,
    });
  },
};

const balance = () => Session.getPlayerData()?.balance;

const alert = (text: string) => GlobalMessageNotifier.showAlert(text, texts.alertCallbackGenericTitle);
