/*
 * Runs the form validator on a real form in the DOM, then asks single rules directly. The form
 * tests attach `validateForm` to markup rebuilt by `beforeEach`, type values, and trigger checking
 * either through `check` or through a `focusout` event. What the player would see is read back by
 * following the input's `aria-describedby` to its message. The rule tests skip the form, so
 * nothing there filters empty values before a rule is asked.
 */
import { beforeEach, expect, test } from 'vitest';
import { type ValidationSettings, validateForm } from './validateForm';
import { type Field, validationRules } from './validationRules';

/**
 * The email rules come from `required` and `type` alone, as the settings don't list that field.
 * `data-group` sends the messages of month and year to the container around them instead of their
 * own `field`.
 */
const FORM = `<form>
  <div class="field"><input name="email" type="email" required><p class="field__message">We never share it.</p></div>
  <div class="field"><input name="code" data-msg-required="Which code?"></div>
  <div data-qz-selector="group-error-container">
    <div class="field"><input name="month" data-group="birth"></div>
    <div class="field"><input name="year" data-group="birth"></div>
  </div>
</form>`;

const settings: ValidationSettings = {
  rules: {
    code: { required: true, trimSpaces: true, minlength: 4 },
    month: { required: true },
    year: { required: true, digits: true },
  },
  messages: { month: 'Month is missing', year: { digits: 'Digits only' } },
};

let form: HTMLFormElement;
const field = (name: string) => form.elements.namedItem(name) as HTMLInputElement;
const leave = (name: string, value: string) => {
  field(name).value = value;
  // The validator listens on the form, so the event has to bubble up from the input.
  field(name).dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
};
const messageOf = (name: string) =>
  document.getElementById(field(name).getAttribute('aria-describedby') ?? '')?.textContent;

beforeEach(() => {
  document.body.innerHTML = FORM;
  form = document.querySelector('form') as HTMLFormElement;
});

test('a failed check names every fault beside its field, moves to the first and keeps what was typed', () => {
  const validation = validateForm(form, settings);
  // Untrimmed this has four characters and would satisfy minlength 4; `trimSpaces` runs first and
  // leaves 'ab', which is too short.
  field('code').value = ' ab ';
  field('month').value = '5';
  field('year').value = 'x';
  expect(validation.check()).toBe(false);
  expect(['email', 'code', 'year'].map(messageOf)).toEqual([
    'This field is required',
    'Please enter at least 4 characters.',
    'Digits only',
  ]);
  expect(field('email').getAttribute('aria-invalid')).toBe('true');
  expect(document.activeElement).toBe(field('email'));
  expect(field('code').value).toBe('ab');
});

test('a field is checked when it is left, but not for being empty before the form was sent', () => {
  const validation = validateForm(form, settings);
  leave('email', '');
  expect(form.querySelector('.is-invalid')).toBeNull();
  leave('email', 'sam@example');
  expect(messageOf('email')).toBe('Please enter a valid Email address.');
  leave('email', 'sam@example.com');
  expect(messageOf('email')).toBe('We never share it.');
  // Code, month and year are still empty; `passes` finds that without showing a message.
  expect(validation.passes()).toBe(false);
  validation.check();
  leave('code', '');
  expect(messageOf('code')).toBe('Which code?');
});

test('fields of a group share one message, which stays until all of them are right', () => {
  validateForm(form, settings).check();
  expect(messageOf('year')).toBe('Month is missing');
  // With month mended, the shared place turns to the error of year, whose own text covers only
  // `digits`, hence the standard wording.
  leave('month', '5');
  expect(messageOf('month')).toBe('This field is required');
  leave('year', '1980');
  expect(messageOf('month')).toBe('');
});

const passes = (rule: string, value: string, parameter?: unknown) => {
  const input = document.createElement('input') as Field;
  return validationRules[rule]?.test(value, parameter, input);
};

test.each([
  ['email', 'a.b+c@mail.example.com', true],
  ['email', ' sam@example.com ', true],
  ['email', 'sam@example', false],
  ['email', 'sam@example.c', false],
  ['email', 'pat@smith.consulting', true],
  ['nopobox', 'PO BOX 12', false],
  ['nopobox', 'P.O. Box 12', false],
  ['nopobox', '12 Boxwood Lane', true],
  ['exactMaskedLength', '(555) 555-0142', true],
  ['exactMaskedLength', '(555) 555-014x', false],
  ['exactMaskedLength', '555-0142', false],
  ['maskedInputDigits', '(555) ABC', false],
  ['required', '   ', false],
  ['passwordRequired', '   ', true],
])('%s of "%s": %s', (rule, value, expected) => expect(passes(rule, value)).toBe(expected));

test('a pattern is asked without the blanks around the text', () => {
  expect(passes('regex', ' Ann Lee ', '^[a-zA-Z ]+$')).toBe(true);
  expect(passes('regex', 'Ann 2', '^[a-zA-Z ]+$')).toBe(false);
});
