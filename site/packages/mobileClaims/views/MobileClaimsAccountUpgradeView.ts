/*
 * Collects the personal details an account needs for claims and has the account upgraded with
 * them. The stored details are fetched before the page is drawn, because the first values, the
 * groups and the record to send are all built from them. The main button goes through the base
 * class's check to `save`, which settles the address, asks for the upgrade and, only if it's
 * granted, goes on to `welcome`. There the role is added and the first step opens, with a popup
 * over it.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { DONE } from 'site/core/utils/messages/MessageNotifier';
import { UserRoleManager } from 'site/core/utils/session/UserRoleManager';
import type { PersonalInfo } from 'site/externalServices/qz/models/PersonalInfoModel';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { AccountUpgradeConfirmationPopupView } from 'site/packages/harrowvane/views/AccountUpgradeConfirmationPopupView';
import { consentMarkup } from 'site/packages/player/consents/consentMarkup';
import { AddressValidationManager } from 'site/packages/player/managePersonalInfo/utils/AddressValidationManager';
import { TermsAndConditionsContentPopupView } from 'site/packages/player/register/views/TermsAndConditionsContentPopupView';
import ClaimFormTmpl from '../templates/ClaimFormTmpl.html';
import { STEPS } from '../utils/steps';
import { upgradeAccount } from '../utils/upgradeAccount';
import { upgradeGroups } from '../utils/upgradeFields';
import {
  enteredAddress,
  livesInUS,
  toAddressValues,
  toClaimantRecord,
  toUpgradeValues,
  type UpgradeValues,
} from '../utils/upgradeValues';
import { ClaimFormView } from './ClaimFormView';

const { ROLE, hasRole } = UserRoleManager;
const { OPEN_POPUP } = MessageBus.EVENTS;

/** Makes a player a claimant, and leads on to the first step. */
export class MobileClaimsAccountUpgradeView extends ClaimFormView<UpgradeValues> {
  /**
   * Set by `handlePageChange` before the page is drawn. `initialValues`, `groups` and `save` read
   * it without a check, so nothing may render earlier.
   */
  declare private stored: PersonalInfo;

  /**
   * Replaces the base's classes instead of adding to them; as the frame has no step, those would
   * be the ones for the edit pages.
   */
  override get bodyClass() {
    return 'header-no-userbar';
  }

  override events(): Record<string, EventCallback> {
    // The base's handlers for the whole form stay in place: these selectors are other keys, so
    // they override none of them.
    return {
      ...super.events(),
      'change #mobileClaims_useHarrowvaneAddress': this.useHarrowvaneAddress,
      'input #dobMM, #dobDD': this.moveOn,
      'click a[href="#player/tandc"]': this.showTerms,
    };
  }

  /**
   * If the fetch fails, `changePage` isn't reached, so no form is drawn without the stored
   * details.
   */
  override async handlePageChange() {
    this.stored = (await services.getPlayerPersonalInfo()).model.attributes;
    await this.changePage();
  }

  protected frame() {
    return { title: texts.mobileClaimsUpgradeAccountTitle, backUrl: '#', confirmLabel: texts.submit };
  }

  protected content() {
    return this.compileTemplate(ClaimFormTmpl, {
      above: `<p id="mobileClaimsAccountUpgradeHeader">${texts.mobileClaimsUpgradeAccountDescription}</p>`,
      below: `<p class="note">${texts.mobileClaimsUpgradeAccountUpgradeNote}</p>`,
    });
  }

  protected initialValues() {
    return toUpgradeValues(this.stored);
  }

  protected groups(values: UpgradeValues) {
    return upgradeGroups(values, this.stored);
  }

  /** The city is the one field that both kinds of address have. */
  protected override settle(before: UpgradeValues, now: UpgradeValues) {
    // Going from a US address with the city "Austin" to one abroad empties the city and keeps
    // every other answer. A change within the same kind returns `now` untouched.
    return livesInUS(before) === livesInUS(now) ? now : { ...now, mobileClaims_city: '' };
  }

  protected async save(values: UpgradeValues) {
    SiteAnalyticsManager.execute('add_account_submit', { accountTypePrefix: 'mc' });
    // Stays false when no address is chosen, when the upgrade is refused and when the callback
    // throws, so `welcome` follows none of these.
    let isGranted = false;
    await this.carryOut(async () => {
      const address = enteredAddress(values);
      // Only a US address goes through validation. Any other is taken as entered and marked as not
      // verified.
      const chosen = livesInUS(values)
        ? await AddressValidationManager.validate(AddressValidationManager.TYPE.CLAIMS, address)
        : { address, isVerified: false };
      // Ends without an alert: the form remains with what was entered, and the player can submit
      // again.
      if (!chosen) return;
      isGranted = await upgradeAccount(toClaimantRecord(values, this.stored, chosen), values.mobileClaims_ssn_itin);
      if (!isGranted) this.showAlert(texts.mobileClaimsUpgradeAccountError, texts.failureCallbackGenericTitle);
    });
    if (isGranted) this.welcome();
  }

  /**
   * Leaves at once, without the base's question and without resetting the claim. The header's logo
   * ends up here too, through `onLogo`.
   */
  protected override cancel() {
    SiteAnalyticsManager.execute('add_account_cancel', { accountTypePrefix: 'mc' });
    this.redirect('#');
  }

  private welcome() {
    // Must be read before `addRole`: afterwards the second test would hold for everyone, and no
    // player would get the confirmation popup meant for those new to both roles.
    const hadRole = hasRole(ROLE.SECOND_CHANCE) || hasRole(ROLE.MOBILE_CLAIMS);
    UserRoleManager.addRole(ROLE.MOBILE_CLAIMS);
    const { mobileClaimsUpgradeAccountSuccessAlertDescription: description } = texts;
    const dismissButtonLabel = texts.mobileClaimsUpgradeAccountSuccessAlertButtonLabel;
    const request = hadRole
      ? { popupClass: 'InfoPopupView', data: { icon: DONE, body: description, dismissButtonLabel } }
      : { popupClass: AccountUpgradeConfirmationPopupView, data: { description } };
    this.leaveFor(STEPS.details, () => MessageBus.publish(OPEN_POPUP, request));
  }

  /**
   * Unticking takes the same path as a player without a stored mailing address: `toAddressValues`
   * gets undefined, and its result is filled in over the fields.
   */
  private useHarrowvaneAddress({ currentTarget }: DomEvent) {
    const isTicked = (currentTarget as HTMLInputElement).checked;
    this.fields.fill(toAddressValues(isTicked ? this.stored.addresses?.MAILING : undefined));
  }

  /**
   * After "1" the focus stays; after "12" it goes to the element that follows in the markup. Both
   * inputs therefore need a focusable sibling right behind them, for the cast hides a null.
   */
  private moveOn({ currentTarget }: DomEvent) {
    const { value, nextElementSibling } = currentTarget as HTMLInputElement;
    if (value.length === 2) (nextElementSibling as HTMLElement).focus();
  }

  /** Over the form, so that nothing typed is lost. */
  private showTerms(event: DomEvent) {
    // Otherwise the link's own route would open and take the place of the form.
    event.preventDefault();
    return this.carryOut(async () => {
      const { model: terms } = await this.whileShown(ConsentsServiceManager.getTermsAndConditionsConsent());
      const data = { content: consentMarkup(terms, terms.getLatestVersion()) };
      MessageBus.publish(OPEN_POPUP, { popupClass: TermsAndConditionsContentPopupView, data });
    });
  }
}
