import { loadAfterStart } from 'site/core/bootstrap/loadAfterStart';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';

const loadContactUs = () => import('./views/ContactUsView');

loadAfterStart(loadContactUs);

/** The information pages, the passwords, and the player's pages that have no router of their own. */
export class PlayerAccountRouter extends BaseRouter {
  override routes() {
    return {
      'player/contact': 'showContactUs',
      'player/faq': 'showFaq',
      'player/faqReg': 'showFaq',
      'player/privacy': 'showPrivacy',
      'player/privacyReg': 'showPrivacy',
      'player/mobilePreferencesPrivacy': 'showPrivacy',
      'player/tandc': 'showTermsAndConditions',
      'player/trmandcond': 'showTermsAndConditions',
      'player/mtandcReg': 'showTermsAndConditions',
      'player/mtandcRegConf': 'showTermsAndConditions',
      'player/responsibleGaming': 'showResponsibleGaming',
      'player/supportedNetworks': 'showSupportedNetworks',
      'player/winnersGallery': 'showWinnersGallery',
      'player/liveDrawings': 'showWatchDrawings',
      'player/encorra/:gameName': 'showEncorra',

      'player/resetPassword/email(/:expired)': 'showResetPasswordEmail',
      'player/resetPassword/question/:questionId/:question/:email': 'showResetPasswordQuestion',
      'player/resetPassword/newPassword/:token': 'showResetPasswordNewPassword',
      'player/changePassword': 'showChangePassword',

      'player/balance': 'showPlayerBalance',
      'player/walletbalance': 'showWalletBalance',
      'player/appSettings': 'showAppSettings',
      'player/notificationPreferences': 'showNotificationPreferences',
      'player/managelimits(/:tabIndex)': 'showManageLimits',
      game: 'showGames',
    };
  }

  override permissions() {
    return {
      'player/changePassword': 'Edit',
      'player/balance': 'Edit',
      'player/notificationPreferences': 'Edit',
      'player/managelimits(/:tabIndex)': 'Edit',
      game: 'Edit',
    };
  }

  override network() {
    return { 'player/contact': 'offline' as const };
  }

  showContactUs() {
    return this.show(loadContactUs);
  }

  showFaq() {
    return this.show(() => import('./views/FaqView'));
  }

  showPrivacy() {
    return this.show(() => import('./views/PrivacyView'));
  }

  showTermsAndConditions() {
    return this.show(() => import('./views/TermsAndConditionsView'));
  }

  showResponsibleGaming() {
    return this.show(() => import('./views/ResponsibleGamingView'));
  }

  showSupportedNetworks() {
    return this.show(() => import('./views/SupportedNetworksView'));
  }

  showWinnersGallery() {
    return this.show(() => import('./views/GlobalRecentWinnersView'));
  }

  showWatchDrawings() {
    return this.show(() => import('./watchDrawings/views/WatchDrawingsView'));
  }

  showEncorra() {
    return this.show(() => import('./encorra/views/EncorraView'));
  }

  showResetPasswordEmail() {
    return this.show(() => import('./forgotPassword/views/ResetPasswordEmailView'));
  }

  showResetPasswordQuestion() {
    return this.show(() => import('./forgotPassword/views/ResetPasswordQuestionView'));
  }

  showResetPasswordNewPassword() {
    return this.show(() => import('./forgotPassword/views/ResetPasswordNewPasswordView'));
  }

  showChangePassword() {
    return this.show(() => import('./views/ChangePasswordView'));
  }

  showPlayerBalance() {
    return this.show(() => import('./views/BalanceView'));
  }

  showWalletBalance() {
    return this.show(() => import('./views/WalletBalanceView'));
  }

  showAppSettings() {
    return this.show(() => import('./views/AppSettingsView'));
  }

  showNotificationPreferences() {
    return this.show(() => import('./notificationPreferences/views/NotificationPreferencesView'));
  }

  showManageLimits() {
    return this.show(() => import('./manageLimits/views/ManageLimitsView'));
  }

  showGames() {
    NavigationUtils.replace('#menu/submenu/GamesPanelTmpl');
  }
}
