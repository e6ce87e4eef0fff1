import { SECOND } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { wait } from 'site/core/utils/common/wait';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BrowserOverlayPlugin } from 'site/core/utils/plugins/BrowserOverlayPlugin';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { Session } from 'site/core/utils/session/Session';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { EmbeddedIFrameView } from 'site/packages/embeddedContent/views/EmbeddedIFrameView';
import { ACCOUNT, cashier, refreshBalance, returnToAccount } from '../utils/afterCashier';
import { cashierUrl } from '../utils/cashierUrl';

const PATIENCE = 5 * SECOND;

/** The cashier is a web application of its own. It is shown over the app where the phone can, else in a frame. */
export class TillvaneView extends EmbeddedIFrameView {
  declare private sessionToken: string;
  /** Set while the cashier runs in the app's own frame. */
  declare private hearing: AbortController | undefined;
  /** The purchase that needs money, or else the page under the menu from which the cashier was opened. */
  declare private cameFrom: string | undefined;

  override get viewName() {
    return 'myAccount';
  }

  override async handlePageChange(mode?: string) {
    const isLight = () => Session.hasRegistrationLevelName(MobileConfig.registrationLevels.LIGHT);
    const { accountEmailVerificationNeeded: isNeeded } = Session;
    // Right after a start nobody knows it yet, and without an answer the cashier opens all the same.
    if (isNeeded === undefined) await whileWaiting(Promise.race([Session.readAgain(), wait(PATIENCE)]));
    else if (isNeeded || isLight()) await Session.readAgain();
    if (Session.accountEmailVerificationNeeded)
      return this.stayAway(() => this.showAlert(texts.verifyEmailBody, texts.verifyEmailTitle));
    void refreshBalance();
    if (this.hearing) return this.showInFrame(await this.whileShown(cashierUrl(this.sessionToken, mode)));

    await DevicePermissionsPlugin.requestPermissions('android.permission.ACCESS_FINE_LOCATION').catch((cause) => {
      throw new ErrorForPlayer(texts.permissionError, { cause });
    });
    await this.whileShown(services.checkConnection());
    if (isLight()) return this.stayAway(() => MessageBus.publish(MessageBus.EVENTS.OPEN_UPGRADE_ACCOUNT_POPUP));
    this.sessionToken = await getSessionToken();
    const url = await cashierUrl(this.sessionToken, mode);
    if (!NavigationManager.backButtonUrl) NavigationManager.setBackButtonUrl(ACCOUNT);
    this.cameFrom = NavigationManager.paymentOptionsUrl ?? mobileapp.menuCloseURL;
    await this.changePage();
    cashier.isOnShow = true;
    await BrowserOverlayPlugin.open(url, (event) => {
      if (event === 'closed') returnToAccount();
      if (event === 'notavailable') this.showWithoutOverlay(url);
      if (event === 'error') this.giveUp();
    });
  }

  override render() {
    this.renderPanels({ showNav: true });
    this.closeAccountToOrigin();
    return this;
  }

  override onViewRemove() {
    super.onViewRemove();
    if (this.hearing) cashier.isOnShow = false;
    this.hearing?.abort();
    this.hearing = undefined;
    // It was meant for this visit: a later one mustn't end in a checkout that the player has long left.
    NavigationManager.setPaymentOptionsUrl(undefined);
  }

  /** The cashier ends on the account's menu, and closing that mustn't open the cashier again. */
  private closeAccountToOrigin() {
    mobileapp.menuCloseURL = this.cameFrom;
  }

  private goBack() {
    this.closeAccountToOrigin();
    NavigationUtils.replace(NavigationManager.paymentOptionsUrl ?? NavigationManager.backButtonUrl ?? ACCOUNT);
  }

  /** The phone's browser hasn't opened, and this page has nothing but its header. */
  private giveUp() {
    cashier.isOnShow = false;
    returnToAccount();
    this.showAlert(texts.generalError, texts.failureCallbackGenericTitle);
  }

  /** The screen that the player came from stays; an address that opened the app has none. */
  private stayAway(tell: () => void) {
    if (!document.querySelector('#pageContent > *')) NavigationUtils.replace('#');
    tell();
  }

  private showWithoutOverlay(url: string) {
    const page = phonePlugin('inAppBrowser')?.open(url, '_blank', 'location=yes');
    if (page) return page.addEventListener('exit', returnToAccount);
    this.hearing = new AbortController();
    window.addEventListener('message', (message) => this.receiveMessage(message), { signal: this.hearing.signal });
    this.showInFrame(url);
  }

  private showInFrame(url: string) {
    super.render(url, texts.bankingOptions);
  }

  private receiveMessage({ origin, data }: MessageEvent) {
    if (origin !== new URL(MobileConfig.cashierURL, location.href).origin) return;
    const [argument] = Array.isArray(data?.args) ? data.args : [];
    switch (data?.method) {
      case 'sessionTimedOut':
        return this.redirect('#');
      case 'updateHeight':
        this.$el.children().css('height', `${Number.parseFloat(argument)}px`);
        return refreshBalance();
      case 'cardAddedWithoutErrors':
      case 'cardAddedWithErrors':
      case 'withdrawMoney':
      case 'depositMoney':
        return refreshBalance();
      case 'cancelWithdrawMoney':
      case 'cancelDepositMoney':
        return this.goBack();
      case 'locationChangeSuccess':
        return window.scrollTo(0, 0);
      case 'scrollTop':
        return window.scrollTo({ top: 0, behavior: 'smooth' });
      case 'urlChange':
        return argument === 'load cashier lobby' ? this.handlePageChange() : this.goBack();
    }
  }
}

/** Without the cashier's address the token would go to whatever serves the app. */
async function getSessionToken() {
  const token = MobileConfig.cashierURL && (await services.getTillvaneTempSession()).body.token;
  if (!token) throw new ErrorForPlayer(texts.generalError);
  return token;
}
