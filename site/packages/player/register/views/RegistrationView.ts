/*
 * Leads a visitor through two steps and then creates the account. Both steps are in one template,
 * and `step` decides which is visible and what `submit` and the back button do. The answers live
 * in the module's `draft`, outside the view, so that a new view can take them up.
 * `mobileapp.registration.firstTime` governs its life: false keeps it, true has it emptied on the
 * next page change or removal. The second step shares `draft.choices` and is drawn when the first
 * has been passed.
 */
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { Session } from 'site/core/utils/session/Session';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { texts } from 'site/nls/i18n';
import { toShownNumber } from 'site/packages/player/managePersonalInfo/utils/formValues';
import type { FormValues } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import RegistrationTmpl from '../templates/RegistrationTmpl.html';
import { registrationGroups } from '../utils/accountFields';
import { firstChoices } from '../utils/noticeChoices';
import { RegistrationStateManager } from '../utils/RegistrationStateManager';
import { register } from '../utils/register';
import { AccountFormView } from './AccountFormView';
import { NoticesStepView, stepName } from './NoticesStepView';

/**
 * A function, so that a new registration gets objects of its own and no choices of the one before.
 */
const emptyDraft = () => ({ values: {} as FormValues, choices: firstChoices(), acceptsPrivacyPolicy: false });

/** What was typed, but for the password: it outlasts a page that comes in between, such as that of a maintenance. */
let draft = emptyDraft();

/** Makes an account in two steps: who the player is, and what the player wants to hear of. */
export class RegistrationView extends AccountFormView {
  declare private step: 1 | 2;
  declare private notices: NoticesStepView;

  override get viewName() {
    return 'registration';
  }

  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      'click [data-qz-selector=cancel]': this.cancel,
      'change [data-qz-selector=fields] [name]': this.trackChange,
    };
  }

  override async handlePageChange() {
    if (['light', 'full'].some(Session.hasRegistrationLevelName)) {
      NavigationUtils.replace('#');
      return this.showInfo(texts.registrationLoggedIn, texts.registerAccount);
    }
    this.consents = (await ConsentsServiceManager.getConsents()).model;
    // If the page is already showing, it is about to be redrawn, so what stands in its fields is
    // saved first.
    if (this.el.isConnected) this.keepDraft();
    // Undefined counts as a first time as well. The flag turns false only after the page has been
    // drawn, from which point a return finds the draft.
    if (mobileapp.registration?.firstTime !== false) draft = emptyDraft();
    await this.changePage();
    mobileapp.registration = { ...mobileapp.registration, firstTime: false };
  }

  override render() {
    const { referToken } = mobileapp.registration ?? {};
    const backFunction = () => this.goBack();
    // A redraw begins at the first step, even if the second was showing.
    this.step = 1;
    this.renderPanels({ backUrl: '#', backFunction, hideUserbar: true, hideShoppingCartButton: true })
      .renderTemplate(RegistrationTmpl, { stepName })
      .renderFields(registrationGroups({ isReferred: Boolean(referToken) }), { ...draft.values, referToken });
    this.notices = this.addPart(new NoticesStepView({ el: this.$('[data-step=2]')[0], choices: draft.choices }));
    return this;
  }

  override onViewRemove() {
    super.onViewRemove();
    this.keepDraft();
  }

  /** A refusal may be about a field of the first step. */
  override showFailure(error: unknown, redirectUrl?: string) {
    super.showFailure(error, redirectUrl);
    if (redirectUrl || !this.$('[data-step=1] .is-invalid').length) return;
    this.showStep(1);
    this.fields.check();
  }

  cancel() {
    // Read before the resets, so that they can't affect it. If it is this very page, the way leads
    // home, or cancelling would end up here again.
    const target = NavigationManager.cancelButtonUrl || '#';
    RegistrationStateManager.resetAll();
    NavigationManager.reset();
    this.redirect(target === NavigationUtils.getCurrentRoute() ? '#' : target);
  }

  /** Names the field, never what was typed. */
  trackChange({ currentTarget }: DomEvent) {
    const { name, type } = currentTarget as HTMLInputElement;
    const command = type === 'checkbox' ? 'registration_checkboxChange' : 'registration_fieldChange';
    analytics.execute(command, { step: 1, field: name, label: name });
  }

  /**
   * One form handler serves both steps: it moves on from the first and creates the account from
   * the second.
   */
  protected submit() {
    return this.step === 1 ? this.goToNotices() : this.createAccount();
  }

  private goBack() {
    if (this.step === 1) return this.cancel();
    analytics.execute('registration_backStepOne');
    this.showStep(1);
  }

  private async goToNotices() {
    if (!this.fields.check() || !(await this.isEmailFree())) return;
    // The answer is kept in the draft, so a player who goes back and forth is asked once. A
    // refusal leaves the first step showing.
    draft.acceptsPrivacyPolicy ||= await this.whileShown(this.askForPrivacyPolicy());
    if (!draft.acceptsPrivacyPolicy) return;
    analytics.execute('registration_goStepTwo');
    const { choices } = draft;
    const primaryNumber = toShownNumber({ number: this.fields.values().pnumber ?? '' });
    // A mobile number that was the same as the primary one follows it. If both were A and the
    // first step now says B, both become B; a separate mobile number C stays C. The comparison
    // needs the old primary number, so that is replaced afterwards.
    if (choices.mobileNumber && choices.mobileNumber === choices.primaryNumber) choices.mobileNumber = primaryNumber;
    choices.primaryNumber = primaryNumber;
    // Drawn after the numbers are set, because the boxes take the primary number and the ticks
    // from `choices` while rendering.
    this.notices.render();
    this.showStep(2);
  }

  private async createAccount() {
    if (!this.notices.check()) return;
    analytics.execute('registration_submit');
    const { hasPreferences, isSignedIn } = await register(this.readForm(), draft.choices, this.acceptedTerms);
    // Set once `register` has succeeded; if it throws, the draft survives for another try. From
    // here on `keepDraft` throws the typed data away instead of saving it when the page is left.
    mobileapp.registration = { firstTime: true };
    // The account exists by now, but the welcome is for players who have a session.
    if (!isSignedIn) return this.leaveWithoutSignIn();

    const { welcomeMessage, reminder } = texts.registrationConfirmation;
    const lostPreferences = texts.messagePlayerRegistrationRegisterSuccessfulPreferencesError.replace('\n', '<br>');
    analytics.execute('registration_successPopup');
    await this.welcome(
      [
        hasPreferences ? welcomeMessage : lostPreferences,
        ...(Session.accountEmailVerificationNeeded ? [reminder] : []),
      ],
      '#',
    );
  }

  private showStep(step: 1 | 2) {
    this.step = step;
    this.$('[data-step]').prop('hidden', true);
    window.scrollTo(0, 0);
    // A hidden heading can't take the focus, so the step is shown first. Moving the focus tells
    // users of screen readers that the content has changed.
    this.$(`[data-step=${step}]`).prop('hidden', false).find('h1').trigger('focus');
  }

  private keepDraft() {
    // Passwords are blanked after the spread, so they overwrite what the fields gave. The choices
    // need no copying, as the boxes write to `draft.choices` directly.
    if (mobileapp.registration?.firstTime) draft = emptyDraft();
    else draft.values = { ...this.fields?.values(), password: '', confirmPassword: '' };
  }
}
