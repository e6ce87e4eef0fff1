/*
 * Sample entries for a registration form, keyed by field label, and helpers that enter them.
 * `fillIn` types the given texts through `type`, then sets the question, state and terms, which
 * `fill` alone doesn't cover.
 */
import type { Page } from 'playwright-core';

export const CREDENTIALS = {
  'Email Address*': 'dana@example.com',
  'Confirm Email Address*': 'dana@example.com',
  'Password*': 'Harbor#42',
  'Confirm Password*': 'Harbor#42',
};
export const PERSON = {
  'Answer*': 'Biscuit',
  'First Name*': 'Dana',
  'Last Name*': 'Ferris',
  Month: '7',
  Day: '31',
  Year: '1990',
  'Address*': '9 Quay Lane',
  'City*': 'Velmory',
  'Zip Code*': '55501',
  'Primary Phone Number*': '5550109999',
};

/**
 * Without `exact`, "Password*" would also match "Confirm Password*", and Playwright refuses to
 * fill when two fields match.
 */
export const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

export async function type(page: Page, values: Record<string, string>) {
  for (const [label, value] of Object.entries(values)) await field(page, label).fill(value);
}

export async function fillIn(page: Page, values: Record<string, string>) {
  await type(page, values);
  await field(page, 'Security Question*').selectOption({ label: "What is your pet's name?" });
  // The state isn't a native select: a click opens it, then its option is a button.
  await page.getByRole('combobox', { name: 'State' }).click();
  await page.getByRole('button', { name: 'Corvallen', exact: true }).click();
  await page.getByRole('checkbox', { name: 'I accept the Terms' }).check();
}
