/*
 * Turns locating the phone by its number on or off. The opt-in state is read before drawing and
 * decides what the switch does: when opted out it only unfolds the instructions, from which an SMS
 * is sent, and when opted in it asks for confirmation and deletes the opt-in. Sending goes through
 * the phone's permission, the text from the service and the SMS plugin, in that order. `isOptedIn`
 * changes here only after a deletion succeeds; a sent SMS doesn't set it, since the status comes
 * from the service at the next opening.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { SmsPlugin } from 'site/core/utils/plugins/SmsPlugin';
import { BaseView } from 'site/core/views/BaseView';
import type { OptinModel } from 'site/externalServices/qz/services/v1/GeoComplianceServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { type PrivacyPolicy, privacyMarkup } from 'site/packages/player/utils/privacyMarkup';
import { readDocument } from 'site/packages/player/utils/readDocument';
import MobilePreferencesTmpl from '../templates/MobilePreferencesTmpl.html';
import { MobilePreferencesInfoPopupView } from './MobilePreferencesInfoPopupView';
import './mobilePreferences.css';

const OPTED_IN = ['OPT_IN_CONFIRMED', 'OPTED_IN'];

/** Lets the lottery locate the phone by its number, as buying over a data plan needs. The player opts in by an SMS. */
export class MobilePreferencesView extends BaseView {
  declare private optinModel: OptinModel;
  declare private isOptedIn: boolean;
  /** Where the player goes afterwards. */
  declare private route: string | undefined;

  override get viewName() {
    return 'myAccount';
  }

  override events() {
    return {
      'change #geoOptIn': this.changeOptions,
      'click [data-qz-selector=sendSms]': this.submitMobilePref,
      keydown: this.onKey,
      'click [data-qz-selector=networks]': this.showSupportedCarriersPopup,
      'click [data-qz-selector=privacy]': this.showPrivacyPolicyPopup,
      'click a': () => NavigationManager.leaveBackButtonUrl(NavigationUtils.getCurrentRoute()),
    };
  }

  override async handlePageChange(route?: string) {
    const { model } = await services.getOptIn();
    this.optinModel = model;
    // Both are needed: a status from `OPTED_IN` without a phone number still counts as opted out.
    this.isOptedIn = model.has('mobilePhone') && OPTED_IN.includes(model.get('status'));
    this.route = asRoute(route);
    await this.changePage();
  }

  override render() {
    // Drops one leading 1, the country code: "15125550100" is shown as "5125550100".
    const mobileNumber = this.optinModel.get('mobilePhone')?.mobileNumber?.replace(/^1/, '');
    return this.renderPanels({ showNav: true }).renderTemplate(MobilePreferencesTmpl, {
      isOptedIn: this.isOptedIn,
      mobileNumber,
    });
  }

  async changeOptions({ currentTarget }: DomEvent) {
    const toggle = currentTarget as HTMLInputElement;
    // From here on the player is opted out, so the switch only shows or hides the instructions and
    // nothing is sent to the service.
    if (this.isOptedIn) return this.optOut(toggle);
    this.instructions.prop('hidden', !toggle.checked);
    if (toggle.checked) this.instructions[0]?.scrollIntoView({ block: 'nearest' });
    SiteAnalyticsManager.execute(toggle.checked ? 'mobile_preferences-purchase-yes' : 'mobile_preferences-purchase-no');
  }

  /** On a link or a button Enter does what they do. */
  onKey({ key, target }: DomEvent) {
    if (key !== 'Enter' || (target as Element).closest('a, button')) return;
    if (this.isOptedIn) this.showAlert(texts.optin.optOutInfo, texts.alertCallbackGenericTitle);
    else if (!this.instructions.prop('hidden')) void this.submitMobilePref();
  }

  async submitMobilePref() {
    // Enter comes here as well as a click, so a disabled button must be ruled out: it matches
    // nothing and no second send starts.
    const button = this.$('[data-qz-selector=sendSms]:enabled');
    if (button.length) await this.carryOut(() => this.sendSms(), button);
  }

  showSupportedCarriersPopup() {
    GlobalMessageNotifier.showTooltip(texts.optin.supportedCarriers, texts.optin.cellularNetworksLink);
  }

  showPrivacyPolicyPopup() {
    return this.carryOut(async () => {
      const policy = await this.whileShown(readDocument<PrivacyPolicy>(MobileConfig.cms.endPoints.privacyContent));
      MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
        popupClass: MobilePreferencesInfoPopupView,
        createElPopupSelector: '#mobilePreferencesInfoPopup',
        createElTemplateParams: { body: privacyMarkup(policy) },
      });
    }, this.$('[data-qz-selector=privacy]'));
  }

  private async sendSms() {
    try {
      // Only the permission request is inside the `try`, so later failures still reach `carryOut`.
      // The message text is fetched once permission is given.
      await DevicePermissionsPlugin.requestPermissions('android.permission.SEND_SMS');
    } catch {
      // The player has just said no, and needn't be told.
      return;
    }
    const { body } = await services.optInSms();
    // Whatever the plugin rejects with is replaced by one text meant for the player.
    await SmsPlugin.send(MobileConfig.smsBodyPrefix + body.content).catch(() => {
      throw new ErrorForPlayer(texts.optin.sendSMSError);
    });
    // A destination set in `NavigationManager` goes before the route the page was opened with. It
    // is cleared at once so that it serves a single opt-in.
    const next = asRoute(NavigationManager.optinSuccessfulUrl) ?? this.route;
    NavigationManager.setOptinSuccessfulUrl(undefined);
    // Without a destination the player stays, and the note that the SMS was sent takes the place
    // of the instructions.
    if (next) this.redirect(next);
    else if (phonePlugin('sms')) this.instructions.html(`<p role="status">${texts.optin.smsSent}</p>`);
  }

  /** The switch stays on until the platform has let go. */
  private async optOut(toggle: HTMLInputElement) {
    // The browser has already flipped the switch when the change event arrives, so it is put back
    // on while the player is asked.
    toggle.checked = true;
    const { confirmOptOutTitle: header, confirmOptOutBody: body, optedOut } = texts.optin;
    if (!(await this.askToConfirm({ header, body }))) return;
    try {
      await services.deleteOptinData(this.optinModel);
    } catch (error) {
      // Leaving here keeps both `isOptedIn` and the switch on, so they still agree with each
      // other.
      return this.showFailure(error, this.route);
    }
    this.isOptedIn = false;
    toggle.checked = false;
    this.showSuccess(optedOut, texts.successCallbackGenericTitle, this.route);
  }

  private get instructions() {
    return this.$('[data-qz-selector=instructions]');
  }
}

/**
 * Gives a route exactly one leading "#": "a/b" and "#a/b" both become "#a/b", and `undefined`
 * stays `undefined`.
 */
const asRoute = (path?: string) => path?.replace(/^#?/, '#');
