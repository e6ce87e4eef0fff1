/*
 * Checks version comparison, the rules that select devices, and the address handed to the browser.
 * The phone is simulated through window.platform and window.plugins, which the code reads at each
 * call, so a test sets them before it acts.
 */
import { deployment } from 'site/config/deployment';
import { afterEach, expect, test, vi } from 'vitest';
import { _compareVersion, openInDeviceBrowser } from './platform';
import { type DeviceRule, RuleSetFilter } from './RuleSetFilter';

// Parts compare as numbers, so 9.10 is newer than 9.9. When all shared parts are equal the longer
// version wins, which puts 9 below 9.0; "x" against 1 has no order.
test.each([
  ['9.10', '9.9', 1],
  ['9.9.1', '9.9', 1],
  ['9', '9.0', -1],
  ['10.0', '9.9', 1],
  ['9.80.0', '9.80.0', 0],
  ['9.x', '9.1', undefined],
])('version %s against %s: %s', (a, b, expected) => expect(_compareVersion(a, b)).toBe(expected));

// Both are globals, and values left over would turn the next test's browser into a phone.
afterEach(() => {
  window.platform = '';
  delete window.plugins;
});

/**
 * The filter is given a single rule and hands back that same object when it applies, so identity
 * is enough.
 */
const applies = (rule: DeviceRule) => new RuleSetFilter({ rules: [rule] }).filter() === rule;

// The version may be a letter: "O" has to satisfy >=8.0. Platform names and model patterns match
// regardless of case.
test.each([
  ['O', { platform: 'android', version: '>=8.0' }, true],
  ['7.1.1', { platform: 'android', version: '>=8.0' }, false],
  ['9', { version: '=9' }, true],
  ['9.0', { version: '=9' }, false],
  ['9', { version: '*', modelRegex: 'PIXEL' }, true],
  ['9', { modelRegex: '^nexus' }, false],
  ['9', { platform: 'iOS' }, false],
])('on Android %s the rule %o applies: %s', (version, rule, expected) => {
  window.platform = 'Android';
  window.plugins = { device: { platform: 'Android', version, model: 'Big Pixel 6' } };
  expect(applies(rule)).toBe(expected);
});

test('in a browser no rule for a phone applies', () => {
  window.platform = '';
  expect(applies({ platform: 'Android' })).toBe(false);
  expect(applies({ version: '>=8' })).toBe(false);
  expect(applies({ modelRegex: 'pixel' })).toBe(true);
});

// The address is encoded whole, so its own ?v=1 stays part of the document's address and doesn't
// become a parameter of the viewer.
test.each([
  [
    'Android',
    'https://a.example/rules.pdf?v=1',
    'https://docs.example/viewer?url=https%3A%2F%2Fa.example%2Frules.pdf%3Fv%3D1',
  ],
  ['Android', 'https://a.example/rules', 'https://a.example/rules'],
  ['iOS', 'https://a.example/rules.pdf', 'https://a.example/rules.pdf'],
])('%s opens %s as %s', (platform, address, expected) => {
  window.platform = platform;
  deployment.documentViewerHost = 'https://docs.example';
  // Keeps the test from opening a real window and records the arguments.
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  openInDeviceBrowser(address);
  expect(open.mock.calls[0]?.[0]).toBe(expected);
  open.mockRestore();
});
