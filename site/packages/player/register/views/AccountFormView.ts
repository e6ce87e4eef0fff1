import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import type { ConsentsCollection } from 'site/externalServices/qz/models/ConsentsCollection';
import type { RegistrationForm } from 'site/externalServices/qz/models/RegistrationForm';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { consentMarkup } from 'site/packages/player/consents/consentMarkup';
import { PrivacyPolicyPopupView } from 'site/packages/player/consents/views/PrivacyPolicyPopupView';
import { FormPageView } from 'site/packages/player/managePersonalInfo/views/FormPageView';
import { mayBeOurs } from '../utils/register';
import { TermsAndConditionsContentPopupView } from './TermsAndConditionsContentPopupView';
import { WelcomePopupView } from './WelcomePopupView';

const { EVENTS } = MessageBus;

/** What a registration and an upgrade share: terms and privacy policy before, and the welcome after. */
export abstract class AccountFormView extends FormPageView {
  declare protected consents: ConsentsCollection;

  override get bodyClass() {
    return 'header-no-userbar';
  }

  override events(): Record<string, EventCallback> {
    return { ...super.events(), 'click [data-qz-selector=readTerms]': this.showTerms };
  }

  /** Over the form, so that nothing typed is lost. */
  showTerms(event: DomEvent) {
    event.preventDefault();
    const terms = this.consents.get(MobileConfig.consents.termsAndConditionsId);
    MessageBus.publish(EVENTS.OPEN_POPUP, {
      popupClass: TermsAndConditionsContentPopupView,
      createElPopupSelector: '#termsAndConditionsPopup',
      createElTemplateParams: { content: terms ? consentMarkup(terms, terms.getLatestVersion()) : '' },
    });
  }

  /** Whether the player accepts it. Nothing is stored before there is an account to store it in. */
  protected askForPrivacyPolicy() {
    return new Promise<boolean>((answer) => {
      MessageBus.publish(EVENTS.OPEN_POPUP, {
        popupClass: PrivacyPolicyPopupView,
        createElPopupSelector: '#privacyPolicyPopup',
        urgent: true,
        createElTemplateParams: { lastUpdatedTime: false },
        privacyPolicyConsentId: MobileConfig.consents.fullPrivacyPolicyId,
        dontUpdateConsent: true,
        successCallback: () => answer(true),
        cancelCallback: () => answer(false),
      });
    });
  }

  protected get acceptedTerms() {
    const { fullPrivacyPolicyId } = MobileConfig.consents;
    return ConsentsServiceManager.getTermsAndConditionsAndPrivacyPolicyPlayerConsentDTO(
      this.consents,
      fullPrivacyPolicyId,
    );
  }

  /** Says so at the field when the address is taken. A check that fails holds nobody up who has a network. */
  protected async isEmailFree() {
    const { email = '' } = this.fields.values();
    if (mayBeOurs(email)) return true;
    const asked = services.checkUsernameOrEmailAvailable('email', email);
    const answer = await this.whileShown(asked).catch((error) => {
      if (!hasNetworkAccess()) throw error;
    });
    const isTaken = answer?.body.available === false;
    if (isTaken) this.fields.refuse('email', texts.SolvaneOVKAPI.RegistrationResource.EMAIL_ADDRESS_ALREADY_REGISTERED);
    return !isTaken;
  }

  protected readForm(): RegistrationForm {
    const values = this.fields.values();
    return {
      ...values,
      resident: Boolean(values.resident),
      isoCountryCode: 'US',
      countryCode: MobileConfig.countryCodes.US,
    };
  }

  /**
   * The player comes back to where this began, or else to `next`. A phone on a mobile network has to opt in before it can
   * buy. `notes` are the welcome's paragraphs.
   */
  protected async welcome(notes: string[], next: string) {
    const connection = await services.checkConnection().catch(() => undefined);
    const needsOptIn = connection?.status === 'MOBILE';
    // The cashier takes in nobody whose address isn't confirmed, and would leave the form on show.
    const mayPayIn = !Session.accountEmailVerificationNeeded;
    if (this.isOnPage()) {
      const { registrationSuccessfulUrl, cancelButtonUrl } = NavigationManager;
      const isBarred = !mayPayIn && registrationSuccessfulUrl?.startsWith('#player/managePayments');
      const target = isBarred ? cancelButtonUrl : registrationSuccessfulUrl;
      NavigationManager.reset();
      if (needsOptIn)
        NavigationManager.setOptinSuccessfulUrl(target || (mayPayIn ? '#player/managePayments/addCard' : next));
      NavigationUtils.replace(needsOptIn ? '#player/managepersonalinfo/mobile' : target || next);
    }
    MessageBus.publish(EVENTS.OPEN_POPUP, {
      popupClass: WelcomePopupView,
      forceClose: false,
      urgent: true,
      data: { notes, offersFunds: MobileConfig.allowWagering && mayPayIn && !needsOptIn },
    });
  }

  /** The account is there; the form mustn't be sent again. */
  protected leaveWithoutSignIn() {
    NavigationManager.reset();
    NavigationUtils.replace('#');
    this.showSuccess(texts.messagePlayerRegistrationRegisterSuccessfulLoginError, texts.registration);
  }
}
