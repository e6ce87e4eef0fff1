/*
 * Shows a switch for push messages and keeps it in line with the platform. `handlePageChange`
 * reads the registration before it changes the page; a flip of the switch runs `subscribe`, which
 * puts the platform's answer in its place. `isOn` is derived from that registration, so the
 * template, the notice and the switch all follow the last answer.
 */
import type { DomEvent } from 'site/core/framework';
import { dclick } from 'site/core/utils/common/guards';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { PreferencesServiceManager } from 'site/externalServices/qz/services/v1/PreferencesServiceManager';
import {
  type ConveniencePush,
  ConveniencePushServiceManager,
} from 'site/externalServices/qz/services/v2/ConveniencePushServiceManager';
import { texts } from 'site/nls/i18n';
import ConveniencePushTmpl from '../templates/ConveniencePushTmpl.html';

/** Whether this phone takes the lottery's push messages; nobody needs to be signed in for that. */
export class ConveniencePushView extends BaseView {
  /** As the platform told it last. */
  declare private registration: ConveniencePush | undefined;

  override get viewName() {
    return 'static';
  }

  override events() {
    return { 'change [data-qz-selector=subscriptionSwitch]': dclick(this.toggleSubscription) };
  }

  override async handlePageChange() {
    // Cleared first, so that after a failed fetch the switch is off and doesn't show the state of
    // an earlier visit.
    this.registration = undefined;
    try {
      this.registration = (await this.whileShown(ConveniencePushServiceManager.fetch())).body;
    } catch (error) {
      this.showFailure(error, '#');
    }
    NavigationManager.setLoginSuccessfulUrl('#');
    await this.changePage();
  }

  override render() {
    return this.renderPanels({ showNav: true, hideShoppingCartButton: true }).renderTemplate(ConveniencePushTmpl, {
      isOn: this.isOn,
    });
  }

  async toggleSubscription({ currentTarget }: DomEvent) {
    const toggle = currentTarget as HTMLInputElement;
    try {
      await this.subscribe(toggle.checked);
      const { subscriptionEnabled, subscriptionDisabled } = texts.conveniencePush;
      this.showSuccess(this.isOn ? subscriptionEnabled : subscriptionDisabled);
    } catch (error) {
      this.showFailure(error);
    }
    // Needed after a failure too: the browser has flipped the box already, and if the platform
    // refused the change it must go back.
    toggle.checked = this.isOn;
  }

  private get isOn() {
    return this.registration?.enabled === true;
  }

  /** The notices are kept for a player or a phone; a phone on its own signs in by its push identity. */
  private async subscribe(wanted: boolean) {
    const { register, unregister } = ConveniencePushServiceManager;
    const { body: registration } = await (wanted ? register() : unregister());
    // Stored before the two calls below: if one of them fails, the switch still shows the
    // registration that went through.
    this.registration = registration;
    await Session.loginPlmIfNotLogged(registration.applicationId ?? '', registration.deviceType);
    await PreferencesServiceManager.updateNotificationPreferences(wanted);
  }
}
