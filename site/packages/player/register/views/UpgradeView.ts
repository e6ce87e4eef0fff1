/*
 * Upgrades a light player or a venue's guest to a full account with one form. `handlePageChange`
 * loads the consents and, for a light player, the known personal data, then draws the page and
 * asks for the privacy policy over it. Whether `known` is set decides the rest: which fields are
 * drawn, whether the e-mail address must be checked, and where address and user name come from.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { Session } from 'site/core/utils/session/Session';
import type { PersonalInfo } from 'site/externalServices/qz/models/PersonalInfoModel';
import { playerConsentDefaults } from 'site/externalServices/qz/models/PlayerConsentsCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { ConsentsComponentView } from 'site/packages/player/consentsManagement/views/ConsentsComponentView';
import { toFormValues } from 'site/packages/player/managePersonalInfo/utils/formValues';
import UpgradeTmpl from '../templates/UpgradeTmpl.html';
import { upgradeGroups } from '../utils/accountFields';
import { upgrade } from '../utils/register';
import { AccountFormView } from './AccountFormView';

/** Makes a full account of a light one, or of a venue's guest. */
export class UpgradeView extends AccountFormView {
  /** What a light player has told us before. Of a guest nothing is known. */
  declare private known: { info: PersonalInfo; userName?: string } | undefined;
  declare private list: ConsentsComponentView;

  override get viewName() {
    return 'upgrade';
  }

  /**
   * A full account has nothing to upgrade and is sent on. The consent list is created before the
   * page is drawn, since `render` puts it into the template.
   */
  override async handlePageChange() {
    if (Session.hasRegistrationLevelName('full')) return NavigationUtils.replace('#myAccount');
    const isLight = Session.hasRegistrationLevelName('light');
    this.list = new ConsentsComponentView({
      onUpdateConsent: (failure?: string) => failure && this.showAlert(failure, texts.failureCallbackGenericTitle),
    });
    this.list.showConsentTooltip = true;
    // With the answers, or the upgrade would withdraw what the player has agreed to.
    [this.consents, this.known] = await Promise.all(
      isLight ? [this.list.getPlayerConsents(), readPlayer()] : [this.list.getConsents(), undefined],
    );
    await this.changePage();
    // Not awaited, so the page change is complete while the question is still open.
    void this.leaveUnlessPolicyAccepted();
  }

  override render() {
    // For a guest `info` is undefined: the form starts empty and gets the guest's groups of
    // fields.
    const { info } = this.known ?? {};
    const values = info && {
      ...toFormValues(info),
      resident: info.citizenship === 'RESIDENT' ? 'on' : '',
      securityPrompt1: info.passwordHints?.[0]?.securityQuestion.question ?? '',
    };
    this.renderPanels({ backUrl: '#myAccount', hideUserbar: true, hideShoppingCartButton: true })
      .renderTemplate(UpgradeTmpl)
      .renderFields(upgradeGroups({ isGuest: !info }), values ?? {});
    // The list was made without an element of this page, so it gets one as soon as the template
    // has been drawn, and is rendered after that.
    this.list.setElement(this.$('[data-qz-selector=userConsents]')[0] as HTMLElement);
    this.addPart(this.list).render();
    return this;
  }

  protected async submit() {
    const { known } = this;
    // A light player's address already belongs to the account, so asking whether it is free makes
    // sense for a guest only.
    if (!this.fields.check() || (!known && !(await this.isEmailFree()))) return;
    const form = this.readForm();
    const email = known ? toFormValues(known.info).email : form.email;
    // The defaults come first, so that the player's answer wins wherever both have a value.
    const chosen = this.list.serializeConsents().map((answer) => ({ ...playerConsentDefaults, ...answer }));
    const { isSignedIn } = await upgrade({
      ...form,
      email,
      username: known?.userName ?? email,
      gender: known?.info.gender,
      language: MobileConfig.registrationLanguages[0]?.code,
      consents: [...chosen, ...this.acceptedTerms],
    });
    if (isSignedIn) await this.welcome([texts.accountUpgraded], '#myAccount');
    else this.leaveWithoutSignIn();
  }

  /** Asked before anything is typed. The browser's way back closes the question too, and has led elsewhere by then. */
  private async leaveUnlessPolicyAccepted() {
    const isAccepted = await this.askForPrivacyPolicy();
    // The page is checked after the wait, so that an answer arriving late doesn't pull the player
    // away from another page.
    if (!isAccepted && this.isOnPage()) NavigationUtils.replace('#myAccount/myInfo');
  }
}

async function readPlayer() {
  // Both requests run at once; if either fails, the whole reading fails and no half-known player
  // is returned.
  const [info, profile] = await Promise.all([services.getPlayerPersonalInfo(), services.getPlayerProfile()]);
  return { info: info.model.attributes, userName: profile.model.get('userName') };
}
