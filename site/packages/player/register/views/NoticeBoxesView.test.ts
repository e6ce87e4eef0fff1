import { afterEach, expect, test } from 'vitest';
import type { NoticeChannel } from '../utils/noticeBoxes';
import { eventsByChannel, firstChoices, type NoticeChoices } from '../utils/noticeChoices';
import { NoticeBoxesView } from './NoticeBoxesView';

afterEach(() => document.body.replaceChildren());

function draw(channel: NoticeChannel, choices = firstChoices(), options = {}) {
  document.body.innerHTML = '<div></div>';
  const view = new NoticeBoxesView({ el: document.body.firstChild, choices, channels: [channel], ...options }).render();
  const box = (name: string) =>
    view.$(name === 'all' ? '#_email__jackpot_alerts [data-role=selectAll]' : `#${name}`)[0] as HTMLInputElement;
  return { view, choices, box };
}

const chosen = ({ preferences }: NoticeChoices) =>
  Object.entries(eventsByChannel).flatMap(([channel, ids]) =>
    ids.filter((id) => preferences.isEnabled(channel as NoticeChannel, id)),
  );

const MASTER = 'JACKPOT_ALERT_INFO';
const PB = 'JACKPOT_PB_INFO';
const OTHERS = ['JACKPOT_MM_INFO', 'JACKPOT_P6_INFO', 'JACKPOT_CSH5_INFO'];

test.each([
  ['the master alone chooses no member', [MASTER], [MASTER], false],
  ['a member brings the master', [PB], [PB, MASTER], false],
  ['the last member takes it away', [PB, PB], [], false],
  ['all members are "select all"', [PB, ...OTHERS], [PB, ...OTHERS, MASTER], true],
  ['"select all" less one', ['all', PB], [...OTHERS, MASTER], false],
  ['"select all" taken back leaves the master', ['all', 'all'], [MASTER], false],
  ['the master takes all with it', ['all', MASTER], [], false],
])('in a group, %s', (_rule, taps, expected, isAllTicked) => {
  const { choices, box } = draw('EMAIL');
  for (const name of taps) box(name).click();
  expect([chosen(choices), box('all').checked]).toEqual([expected, isAllTicked]);
});

test.each(['EMAIL', 'SMS', 'PUSH_CLIENT'] as const)('nobody is offered a box of %s that keeps nothing', (channel) => {
  const { view, choices } = draw(channel, firstChoices(), { isNewcomer: true });
  const boxes = view.$('.list input[id]').get() as HTMLInputElement[];
  for (const box of boxes) if (!box.checked) box.click();
  expect(boxes.length).toBeGreaterThan(10);
  expect(chosen(choices).sort()).toEqual(boxes.map(({ id }) => id).sort());
  expect(chosen(firstChoices())).toEqual([]);
  const others = draw(channel).view.$('.list input[id]').get();
  expect(others.filter(({ id }) => !eventsByChannel[channel].includes(id))).toEqual([]);
});

test('unsubscribing on one channel ends all three, but for the news of claims', () => {
  const { choices, box: email } = draw('EMAIL', { ...firstChoices(), mobileNumber: '555-010-7777' });
  for (const id of ['CLAIM_EMAIL', 'NewsEvent']) email(id).click();
  const push = draw('PUSH_CLIENT', choices, { pushDevice: 'subscribed' });
  for (const id of ['RESULTS_PB', 'marketingTermsAccepted', 'unsubscribeFromAll']) push.box(id).click();
  expect(chosen(choices)).toEqual(['CLAIM_EMAIL']);
  expect(choices).toMatchObject({ marketingTermsAccepted: true, mobileNumber: '555-010-7777' });
  expect(push.box('notification_toggle')).toMatchObject({ checked: false, disabled: true });

  const { box } = draw('EMAIL', choices);
  expect([box('CLAIM_EMAIL'), box('NewsEvent').disabled]).toEqual([undefined, true]);
  box('unsubscribeFromAll').click();
  expect(box('NewsEvent')).toMatchObject({ checked: false, disabled: false });
});

test('the mobile number is shaped, may be the primary one, and goes with unsubscribing', () => {
  const { choices, box } = draw('SMS', { ...firstChoices(), primaryNumber: '555-010-0117' });
  for (const sign of '+1 (555) 010 7777') {
    box('mnumber').value += sign;
    box('mnumber').dispatchEvent(new InputEvent('input', { bubbles: true }));
  }
  expect(choices.mobileNumber).toBe('555-010-7777');
  box('mobilePhoneSameAsPrimary').click();
  const again = draw('SMS', choices);
  expect(again.box('mnumber')).toMatchObject({ value: '555-010-0117', disabled: true });
  again.box('unsubscribeFromAll').click();
  expect(choices.mobileNumber).toBe('');
});
