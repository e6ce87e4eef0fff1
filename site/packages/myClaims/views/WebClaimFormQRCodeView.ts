/*
 * Shows one web claim as a QR code with sections of facts about the claim and the player.
 * `handlePageChange` gets the player's data and the claim before it changes the page, and `render`
 * takes the code from the claim's form id and the facts from both. A code on the page raises the
 * screen's brightness, and removing the view gives the device its own back. Printing reuses the
 * markup that is already on the page.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { formatDate } from 'site/core/utils/common/dates';
import {
  _stripCountryCode,
  maskAndFormatPhone,
  maskAndFormatSSN,
  maskZipCode,
  removeSSNFormatting,
} from 'site/core/utils/common/masks';
import { qrCode } from 'site/core/utils/common/qrCode';
import { BrightnessPlugin } from 'site/core/utils/plugins/BrightnessPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { BaseView } from 'site/core/views/BaseView';
import type { PersonalInfo, Phone } from 'site/externalServices/qz/models/PersonalInfoModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import WebClaimFormQRCodeTmpl from '../templates/WebClaimFormQRCodeTmpl.html';
import { type PresentedClaim, presentClaim } from '../utils/presentClaim';
import { WebClaimFormManager } from '../utils/WebClaimFormManager';
import './myClaims.css';

const MY_CLAIMS = '#myClaims';

/** The form of a claim made on the web site, which the player shows at the lottery's office or prints. */
export class WebClaimFormQRCodeView extends BaseView {
  declare private claim: PresentedClaim | undefined;
  declare private personalInfo: PersonalInfo;

  override get viewName() {
    return 'digitalCouponQRCodeView';
  }

  override get bodyClass() {
    return 'page-checkout';
  }

  override events() {
    return { 'click [data-qz-selector=web-claim-print-form]': this.printClaimForm };
  }

  override async handlePageChange(claimId = '') {
    this.personalInfo = (await services.getPlayerPersonalInfo()).model.attributes;
    // Looks first among the claims kept from an earlier load, and loads the list again only when
    // the id isn't there.
    const claim = await WebClaimFormManager.findClaim(claimId);
    // No states or scratch names are passed, so labels and tab stay empty; the form uses just the
    // gross prize and the `form` part, which need neither.
    this.claim = claim && presentClaim(claim);
    await this.changePage();
  }

  override showFailure(error: unknown) {
    super.showFailure(error, MY_CLAIMS);
  }

  override render() {
    const { claim } = this;
    // Undefined without a claim and empty for a claim without a form id; either way there is no
    // code and the brightness stays as it is.
    const id = claim?.form.id;
    // An SVG may hold signs such as "#", which would cut a data URL short, so it is encoded.
    const code = id && `data:image/svg+xml,${encodeURIComponent(qrCode(id))}`;
    if (code) void BrightnessPlugin.setMaxBrightness();
    const sections = claim && sectionsOf(claim, this.personalInfo);
    return this.renderPanels({ backUrl: MY_CLAIMS, showLogin: false }).renderTemplate(WebClaimFormQRCodeTmpl, {
      id,
      code,
      sections,
    });
  }

  override onViewRemove() {
    super.onViewRemove();
    void BrightnessPlugin.setDeviceBrigthness();
  }

  private printClaimForm() {
    // Line breaks go first, then the white space between tags: "</b>", a line break, two spaces
    // and "<i>" become "</b><i>". Spaces within a text stay.
    const html = this.$('.web-claim')
      .html()
      .replace(/[\r\n]/g, '')
      .replace(/>\s+</g, '><');
    phonePlugin('printer')?.print(html);
  }
}

/**
 * A value may be missing, and the fact still keeps its place in the section.
 */
type Fact = [name: string, value: unknown];

/**
 * Spread into a section, the empty list adds no fact at all, so an empty suffix leaves out its
 * name too.
 */
const ifKnown = (name: string, value: unknown): Fact[] => (value ? [[name, value]] : []);
/**
 * The US country code comes off before the number is masked; a missing phone goes in as undefined.
 */
const masked = (phone?: Phone) => maskAndFormatPhone(_stripCountryCode(phone?.number, MobileConfig.countryCodes.US));

/**
 * The social security number, phones and zip code are masked here, before the template and so the
 * printed copy get them; a new field of that kind needs the same. The birth date is formatted in
 * UTC, so midnight UTC keeps its day in western time zones, and the check for a number lets 0, the
 * first day of 1970, count as a date.
 */
function sectionsOf({ grossPrize, form }: PresentedClaim, player: PersonalInfo): [title: string, facts: Fact[]][] {
  const { dateOfBirth, phones, addresses, nonpublicPersonalInfo } = player;
  const citizenships: Record<string, string> = texts.myClaims.citizenships;
  return [
    [
      texts.webClaimInformation,
      [
        [texts.webClaimTotalPrizeValue, grossPrize],
        [texts.webClaimNumberOfTickets, form.numberOfTickets],
        [texts.webClaimDateSubmitted, form.submitted],
      ],
    ],
    [
      texts.webClaimPlayerInfomation,
      [
        [texts.webClaimFirstName, player.firstName],
        [texts.webClaimLastName, player.lastName],
        ...ifKnown(texts.webClaimSuffix, player.suffix),
        [texts.webClaimCitizenship, citizenships[player.citizenship ?? '']],
        ...ifKnown(
          texts.webClaimSSN,
          maskAndFormatSSN(removeSSNFormatting(nonpublicPersonalInfo?.socialSecurityNumber)),
        ),
        [texts.WebClaimBirthDate, typeof dateOfBirth === 'number' ? formatDate(dateOfBirth, 'MM/DD/YYYY', 'UTC') : ''],
        ...ifKnown(texts.webClaimCountryOfOrigin, player.countryOfOrigin),
      ],
    ],
    [
      texts.webClaimMailingAddress,
      [
        [texts.webClaimAddress, addresses?.CLAIMS?.address1],
        [texts.webClaimCity, addresses?.CLAIMS?.city],
        [texts.webClaimZipcode, maskZipCode(addresses?.CLAIMS?.postalCode)],
      ],
    ],
    [
      texts.webClaimContact,
      [
        [texts.webClaimMobilePhone, masked(phones?.MOBILE)],
        ...ifKnown(texts.webClaimHomePhone, masked(phones?.HOME)),
        [texts.webClaimEmail, player.emails?.PERSONAL?.address],
      ],
    ],
  ];
}
