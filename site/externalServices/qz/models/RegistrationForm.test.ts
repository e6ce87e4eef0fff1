/*
 * Checks the two request bodies built from one filled-in form, each test changing just the fields
 * it is about: phones, the date of birth and the choice of billing address.
 */
import { expect, test } from 'vitest';
import { toRegistration, toUpgrade } from './RegistrationForm';

const form = {
  email: 'uma@example.com',
  dobMM: '01',
  dobDD: '31',
  dobYYYY: '1990',
  countryCode: 1,
  pnumber: '(555) 010-2030',
  address1: '9 Harbor Street',
  promo_code: '',
};
/**
 * Months count from 0 here, so this is 31 January at noon UTC.
 */
const birth = Date.UTC(1990, 0, 31, 12);

test('a registration names the first phone always, the second only if there is one', () => {
  const body = toRegistration(form);
  expect(body.personalInfo.phones).toEqual({ HOME: { type: 'HOME', number: '+1 5550102030' } });
  // An empty first phone keeps its HOME entry with a null number.
  expect(toRegistration({ ...form, pnumber: '', mnumber: '555-0199' }).personalInfo.phones).toEqual({
    HOME: { type: 'HOME', number: null },
    MOBILE: { type: 'MOBILE', number: '+1 5550199' },
  });
  expect(body).toMatchObject({ personalInfo: { dateOfBirth: birth, citizenship: 'NON_RESIDENT' }, promotions: null });
});

test('no date is sent for a day that the calendar lacks', () => {
  // Date.UTC turns 31 February 1990 into 3 March, which no longer matches the parts given.
  expect(toRegistration({ ...form, dobMM: '02' }).nonpublicPersonalInfo.dateOfBirth).toBeNull();
});

test('an upgrade bills to the mailing address unless there is another', () => {
  const { addresses, phones } = toUpgrade(form).personalInfo;
  expect(addresses.BILLING).toEqual({ ...addresses.MAILING, type: 'BILLING' });
  // Unlike a registration, an upgrade writes the number without plus sign or space.
  expect(phones.HOME.number).toBe('15550102030');
  const other = toUpgrade({ ...form, billing_address1: '1 Quay' }).personalInfo.addresses;
  expect([other.BILLING.address1, other.MAILING.address1]).toEqual(['1 Quay', '9 Harbor Street']);
});
