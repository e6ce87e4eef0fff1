import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import type { ClaimFields } from '../models/ClaimFields';
import { moreDetails, note, required, select, starred } from './fieldKinds';

/** Each with the beginning of its keys in `claimStep2`. */
const CONSENTS = [
  ['mobileClaims_consent_anonimity', 'ANONYMITY_WAIVER'],
  ['mobileClaims_consent_personal_information', 'USE_OF_PERSONAL_INFO'],
] as const;

/** The two questions, each with what a "Yes" means. */
export const consentFields = (): FormField[] =>
  CONSENTS.flatMap(([name, key]) => {
    const { claimStep2: words, yes, no } = texts;
    const question = select(name, starred(words[`${key}_LABEL`]), { NO: no, YES: yes });
    const more = moreDetails(words.INFORMATION_BUTTON_LABEL, `${key}_CONTENT_MORE`, words.INFORMATION_BUTTON_LABEL);
    return [{ ...question, rules: required(texts.SELECT_YES_NO) }, note(`<p>${words[`${key}_CONTENT`]}</p>${more}`)];
  });

/** A question that hasn't been answered is blank. */
export const consentValues = (claim: ClaimFields) =>
  Object.fromEntries(CONSENTS.map(([name]) => [name, claim[name] === 'UNDEFINED' ? '' : (claim[name] ?? '')]));
