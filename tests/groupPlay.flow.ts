/*
 * Plays through group purchases: founding a group, inviting, joining, filtering and editing. Many
 * tests make a request fail or lose its answer at the worst moment and then check with `taken`, in
 * cents, that the player paid once at most. `draftGroup` and `fillBoards` bring a page to the
 * point just before a purchase, and the test decides what goes wrong from there.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { confirm, goTo, taken, tapGreyed } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { whenQuiet } from './support/network';
import { happen } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { outliveSession } from './support/session';
import { openSignIn, readMessage, typeCredentials } from './support/signIn';
import { pickNumbers, press } from './support/wizard';

const player = usePlayer();

const JOIN = 'Purchase and Join the Group';
const switches = { allowGroupPlay: true, enableFeatureTour: false };

/**
 * Since `visit` comes last, a test that passes its own `prepare` loses the kept player and begins
 * signed out.
 */
const open = (route: string, visit?: Visit) =>
  player.open({ route, switches, prepare: keptPlayer(), expectedErrors: /40[01]|500|ERR_/, ...visit });
const shows = (page: Page, text: string) => page.getByText(text).first().waitFor();
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
const names = (page: Page) => page.locator('.group-card h2').allInnerTexts();
/**
 * Gives the date in UTC, which may be a day off the local one. Two days ahead, as used for the
 * start date, is therefore still in the future in any time zone.
 */
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);

/** A Powerball group of one play with Power Play for two draws, up to its last page. */
async function draftGroup(page: Page) {
  await press(page, 'Create a Group');
  // Nothing is filled in yet, so the greyed button has to say what is missing instead of going on.
  await tapGreyed(page, 'Next');
  await shows(page, 'Game Type is required.');
  await page.getByLabel('Group Name').pressSequentially("Sam's Lucky Few");
  await page.getByLabel('Start Date').fill(inDays(2));
  await press(page, 'Select the Group Avatar');
  await page.getByRole('button', { name: 'Crown' }).click();
  await page.getByRole('radio', { name: 'Powerball' }).check();
  await expectAccessible(page);
  await press(page, 'Next');
  await page.getByRole('dialog').getByRole('button', { name: 'close' }).click();
  await press(page, 'Quick Pick');
  await page.locator('[data-qz-selector=wager-ticket]').waitFor();
  await press(page, 'Continue');
  await page.getByRole('switch').check();
  await page.getByRole('radio', { name: '2', exact: true }).check();
  await expectAccessible(page);
  await press(page, 'Next');
  // The invitation is filled in but not sent, because the tests go on differently: some buy at
  // once, another presses Send invitation first.
  await press(page, 'Invite Members');
  await fillInvitation(page);
}

/**
 * Leaves the form unsent; the confirmation has to be ticked before it can be.
 */
async function fillInvitation(page: Page) {
  await page.getByLabel('Friend Email 1').fill('toni@example.com');
  await page.getByLabel('Personalise').fill('Join us');
  await page.getByLabel('I confirm').check();
}

/**
 * Boards are numbered from 1 in their labels, hence the inclusive loop. `count` has to be the
 * group's number of plays, as joining needs numbers for every play.
 */
async function fillBoards(page: Page, count: number) {
  for (let board = 1; board <= count; board++) await press(page, `Quick Pick ${board}`);
  await page.getByLabel('I certify').check();
}

test('a group is founded and paid, and an invited player signs in and joins it with own numbers', async () => {
  const page = await open('player/groupPlay');
  await draftGroup(page);
  await expectAccessible(page);
  await press(page, 'Purchase');
  await shows(page, 'Review and Purchase');
  await expectAccessible(page);
  await confirm(page);
  await shows(page, 'Invitations have been sent');
  await expectAccessible(page);
  await press(page, 'Ok');
  await shows(page, 'You are a captain of this group');
  await expectAccessible(page);
  // One play with Power Play costs 300 cents a draw, and the group plays two draws.
  expect(await taken(page)).toMatchObject({ money: 600 });
  // The address ends in the id and one more segment, as in `G-304/true`, so the id is second from
  // the end.
  const id = page.url().split('/').at(-2);

  const toni = await open('', {
    platform: 'Android',
    // Replaces the kept player, so the invited one arrives signed out and has to sign in on the
    // way to joining.
    prepare: async (other) => other.context().addCookies(await page.context().cookies()),
  });
  await happen(toni, 'link', { url: `https://kvlottery.example/group-details.html?groupId=${id}&token=${id}` });
  await shows(toni, '$6.00');
  await expectAccessible(toni);
  await press(toni, 'Login / Register');
  await typeCredentials(toni, 'toni@example.com');
  await press(toni, 'Join the Group');
  await toni.getByRole('button', { name: 'Play 1' }).click();
  await pickNumbers(toni, [1, 2, 3, 4, 5], [6]);
  await toni.getByLabel('I certify').check();
  // Registered before the tap, as the request could be gone by the time the tap returns.
  const bought = toni.waitForRequest(/syndicates/);
  await press(toni, JOIN);
  // The purchase has to carry the group's terms, two draws with the multiplier, together with the
  // player's own numbers.
  expect((await bought).postDataJSON()).toMatchObject({
    price: 600,
    duration: 2,
    boards: [{ primarySelections: [1, 2, 3, 4, 5], secondarySelections: [6], multiplier: true }],
  });
  await shows(toni, "You are now part of the Sam's Lucky Few Group!");
  await press(toni, 'Ok');
  await tab(toni, 'Current Plays');
  // The group now has two members with one play each.
  expect(await toni.locator('.board__line').count()).toBe(2);
  await expectAccessible(toni);
});

test('a group stands, and its draft is gone, also when its invitations and the reload fail', async () => {
  const page = await open('player/groupPlay');
  await draftGroup(page);
  await press(page, 'Send invitation');
  await press(page, 'Review Group Details');
  // Both refusals are in place before the payment, so the group is founded while the steps after
  // it fail. The player has to be told that the group exists and that the invitations are
  // uncertain.
  await refuse(page, { kind: 'error', path: '/invitation/invite' });
  await refuse(page, { kind: 'error', path: '/self/account', times: 1 });
  await confirm(page);
  await shows(page, 'Your Group has been created!');
  await shows(page, 'whether your invitations were sent');
  await press(page, 'Ok');
  // A draft that outlived its purchase could be paid a second time. Both of its later pages
  // therefore have to lead back to an empty form.
  for (const route of ['player/group/inviteMembers', 'player/group/create/powerball/1']) {
    await goTo(page, route);
    await page.waitForURL(/group\/create$/);
  }
  expect(await page.getByLabel('Group Name').inputValue()).toBe('');
});

test.each([
  {
    failure: 'buy was refused',
    refusal: { kind: 'error', status: 400, code: 'REFUSED', path: '/syndicates' },
    told: 'buying the wager',
  },
  { failure: 'answer was lost', refusal: { kind: 'answer-lost', path: '/member' }, told: 'could not confirm' },
] as const)('after a join whose $failure, the next tap buys, once', async ({ refusal, told }) => {
  const page = await open('player/groupPlay/1');
  await page.getByRole('link', { name: 'Millbrook Runners' }).click();
  await press(page, 'Join this group now');
  // Fills just one of the two boards, so that the greyed button has something to complain about.
  await press(page, 'Quick Pick 1');
  await page.getByLabel('I certify').check();
  await tapGreyed(page, JOIN);
  await shows(page, 'Please choose numbers for every play.');
  await expectAccessible(page);
  await fillBoards(page, 2);
  await refuse(page, { ...refusal, times: 1 });
  await press(page, JOIN);
  await readMessage(page, told);
  // In the first case nothing was bought yet, in the second the purchase may already stand. The
  // same tap has to serve both and end at 800 cents, two boards of 400.
  await press(page, JOIN);
  await press(page, 'Ok');
  // A member has no business on the join page any more, so its address leads to the group.
  await goTo(page, 'player/groupPlay/G-304/join/true');
  await page.waitForURL(/G-304\/true$/);
  expect(await taken(page)).toMatchObject({ money: 800 });
});

test.each([
  { when: 'at once', isReadable: true },
  { when: 'after a restart', isReadable: false },
])('a buy whose answer was lost is found among the plays $when, and not made again', async ({ isReadable }) => {
  const page = await open('player/groupPlay/G-304/join');
  await fillBoards(page, 2);
  await refuse(page, { kind: 'answer-lost', path: '/syndicates', times: 1 });
  // With the group unreadable the app can't look up whether the purchase went through, so it can
  // just report that it doesn't know. In the other case it finds the play at once.
  if (!isReadable) await page.route('**/groups/G-304', (route) => route.abort());
  await press(page, JOIN);
  if (!isReadable) {
    await readMessage(page, 'could not confirm');
    // From here the group can be read again, and the reload makes sure that nothing held in memory
    // helps.
    await page.unrouteAll();
    await goTo(page, 'player/groupPlay/G-304/true');
    await page.reload();
    await press(page, 'Join this group now');
    await fillBoards(page, 2);
    // This second purchase attempt has to discover the first one: the sum stays at 800 and not
    // 1600.
    await press(page, JOIN);
  }
  await shows(page, 'You are now part of the Millbrook Runners Group!');
  expect(await taken(page)).toMatchObject({ money: 800 });
});

test('an accepted invitation leads each player of a phone to one purchase, also after another sign-in', async () => {
  const page = await open('', { platform: 'Android', prepare: undefined });
  const signIn = async (email?: string) => {
    await openSignIn(page);
    await typeCredentials(page, email);
    await page.waitForURL(/tolvernclub/);
  };
  const follow = async () => {
    // The link must not arrive while requests of the step before are still running.
    await whenQuiet(page);
    await happen(page, 'link', { url: 'https://kvlottery.example/group-details.html?groupId=G-304&token=G-304' });
    await press(page, 'Join the Group');
  };
  const signOut = async () => {
    await goTo(page, 'menu');
    await press(page, 'Sign Out');
    await readMessage(page, 'signed out');
  };
  await signIn();
  // A refused acceptance must not let the player into the group's pages.
  await refuse(page, { kind: 'error', status: 400, code: 'REFUSED', path: '/ACCEPTED', times: 1 });
  await follow();
  await readMessage(page, 'cannot update the invitation');
  expect(page.url()).not.toContain('groupPlay');
  // This time the server may have accepted, but the answer is lost. Following the link once more
  // has to work all the same.
  await refuse(page, { kind: 'answer-lost', path: '/ACCEPTED', times: 1 });
  await follow();
  await readMessage(page, 'could not find out');
  await follow();
  await fillBoards(page, 2);
  // The chosen numbers are noted to show that leaving for the group's page and coming back does
  // not replace them.
  const numbers = await page.locator('.board__line').allTextContents();
  await goTo(page, 'player/groupPlay/G-304/true');
  await press(page, 'Join this group now');
  await expect.poll(() => page.locator('.board__line').allTextContents()).toEqual(numbers);
  await signOut();
  await signIn();
  await follow();
  await fillBoards(page, 2);
  await press(page, JOIN);
  await press(page, 'Ok');
  await signOut();
  // The first player's purchase must not count for the second, who is still offered to join on the
  // same phone.
  await signIn('max@example.com');
  await follow();
  await page.getByRole('button', { name: JOIN }).waitFor();
  await signOut();
  await signIn();
  // Back with the first player, the purchase is still known: the join page leads on to the group,
  // and the sum is that of one purchase.
  await goTo(page, 'player/groupPlay/G-304/join/true');
  await page.waitForURL(/G-304\/true$/);
  expect(await taken(page)).toMatchObject({ money: 800 });
});

test('a new group whose answer was lost is among My Groups, and the way back does not offer it again', async () => {
  const page = await open('player/groupPlay');
  await draftGroup(page);
  await press(page, 'Purchase');
  // The group is founded although its answer gets lost. It has to turn up in the list, and the
  // draft must be gone so that it isn't founded twice.
  await refuse(page, { kind: 'answer-lost', path: '/groups/', times: 1 });
  await confirm(page);
  await readMessage(page, 'have sent no invitations');
  await expect.poll(() => names(page)).toContain("Sam's Lucky Few");
  await goTo(page, 'player/group/inviteMembers');
  await page.waitForURL(/group\/create$/);
});

test('a member is not charged for joining again', async () => {
  const page = await open('player/groupPlay/G-301/join');
  await fillBoards(page, 1);
  await press(page, JOIN);
  await readMessage(page, 'You are already a member');
  // Pressed twice, as the first refusal must not open a way to pay on the next tap.
  await press(page, JOIN);
  await readMessage(page, 'You are already a member');
  expect(await taken(page)).toMatchObject({ money: 0 });
});

test('groups are filtered, and the filter is there again after a look at one', async () => {
  const page = await open('player/groupPlay');
  await expect.poll(() => names(page)).toEqual(['Friday Dreamers', 'Early Birds']);
  await expectAccessible(page);
  await press(page, 'Filter');
  await page.getByRole('switch', { name: 'Show Deactivated Groups' }).check();
  // The switch shows the deactivated groups in place of the active ones, not in addition.
  await expect.poll(() => names(page)).toEqual(['Office Pool']);

  await tab(page, 'Join Groups');
  await press(page, 'Filter');
  // A limit of 7.5 leaves one group; emptying the field lifts the limit and brings back the
  // second. The order matters, as the Powerball filter below has to work without a limit.
  for (const [most, found] of [
    ['7.5', 1],
    ['', 2],
  ] as const) {
    await page.getByLabel('Maximum cost').fill(most);
    await page.keyboard.press('Enter');
    await expect.poll(() => names(page)).toHaveLength(found);
  }
  await press(page, 'Powerball');
  await expect.poll(() => names(page)).toEqual(['Millbrook Runners']);
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Millbrook Runners' }).click();
  await shows(page, 'Group Captain');
  await page.getByRole('button', { name: 'Back' }).click();
  // The list is built again on the way back, so the filter must have been kept outside of it.
  await expect.poll(() => names(page)).toEqual(['Millbrook Runners']);
});

test('the captain edits the group, invites and withdraws an invitation', async () => {
  const page = await open('player/groupPlay/G-301/true');
  await page.getByRole('link', { name: 'Edit group' }).click();
  await page.getByLabel('Group Name').fill(' Sunday Dreamers ');
  await page.getByLabel('Number of Members').selectOption('50');
  await expectAccessible(page);
  await press(page, 'Save changes');
  await page.getByRole('heading', { name: 'Sunday Dreamers' }).waitFor();

  await tab(page, 'Group Members');
  await press(page, 'Invite Members');
  await fillInvitation(page);
  // A look at the terms in the middle of the form must not cost what was typed.
  await page.getByRole('link', { name: 'Terms and Conditions' }).click();
  await page.locator('[data-qz-selector=done]').click();
  // The session ends before sending, so the first tap leads to the sign-in. The second sends the
  // same invitation without filling it in again.
  await outliveSession(page);
  await press(page, 'Send invitation');
  await typeCredentials(page);
  await press(page, 'Send invitation');
  await shows(page, '4/50');
  await expectAccessible(page);
  await press(page, 'Remove member invitation: Alex');
  // An open invitation takes up a place among the 50, so withdrawing one brings 4 down to 3.
  await shows(page, '3/50');
});
