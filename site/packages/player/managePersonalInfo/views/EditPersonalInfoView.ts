/*
 * Lets the player edit one group of personal details and saves it without undoing changes made
 * elsewhere. Opening the page picks its definition by name and keeps the values it was drawn with
 * in `before`; the base class draws the fields and calls `submit` when the form is sent. Saving
 * checks the fields, settles an address if there is one, lays the typed values over a freshly read
 * record, and writes the record, then the moved notices, then the nickname. `replaced` outlives a
 * failed try, so a retry still knows the original record.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { showSaved } from 'site/core/utils/loader/showSaved';
import { Session } from 'site/core/utils/session/Session';
import { type PersonalInfo, PersonalInfoModel } from 'site/externalServices/qz/models/PersonalInfoModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { readMovedNotices } from 'site/packages/player/notificationPreferences/utils/moveNotices';
import type { EditPageName } from '../main';
import EditPersonalInfoTmpl from '../templates/EditPersonalInfoTmpl.html';
import { AddressValidationManager } from '../utils/AddressValidationManager';
import { type EditPage, editPages } from '../utils/editPages';
import { type PersonalValues, toFormValues } from '../utils/formValues';
import type { FormValues } from './FieldsView';
import { FormPageView } from './FormPageView';

/** Changes one part of the personal information. */
export class EditPersonalInfoView extends FormPageView {
  declare private page: EditPage;
  declare private backUrl: string;
  declare private before: FormValues;
  /** What the first try to save began with: one that failed may have changed it, but not yet the notices. */
  declare private replaced: PersonalInfo | undefined;

  override get viewName() {
    return 'editPersonalInfo';
  }

  override async handlePageChange(name: EditPageName, action?: string) {
    const page = editPages[name]();
    // The nickname belongs to the profile, not to the personal information, so the profile is
    // requested only for a page that has that field.
    const [{ model: info }, profile] = await Promise.all([
      services.getPlayerPersonalInfo(),
      page.fields.some((field) => field.name === 'nickname') ? services.getPlayerProfile() : undefined,
    ]);
    this.page = page;
    // A record left from an earlier opening would survive the `??=` in `submit` and be compared
    // with the wrong data.
    delete this.replaced;
    this.backUrl = action === 'claim_verify' ? '#mobileClaims/stepFive' : '#myAccount/myInfo';
    this.before = { ...toFormValues(info.attributes), nickname: profile?.model.get('nickName') ?? '' };
    await this.changePage();
  }

  override render() {
    const { title, fields } = this.page;
    return this.renderPanels({ backUrl: this.backUrl })
      .renderTemplate(EditPersonalInfoTmpl, { title })
      .renderFields([{ fields }], this.before);
  }

  protected async submit() {
    const { page, before, fields } = this;
    if (!fields.check()) return;
    // A field that `before` doesn't hold is compared with itself, so it counts as kept.
    const isKept = ([name, value]: [string, string]) => value === (before[name] ?? value);
    if (Object.entries(fields.values()).every(isKept)) return this.showInfo(texts.genericErrorNothingToUpdate);
    if ('address1' in fields.values() && !(await this.whileShown(this.settleAddress()))) return;

    SiteAnalyticsManager.execute('my-profile_saveChange', { section: page.section });
    // Read again because settling the address may have refilled the fields. A page with
    // `isOneValue` sends its fields together, even the unchanged ones.
    const typed = Object.entries(fields.values()).filter(([name, value]) => page.isOneValue || value !== before[name]);
    // Another phone may have changed the rest since the page was opened.
    const stored = (await services.getPlayerPersonalInfo()).model.attributes;
    // Later spreads win: if the page opened with city A and code 1, the code is now stored as 2
    // and the player typed city B, the result is B and 2.
    const values = { ...before, ...toFormValues(stored), ...Object.fromEntries(typed) };
    const record = new PersonalInfoModel({ ...stored, ...page.changes(values, stored) });
    record.clearPasswordHintsAnswers();
    // If the record was saved but the notices failed, a retry reads the new record as `stored`;
    // only the first one still shows what moved.
    this.replaced ??= stored;
    const notices = await readMovedNotices(this.replaced, record.attributes);
    await services.updatePlayerPersonalInfo(record);
    if (notices) await services.saveNotificationPreferences(notices);
    const { nickname = before.nickname } = fields.values();
    if (nickname !== before.nickname) await services.updatePlayerProfile({ nickName: nickname });
    // The data is already saved here, so a failed reload is only logged and the player still sees
    // success.
    await Session.loadPlayerInfo().catch((error) => console.warn('[personal information] saved, but not read', error));
    await showSaved(texts.myProfile.updateSuccessfull);
    this.redirect(this.backUrl);
  }

  /** Whether the player goes on with an address; one that the postal register proposed takes the typed one's place. */
  private async settleAddress() {
    const { address1, address2, city, state, postalCode } = this.fields.values() as PersonalValues;
    const entered = { street: `${address1} ${address2}`.trim(), city, state, zipcode5: postalCode };
    const selected = await AddressValidationManager.validate(AddressValidationManager.TYPE.HARROWVANE, entered);
    if (selected?.isCorrected) {
      const { street, city, state, zipcode5 } = selected.address;
      // The proposed street is a single line, so the second line is emptied lest it be added
      // again.
      this.fields.fill({ address1: street, address2: '', city, state, postalCode: zipcode5 });
    }
    return selected !== undefined;
  }
}
