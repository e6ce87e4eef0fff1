/*
 * Runs the phone rules and the formatting together on a real form, as a player would meet them:
 * the number is put in, the field is left, and then both the text shown and the verdict are
 * checked. The cases cover the US code, another country's, none, and one that isn't a number.
 */
import { validateForm } from 'site/core/utils/forms/validateForm';
import { expect, test } from 'vitest';
import { formatPhoneFields, phoneRules } from './phoneFields';

// With code '1', "555" stays as typed and fails. With no code, a number fails the code's own rule,
// yet two empty fields pass unless marked as required.
test.each([
  ['1', '(555) 010 0117', 'is-required', '555-010-0117', true],
  ['1', '+1 5550100117', '', '555-010-0117', true],
  ['1', '555', '', '555', false],
  ['1', '', '', '', true],
  ['1', '', 'is-required', '', false],
  ['44', '20-7946-0000', '', '2079460000', true],
  ['44', '123456', '', '123456', false],
  ['', '', '', '', true],
  ['', '', 'is-required', '', false],
  ['', '5550100117', '', '5550100117', false],
  ['x', '5550100117', '', '5550100117', false],
])('code "%s" and number "%s" (%s) are left as "%s", passing: %s', (code, typed, mark, shown, passes) => {
  // The code's id has to be the phone's id with `_countryCode` added, as that is how the two find
  // each other.
  document.body.innerHTML = `<form>
    <p><input id="home_countryCode" name="code" class="${mark}" value="${code}"></p>
    <p><input id="home" name="home" class="${mark}" value="${typed}"></p></form>`;
  const form = document.querySelector('form') as HTMLFormElement;
  const phone = form.querySelector('#home') as HTMLInputElement;
  const validation = validateForm(form, {
    rules: {
      code: { validPhoneNumberCountryCode: true },
      home: { validUSPhoneNumber: true, validInternationalPhoneNumber: true },
    },
    ownRules: phoneRules,
  });
  formatPhoneFields(form, validation);
  // The listener sits on the form, but the event is sent to the input within it.
  phone.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
  expect([phone.value, validation.passes()]).toEqual([shown, passes]);
});
