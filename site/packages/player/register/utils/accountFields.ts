import { texts } from 'site/nls/i18n';
import {
  addressFields,
  birthDateField,
  emailFields,
  type FieldGroup,
  type FormField,
  mobilePhoneField,
  nameFields,
  primaryPhoneField,
  suffixField,
} from 'site/packages/player/managePersonalInfo/utils/personalFields';

const labels = () => texts.TolvernClub.Registration;

/** The first step of a registration. */
export const registrationGroups = ({ isReferred }: { isReferred: boolean }): FieldGroup[] => [
  { title: texts.registrationHeader.loginInformation, fields: [...credentialFields(), ...securityFields()] },
  {
    title: texts.registrationHeader.personalInformation,
    fields: [...nameFields(), suffixField(), birthDateField(), residentField()],
  },
  { title: texts.registrationHeader.addressInformation, fields: [...addressFields(), primaryPhoneField()] },
  {
    fields: [
      { name: 'promo_code', label: labels().EVENT_SOURCE_CODE, hint: labels().Tooltips.PROMO_CODE },
      ...(isReferred ? [{ name: 'referToken', label: texts.referToken }] : []),
      termsField(),
    ],
  },
];

/** A venue's guest has no address and password to sign in with yet. */
export const upgradeGroups = ({ isGuest }: { isGuest: boolean }): FieldGroup[] => [
  isGuest
    ? { title: texts.registrationHeader.loginInformation, fields: [...credentialFields(), ...securityFields()] }
    : { title: texts.securityInformation, fields: securityFields() },
  {
    title: texts.registrationHeader.personalInformation,
    fields: [...nameFields(), birthDateField(), taxNumberField(), residentField()],
  },
  {
    title: texts.registrationHeader.addressInformation,
    fields: [...addressFields(), primaryPhoneField(), mobilePhoneField()],
  },
  { fields: [termsField()] },
];

function credentialFields(): FormField[] {
  const attributes = { type: 'password', autocomplete: 'new-password' };
  return [
    ...emailFields(),
    {
      name: 'password',
      label: labels().PASSWORD,
      attributes,
      hint: labels().Tooltips.PASSWD,
      rules: {
        required: [true, texts.registrationPasswordReq],
        trimSpaces: [true, ''],
        notEqualTo: ['#email', texts.registrationPasswordNotEqual],
        regex: [texts.passwordRegex, texts.registrationPasswordRegex],
      },
      refusedAs: /(^|_)password$/i,
    },
    {
      name: 'confirmPassword',
      label: labels().CONFIRM_PASSWORD,
      attributes,
      rules: {
        required: [true, texts.registrationConfirmPasswordReq],
        trimSpaces: [true, ''],
        equalTo: ['#password', texts.registrationConfirmPasswordEqual],
      },
    },
  ];
}

const securityFields = (): FormField[] => [
  {
    name: 'securityPrompt1',
    label: labels().SECURITY_QUESTION,
    kind: 'select',
    list: { title: texts.chooseASecurityQuestion, choices: Object.entries(texts.secutityQuestions) },
    hint: labels().Tooltips.SECURITY_QUESTION,
    rules: { required: [true, texts.securityQuestionSelect] },
    refusedAs: /securityQuestion/,
  },
  {
    name: 'securityWord1',
    label: labels().ANSWER,
    attributes: { autocomplete: 'off' },
    rules: { required: [true, texts.registrationAnwserReq], maxlength: [255, texts.registrationAnwserLen] },
    refusedAs: /securityAnswer/,
  },
];

const taxNumberField = (): FormField => ({
  name: 'ssn',
  label: `${texts.ssn}*`,
  attributes: { inputmode: 'numeric', autocomplete: 'off' },
  rules: { required: [true, texts.registrationSSNReq], regex: [/^\d{9}$/, texts.registrationSSNLengthNine] },
  refusedAs: /SSN|RESERVED_KEY|socialSecurityNumber/,
});

const residentField = (): FormField => ({ name: 'resident', label: texts.RESIDENT, kind: 'check' });

const termsField = (): FormField => ({
  name: 'terms',
  label: `${texts.registrationTM1}<a href="#player/tandc" data-qz-selector="readTerms">${texts.registrationTM2}</a>${texts.registrationTM3Star}`,
  kind: 'check',
  rules: { required: [true, texts.registrationTermsReq] },
});
