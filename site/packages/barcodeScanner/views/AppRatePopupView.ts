/*
 * Puts the question of a store rating to the player and reports each choice to analytics before
 * acting on it. Rating closes the popup and then opens the store page in the device's browser,
 * with the address chosen by platform. Putting it off tells the requester first and closes the
 * popup after that.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { EventCallback } from 'site/core/framework';
import { isIOSPlatform, openInDeviceBrowser } from 'site/core/utils/common/platform';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import { texts } from 'site/nls/i18n';
import AppRatePopupTmpl from '../templates/AppRatePopupTmpl.html';

/** Leads to the app's page in the store. The request's `onRemindLater` hears when the player would be asked again. */
export class AppRatePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return AppRatePopupTmpl;
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz-selector=rateNow]': this.rateNow,
      'click [data-qz-selector=remindLater]': this.remindLater,
      'click [data-qz-selector=cancel]': this.closePopup,
    };
  }

  override afterOpen() {
    SiteAnalyticsManager.execute('rateapp-openDialog');
  }

  override closePopup(event?: Cause) {
    SiteAnalyticsManager.execute('rateapp-cancelButtonClicked');
    return super.closePopup(event);
  }

  private rateNow() {
    SiteAnalyticsManager.execute('rateapp-rateNowButtonClicked');
    // Calls `close` and not `closePopup`, whose override here reports a cancel.
    this.close();
    openInDeviceBrowser(isIOSPlatform() ? texts.rateApp.iosURL : texts.rateApp.androidURL);
  }

  private remindLater() {
    SiteAnalyticsManager.execute('rateapp-remindLaterButtonClicked');
    // The request must bring this callback: without it the call throws and `close` isn't reached.
    this.options.onRemindLater();
    this.close();
  }
}
