/*
 * Checks both directions between a form and a nested record, using real input elements in one form
 * that the tests share.
 */
import { expect, test } from 'vitest';
import { FormUtils } from './FormUtils';

const form = document.createElement('form');
const show = (...fields: [name: string, value: string][]) => {
  // Replaces the fields of the previous call, so no test sees another's.
  form.replaceChildren(
    ...fields.map(([name, value]) => Object.assign(document.createElement('input'), { name, value })),
  );
  return [...form.elements] as HTMLInputElement[];
};

test('names with points and brackets become nested objects and lists', () => {
  show(
    ['address.city', 'Corvallen'],
    ['players[0].name', 'Ann'],
    ['players[0].age', '40'],
    ['a[b][c]', '1'],
    ['a[b][c]', '2'],
  );
  // Of two fields with the same name the later value wins, so `c` is "2"; "players[0]" makes a
  // list because its next step is a number.
  expect(FormUtils.serializeJSON(form)).toEqual({
    address: { city: 'Corvallen' },
    players: [{ name: 'Ann', age: '40' }],
    a: { b: { c: '2' } },
  });
});

test('writes a record back; what it lacks stays unless it is to be emptied', () => {
  const fields = show(['address[city]', ''], ['count', '5'], ['missing', 'kept']);
  const data = { address: { city: 'Corvallen' }, count: 0 };
  FormUtils.deserializeJSON(fields, data);
  // A count of 0 is written as an empty text, like any falsy value.
  expect(fields.map(({ value }) => value)).toEqual(['Corvallen', '', 'kept']);
  FormUtils.deserializeJSON(fields, data, { cleanEmpty: true });
  expect(fields[2]?.value).toBe('');
});
