/*
 * Catches a field that a page draws but leaves out of its changes: '2001' is typed into one field
 * at a time, and the JSON has to differ from that of the untouched values.
 */
import { expect, test } from 'vitest';
import { editPages } from './editPages';
import { toFormValues } from './formValues';

/** A repetition of the address. */
const UNSENT = ['confirmEmail'];

test.each(Object.entries(editPages))('the page %s sends what changes in each of its fields', (_name, open) => {
  const { fields, changes } = open();
  const values = toFormValues({ dateOfBirth: Date.UTC(1988, 4, 13) });
  const sent = (typed = {}) => JSON.stringify(changes({ ...values, ...typed }, {}));
  const unheard = fields.map(({ name }) => name).filter((name) => sent({ [name]: '2001' }) === sent());
  expect(unheard.filter((name) => !UNSENT.includes(name))).toEqual([]);
});
