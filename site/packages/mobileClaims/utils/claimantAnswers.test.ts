/*
 * Replays a player's answers one by one through settle, then checks the body that the submission
 * model makes of them, so the form's rules and the mapping are tested together. Another test looks
 * at the countries on offer. Each starts from the defaults: a resident with a state ID who is paid
 * by bank deposit.
 */
import { beforeEach, expect, test } from 'vitest';
import { type Answers, answersOf, settle, toClaimFields } from './claimantAnswers';
import { claimantGroups } from './claimantFields';
import { MobileClaimsManager } from './MobileClaimsManager';

/** Names without their "mobileClaims_", in the order in which the player answers. */
type Typed = [name: string, value: string][];

/**
 * Each list extends the one before, as later questions depend on earlier ones. withItin names no
 * kind of number, because a fresh claim already says "ITIN".
 */
const abroad: Typed = [['citizenship', 'NON_RESIDENT']];
const withItin: Typed = [...abroad, ['has_itin_work_ssn', 'YES']];
const withWorkSsn: Typed = [...withItin, ['itin_work_ssn', 'WORK_ONLY_SSN']];
const number: Typed = [['id_number', 'A-1']];

// The claim is shared by the whole module, so it is emptied first; the defaults only fill gaps and
// would leave an earlier case's answers in place.
beforeEach(() => {
  MobileClaimsManager.reset();
  MobileClaimsManager.populateModelWithDefaults();
});

function answer(typed: Typed): Answers {
  let answers = answersOf(MobileClaimsManager.getClaimsModel());
  // Settling after each answer matters, because settle compares the state before and after.
  // Applied all at once, the answers would skip the steps between, such as a 9 that is typed and
  // then removed.
  for (const [name, value] of typed) answers = settle(answers, { ...answers, [`mobileClaims_${name}`]: value });
  return answers;
}

// In the second case, the 9 turns the state ID into a passport and empties "A-1", which is sent as
// null. "FR" stays in the answers, but toClaimFields puts "US" for a resident, sent as "USA".
test.each<[string, Typed, object]>([
  [
    "a driver's license has its state",
    [['id_type', 'ID_TYPE_DRIVING_LICENSE'], ...number],
    { citizenFlag: 1, documentIdType: 1, documentStateCode: 'KV', documentCountryCode: 'USA', documentIdNumber: 'A-1' },
  ],
  [
    'a first 9 asks for a passport and its own number',
    [...number, ['ssn_itin', '9'], ['id_country', 'FR']],
    { documentIdType: 3, documentIdNumber: null, documentStateCode: undefined, documentCountryCode: 'USA' },
  ],
  [
    'without the 9 it is a state ID again',
    [
      ['ssn_itin', '9'],
      ['ssn_itin', ''],
    ],
    { documentIdType: 2 },
  ],
  [
    'a non-resident without a tax number sends none',
    [['ssn_itin', '123456789'], ...abroad],
    { citizenFlag: 2, taxId: null, documentIdType: 3, documentCountryCode: 'AFG' },
  ],
  [
    "a work-only SSN leaves the document's number alone",
    [...withWorkSsn, ['id_type', 'ID_TYPE_EAC'], ...number, ['ssn_itin', '1']],
    { documentIdType: 6, documentIdNumber: 'A-1' },
  ],
  ['an ITIN goes with a passport', [...withItin, ['id_type', 'ID_TYPE_EAC'], ['ssn_itin', '9']], { documentIdType: 3 }],
  [
    "an ITIN isn't taken for an SSN",
    [...withItin, ['ssn_itin', '9'], ['itin_work_ssn', 'WORK_ONLY_SSN']],
    { taxId: null },
  ],
  [
    'a check has no bank account',
    [
      ['bank_name', 'First'],
      ['bank_account_type', 'ACCOUNT_TYPE_SAVINGS'],
      ['payment_method', 'CHECK'],
    ],
    { paymentMethodType: 4, bankName: null, bankAccountType: null, routingNumber: null },
  ],
])('%s', (_case, typed, sent) => {
  MobileClaimsManager.update(toClaimFields(answer(typed)));
  expect(MobileClaimsManager.getSubmissionDTO().attributes).toMatchObject(sent);
});

// Index 1 is the document group. A resident's passport keeps the full list, while a non-resident's
// list lacks "US".
test('a non-resident is offered every country but the United States', () => {
  const offered = (typed: Typed) =>
    claimantGroups(answer(typed))[1]
      ?.fields.find(({ name }) => name === 'mobileClaims_id_country')
      ?.list?.choices.flat();
  expect(offered([['ssn_itin', '9']])).toContain('US');
  expect(offered(withItin)).not.toContain('US');
});
