/*
 * Decides what each address of the player's pages opens. Two addresses run methods of the router,
 * while the others load their view through a dynamic import when it is asked for, so several
 * addresses can share one view. The tables for permissions and network use the same address
 * patterns as keys and add conditions to them.
 */
import { loadAfterStart } from 'site/core/bootstrap/loadAfterStart';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';

/**
 * Shared by the early load and by showContactUs. A module that has already been imported isn't
 * fetched again, so the later call gets the same one.
 */
const loadContactUs = () => import('./views/ContactUsView');

void loadAfterStart(loadContactUs);

/** The information pages, the passwords, and the player's pages that have no router of their own. */
export class PlayerAccountRouter extends BaseRouter {
  override routes() {
    // The values are names of methods below, held as strings, so renaming a method means changing
    // its string too.
    return { 'player/contact': 'showContactUs', game: 'showGames' };
  }

  override pages() {
    return {
      'player/faq': () => import('./views/FaqView'),
      'player/faqReg': () => import('./views/FaqView'),
      'player/privacy': () => import('./views/PrivacyView'),
      'player/privacyReg': () => import('./views/PrivacyView'),
      'player/mobilePreferencesPrivacy': () => import('./views/PrivacyView'),
      'player/tandc': () => import('./views/TermsAndConditionsView'),
      'player/trmandcond': () => import('./views/TermsAndConditionsView'),
      'player/mtandcReg': () => import('./views/TermsAndConditionsView'),
      'player/mtandcRegConf': () => import('./views/TermsAndConditionsView'),
      'player/responsibleGaming': () => import('./views/ResponsibleGamingView'),
      'player/supportedNetworks': () => import('./views/SupportedNetworksView'),
      'player/winnersGallery': () => import('./views/GlobalRecentWinnersView'),
      'player/liveDrawings': () => import('./watchDrawings/views/WatchDrawingsView'),
      'player/encorra/:gameName': () => import('./encorra/views/EncorraView'),
      'player/resetPassword/email(/:expired)': () => import('./forgotPassword/views/ResetPasswordEmailView'),
      'player/resetPassword/question/:questionId/:question/:email': () =>
        import('./forgotPassword/views/ResetPasswordQuestionView'),
      'player/resetPassword/newPassword/:token': () => import('./forgotPassword/views/ResetPasswordNewPasswordView'),
      'player/changePassword': () => import('./views/ChangePasswordView'),
      'player/balance': () => import('./views/BalanceView'),
      'player/walletbalance': () => import('./views/WalletBalanceView'),
      'player/appSettings': () => import('./views/AppSettingsView'),
      'player/notificationPreferences': () => import('./notificationPreferences/views/NotificationPreferencesView'),
      'player/managelimits(/:tabIndex)': () => import('./manageLimits/views/ManageLimitsView'),
    };
  }

  /**
   * A key has to repeat its route pattern to the letter, the optional "(/:tabIndex)" included.
   */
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
    // Without "as const" the value would widen to a plain string.
    return { 'player/contact': 'offline' as const };
  }

  showContactUs() {
    return this.show(loadContactUs);
  }

  showGames() {
    NavigationUtils.replace('#menu/submenu/GamesPanelTmpl');
  }
}
