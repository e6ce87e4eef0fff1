/*
 * Shows the player's personal details as rows, each naming the page that changes it. The details
 * are fetched before the page is changed, because render reads them from the view's field. rowsOf
 * turns them into lines of text and drops the blank ones.
 */
import { dayjs } from 'site/core/utils/common/dayjs';
import { BaseView } from 'site/core/views/BaseView';
import type { PersonalInfo } from 'site/externalServices/qz/models/PersonalInfoModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { toFormValues } from 'site/packages/player/managePersonalInfo/utils/formValues';
import MyInfoTmpl from '../templates/MyInfoTmpl.html';

/** What the lottery knows of the player; each row leads to the page that changes it. */
export class MyInfoView extends BaseView {
  declare private info: PersonalInfo;

  override get viewName() {
    return 'myInfo';
  }

  override async handlePageChange() {
    // Has to be set before changePage, which leads to render. If the request fails, the page isn't
    // changed.
    this.info = (await services.getPlayerPersonalInfo()).model.attributes;
    await this.changePage();
  }

  override render() {
    return this.renderPanels({ backUrl: '#myAccount' }).renderTemplate(MyInfoTmpl, { rows: rowsOf(this.info) });
  }
}

/**
 * Blank parts take their separator with them: a first name and a last name without a suffix give
 * 'Ann Lee', with no space at the end.
 */
const joined = (separator: string, ...parts: string[]) => parts.filter(Boolean).join(separator);

function rowsOf(info: PersonalInfo) {
  const { firstName, lastName, suffix, email, address1, address2, city, state, postalCode, pnumber, mnumber } =
    toFormValues(info);
  const { dateOfBirth } = info;
  // The type is checked rather than the truth of the value, so that 0, the first of January 1970,
  // still counts as a date. Formatting in UTC keeps the day from shifting with the phone's time
  // zone.
  const birthday =
    typeof dateOfBirth === 'number' && dayjs.utc(dateOfBirth).format(texts.dateFormats.genericDateFormat);
  // City 'Austin', state 'TX' and code '78701' give 'Austin, TX 78701'; without the city it is 'TX
  // 78701'.
  const town = joined(', ', city, joined(' ', state, postalCode));
  const mobile = mnumber && `${mnumber} (${texts.accountForms.mobile})`;
  // Lines may be empty or false up to the last step, which filters them. A row without any line
  // stays, so the player can still get to its page.
  return [
    {
      page: 'personalInformations',
      icon: 'user-circle',
      label: texts.name,
      lines: [joined(' ', firstName, lastName, suffix)],
    },
    { page: 'dob', icon: 'calendar', label: texts.dateOfBirth, lines: [birthday] },
    { page: 'mailaddress', icon: 'envelope', label: texts.emailAddress, lines: [email] },
    { page: 'address', icon: 'map-pin', label: texts.address, lines: [address1, address2, town] },
    { page: 'contacts', icon: 'phone', label: texts.phoneNumber, lines: [pnumber, mobile] },
  ].map((row) => ({ ...row, lines: row.lines.filter(Boolean) }));
}
