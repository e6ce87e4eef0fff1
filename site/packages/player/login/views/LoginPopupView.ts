import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { dclick } from 'site/core/utils/common/guards';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { hasNetworkAccess, hideKeyboard } from 'site/core/utils/common/platform';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import { loader } from 'site/core/utils/loader/Loader';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { NativeViewBridge } from 'site/core/utils/nativeview/NativeViewBridge';
import { type Credentials, FingerprintScannerPlugin } from 'site/core/utils/plugins/FingerprintScannerPlugin';
import { Session } from 'site/core/utils/session/Session';
import { storedSession } from 'site/core/utils/session/storedSession';
import { untilRenewed } from 'site/core/utils/session/untilRenewed';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { persistent } from 'site/core/utils/storage/storage';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';
import { GroupPlayInviteManager } from 'site/packages/player/groupPlay/GroupPlayInviteManager';
import { readyToSignIn } from 'site/packages/player/session/readyToSignIn';
import clubMark from 'site/skin/images/club-mark.svg?inline';
import lotteryMark from 'site/skin/images/touch-icon-114.svg?inline';
import { giveUpBiometrics, scanForCredentials, settleBiometrics } from '../biometricSignIn';
import { recordDevice, runSignInSteps } from '../signInSteps';
import LoginPopupTmpl from '../templates/LoginPopupTmpl.html';

const { EVENTS } = MessageBus;
const PASSWORD_EXPIRED = 12;

/** Where players sign in. Whoever opens it says where to go afterwards, and what to do. */
export class LoginPopupView extends BasePopupView {
  declare private validation: FormValidation;
  /** One attempt at a time. */
  private readonly signInOnce = dclick((scanned?: Credentials) => this.signIn(scanned));

  override get popupType() {
    return 'login';
  }

  override events(): Record<string, EventCallback> {
    const refuse = (event: DomEvent) => event.preventDefault();
    return {
      'submit [data-qz-selector=loginform]': this.submit,
      'change [data-qz-selector=keepLoggedIn]': () => analytics.execute('login-popup_clickKeepLogged'),
      'click [data-qz-selector=forgot]': this.recoverPassword,
      'click [data-qz-selector=register]': this.register,
      'click [data-qz-selector=scanNewVoucher]': () => this.withNetwork(() => MessageBus.publish(EVENTS.SCAN_VOUCHER)),
      'click [data-qz-selector=usedDiffCoupon]': () => this.withNetwork(() => this.leaveFor('#userVouchersView')),
      'paste [name=password]': refuse,
      'copy [name=password]': refuse,
      'cut [name=password]': refuse,
    };
  }

  override messageBusEventHandlers() {
    return {
      [EVENTS.PROGRESS_MESSAGE_CHANGE]: (caption: string) => loader('show', caption),
      [EVENTS.SESSION_LOGOUT_COMPLETE]: this.forgetPurpose,
      [EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]: this.followSession,
    };
  }

  override getTemplate() {
    return (data?: Fields) => LoginPopupTmpl({ ...data, mark: MobileConfig.venuo ? lotteryMark : clubMark });
  }

  /** Whoever chose to stay signed in goes on without a password. */
  override async beforeOpen(params: Fields) {
    await untilRenewed();
    if (!Session.hasAccount()) return true;
    this.templateParams = { ...this.options, ...params };
    // Once this popup is no longer on its way, since another may follow.
    setTimeout(() => {
      if (this.target !== NavigationUtils.getCurrentRoute()) NavigationUtils.redirect(this.target);
      this.templateParams.loginSuccessCallback?.();
      this.templateParams.displayPopupWhenLoginComplete?.();
    });
    return false;
  }

  override createEl(selector?: string, params?: Fields) {
    GroupPlayInviteManager.setInvitationMessage();
    super.createEl(selector, params);
    this.validation = validateForm(this.form, {
      rules: {
        userName: { required: true, email: true },
        password: { required: true, trimSpaces: true, rangelength: [8, 20] },
      },
      messages: {
        userName: { required: texts.loginUserReq, email: texts.loginUserValidEmail },
        password: { required: texts.loginPasswordReq, rangelength: texts.loginPasswordLength },
      },
    });
    // Earlier versions of the app kept who signed in.
    for (const key of ['email', 'username']) persistent.remove(key);
    leavePurchase();
    if (Session.hasRunOut()) this.addNotification(texts.sessionTimeout, 'W');
    return this.$el;
  }

  override async afterOpen() {
    const scanned = await scanForCredentials();
    if (scanned && this.el.isConnected) void this.signInOnce(scanned);
  }

  submit(event: DomEvent) {
    event.preventDefault();
    void this.signInOnce();
  }

  /** With what finger or face has unlocked, or else with what was typed. */
  async signIn(scanned?: Credentials) {
    persistent.set('lastLoggedInWithCredentials', true);
    this.clearNotifications();
    if (!scanned && !this.validation.check()) return analytics.execute('login-sign_in-error');

    analytics.execute('login-popup_clickLogin');
    this.disableButton(this.controls);
    hideKeyboard();
    const credentials = scanned ?? this.typed;
    const isKept = this.$('[name=keepLoggedIn]').prop('checked') === true;
    const signedIn = signInWithAccount(credentials, Boolean(scanned)).then(() => storedSession.setKept(isKept));
    try {
      // Whoever has closed the popup may still be signed in, but nothing follows.
      await this.whileShown(signedIn);
    } catch (error) {
      if (scanned && error instanceof ServiceError && error.reply.status === 401) giveUpBiometrics();
      this.tellRefusal(error);
      return;
    }
    void this.goOn(credentials);
  }

  /** Whoever comes back from there signs in for the same thing. */
  recoverPassword() {
    analytics.execute('login-forgot_password');
    const request = this.options;
    this.close(undefined, false);
    MessageBus.publish(EVENTS.OPEN_POPUP, {
      popupClass: () => import('../../forgotPassword/views/ForgotPasswordPopupView'),
      createElPopupSelector: '#forgotPasswordPopup',
      liesOver: request.liesOver,
      cancelCallback: () => MessageBus.publish(EVENTS.OPEN_LOGIN_POPUP, request),
      linkSentCallback: () => request.cancelCallback?.(),
    });
  }

  register() {
    analytics.execute('login-popup_register');
    this.withNetwork(() => {
      // A newcomer is another player.
      this.forgetPurpose();
      GroupPlayInviteManager.setInvitationMessage(this.templateParams.displayPopupWhenLoginComplete);
      const route = NavigationUtils.getCurrentRoute();
      NavigationManager.setCancelButtonUrl(route);
      // The cart says itself where newcomers go on.
      if (!route.startsWith('#cart')) NavigationManager.setRegistrationSuccessfulUrl(this.target ?? route);
      if (!NativeViewBridge.hasHost()) return this.leaveFor('#player/newRegistration');
      NativeViewBridge.openRegistration();
      this.close();
    });
  }

  /** Another player signs in than the one who was asked back. What a tap wants goes on for whoever signs in. */
  private forgetPurpose() {
    this.closeBeneath();
    if (!this.options.isOfPlayer) return;
    this.options = { loginSuccessfulUrl: '#' };
    this.templateParams = this.options;
  }

  /**
   * The player is signed in by another tab, or by a late answer, and may not be looking. What the sign-in was to open
   * comes all the same; what else was to follow it, as a payment, waits for another tap.
   */
  private followSession() {
    this.close();
    if (Session.hasAccount()) this.templateParams.displayPopupWhenLoginComplete?.();
  }

  private withNetwork(goOn: () => void) {
    if (hasNetworkAccess()) goOn();
    else this.addNotification(texts.noNetworkConnection);
  }

  /** The address stays for another try. */
  private tellRefusal(error: unknown) {
    loader('hide');
    analytics.execute('login-sign_in-error');
    if (error instanceof ServiceError && Number(error.code) === PASSWORD_EXPIRED) {
      return this.leaveFor('#player/resetPassword/email/expired');
    }
    this.enableButton(this.controls);
    this.showFailure(error);
    this.$('[name=password]').val('').trigger('focus');
  }

  private async goOn(credentials: Credentials) {
    const { displayPopupWhenLoginComplete, loginSuccessCallback } = this.templateParams;
    const { target } = this;
    loader('hide');
    MessageBus.publish(EVENTS.DRAW_GAME_REFRESH_PAGE);
    if (target && target !== NavigationUtils.getCurrentRoute()) {
      this.closeBeneath();
      NavigationUtils.redirect(target);
    }
    NavigationManager.reset();
    const route = NavigationUtils.getCurrentRoute();
    this.close();
    const { postalCode, acceptsEmail, acceptsPromotionalEmail } = Session.playerData ?? {};
    analytics.execute('login-sign_in-success', {
      postalCode,
      systemAlerts: acceptsEmail ? 'yes' : 'no',
      promoAlerts: acceptsPromotionalEmail ? 'yes' : 'no',
    });
    await whilePlayerStays(runSignInSteps());
    // A notice may have led the player elsewhere.
    const isThere = () => route === NavigationUtils.getCurrentRoute();
    if (isThere()) loginSuccessCallback?.();
    await whilePlayerStays(checkFingerprintLogin(credentials));
    if (!isThere()) return;
    displayPopupWhenLoginComplete?.();
    if (isThere()) MessageBus.publish(EVENTS.SIGN_IN_SETTLED);
  }

  /** The page for which the player signs in. */
  private get target(): string | undefined {
    const isNamed = 'loginSuccessfulUrl' in this.options;
    return isNamed ? this.templateParams.loginSuccessfulUrl : NavigationManager.loginSuccessfulUrl;
  }

  private get typed(): Credentials {
    const { userName = '', password = '' } = Object.fromEntries(new FormData(this.form)) as Partial<Credentials>;
    return { userName: userName.trim(), password };
  }

  private get form() {
    return this.$('[data-qz-selector=loginform]')[0] as HTMLFormElement;
  }

  private get controls() {
    return this.$('[data-qz-selector=signin], [data-qz-selector=register], [data-qz-selector=forgot]');
  }
}

/** Both steps write the phone's record, so one comes after the other. Without biometrics nobody waits for it. */
async function checkFingerprintLogin(credentials: Credentials) {
  const isAvailable = await FingerprintScannerPlugin.isFeatureAvailable();
  const recorded = recordDevice(isAvailable && FingerprintScannerPlugin.isEnabled()).catch((error) =>
    console.warn('[sign-in] this phone could not be recorded', error),
  );
  if (!isAvailable) return;
  await recorded;
  await settleBiometrics(credentials);
}

/** Whoever registers instead goes on before the purchase, not in the middle of it. */
function leavePurchase() {
  const [before] = NavigationManager.registrationSuccessfulUrl?.split('/buyWager') ?? [];
  NavigationManager.setRegistrationSuccessfulUrl(before);
}

/** Whoever plays with a voucher goes on with it after a refusal. */
async function signInWithAccount({ userName, password }: Credentials, biometric: boolean) {
  const { anonymousVoucherLogin, playerData } = Session;
  Session.anonymousVoucherLogin = false;
  try {
    await readyToSignIn();
    await Session.login(userName, password, { biometric });
  } catch (error) {
    if (playerData && Session.playerData === playerData) Session.anonymousVoucherLogin = anonymousVoucherLogin;
    throw error;
  }
}
