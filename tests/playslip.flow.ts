/*
 * Takes playslips of the jackpot games through the wizard and checks code, price, limits and
 * animations on the way. The roads give numbers, add-on and expected outcome per game, and one
 * test runs them all from the jackpot to an edited favorite. The other tests start inside the
 * Powerball wizard and look at single rules: which balls move, how plays are added and removed,
 * how the total reacts to each choice, and when leaving needs a confirmation. Prices build on one
 * another within a test, so its choices can't be reordered freely.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectAccessible, usePlayer } from './support/player';
import { beginPlayslip, choose, pickNumbers, press, readPlayslip, total } from './support/wizard';

const player = usePlayer();
const plays = (page: Page) => page.locator('[data-qz-selector=wager-ticket]');

interface Road {
  /**
   * The tuple is spread into pickNumbers; games without a second set of numbers leave the second
   * entry out.
   */
  numbers: [primary: number[], secondary?: number[]];
  option?: string;
  price: string;
  /** Without the lottery's own beginning. */
  code: string;
}

/**
 * Prices are for one play in three draws: Powerball costs $2.00 and its option $1.00, so 3 × $3.00
 * = $9.00. The numbers of cash5 are picked out of order, while its code expects them sorted.
 */
const roads: [game: string, road: Road][] = [
  [
    'powerball',
    { numbers: [[5, 12, 23, 34, 45], [7]], option: 'Power Play', price: '$9.00', code: 'WPD3MYZNK0A1S051223344507JA' },
  ],
  ['mega', { numbers: [[5, 12, 23, 34, 45], [7]], price: '$15.00', code: 'WMD3MNK0A1S051223344507JA' }],
  [
    'pick6',
    { numbers: [[5, 12, 23, 34, 45, 46]], option: 'DOUBLE PLAY', price: '$9.00', code: 'W6D3MNK0A1JAZYS051223344546' },
  ],
  ['cash5', { numbers: [[45, 12, 23, 34, 5]], option: 'XTRA', price: '$9.00', code: 'W3D3MYXNK0A2S0512233445' }],
  [
    'cash4',
    { numbers: [[5, 12, 23, 34, 60], [4]], option: 'Doubler', price: '$9.00', code: 'WFD3MYK0A1S051223346004JA' },
  ],
];

test.each(roads)('a playslip of %s, from its jackpot to the shop, and kept', async (game, road) => {
  const page = await player.open();
  await beginPlayslip(page, game);
  await page.getByRole('link', { name: 'Select Your Numbers' }).click();
  await pickNumbers(page, ...road.numbers);
  await press(page, 'Continue');

  await choose(page, '3');
  if (road.option) await page.getByRole('switch', { name: road.option }).click();
  await expectAccessible(page);
  expect(await total(page).textContent()).toBe(road.price);
  // The part before the colon may carry any digits; the anchors make the rest match in full.
  expect(await readPlayslip(page)).toMatch(new RegExp(`^LOT\\d+:${road.code}$`));

  await press(page, 'Add to favorites');
  await page.getByText('1 play, 3 draws').waitFor();
  await page.reload();
  await press(page, 'Edit Ticket');
  await press(page, 'Continue');
  await choose(page, '2');
  await press(page, 'Save');
  await page.getByText('1 play, 2 draws').waitFor();
  // A count of one shows that the edit replaced the kept playslip.
  expect(await page.getByRole('article').count()).toBe(1);
});

test.each([
  [undefined, 'roll-in'],
  ['BOUNCE', 'drop-in'],
  ['SPINNER', 'reel'],
])('with the setting %s the balls of a new play, and no others, come by %s', async (betslipQPAnimationType, name) => {
  // For undefined the switch is left out altogether, so the first row covers the behavior without
  // a setting.
  const switches = betslipQPAnimationType ? { betslipQPAnimationType } : {};
  const page = await player.open({ switches, route: 'game/powerball/wizard/1' });
  // The test reads animation names from computed styles, so the page is told that motion is
  // welcome before any ball is drawn.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await plays(page).nth(0).waitFor();
  await press(page, 'Quick Pick');
  await plays(page).nth(1).waitFor();
  const animations = await plays(page).evaluateAll((lines) =>
    lines.map((line) =>
      [...line.querySelectorAll('.ball, .ball *')]
        .map((each) => getComputedStyle(each).animationName)
        .filter((each) => each !== 'none'),
    ),
  );
  // The first play has come to rest and has no animation left; the second has one on each of its
  // six balls, five numbers and the Powerball.
  expect(animations).toEqual([[], Array(6).fill(name)]);
});

test('plays come and go one by one, up to the limit, and the price follows every choice', async () => {
  const page = await player.open({ features: 'sales', route: 'game/powerball/wizard/1' });
  const drawn: unknown[] = [];
  // The listener is attached before the step opens, so that its first request is recorded too.
  page.on('request', (request) => {
    if (request.url().includes('quickpicks')) drawn.push(request.postDataJSON());
  });
  const namesOfPlays = () => page.locator('[data-qz-selector=rowCount]').allTextContents();

  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await plays(page).nth(0).waitFor();
  // Opening the step must ask for numbers once; a repeated request would show up here.
  expect(drawn).toHaveLength(1);
  // With the play that came on opening, these four make five, where the limit is reached.
  for (const index of [1, 2, 3, 4]) {
    await press(page, 'Quick Pick');
    await plays(page).nth(index).waitFor();
  }
  await page.getByText('You have reached Play purchase Limit.').waitFor();
  expect(await page.getByRole('button', { name: 'Quick Pick' }).isVisible()).toBe(false);

  for (const left of [4, 3, 2]) {
    // A tap that follows the step's opening, or another tap, at once counts as the second of a double tap.
    await page.waitForTimeout(500);
    // A double click removes one play, not two, so five plays become 4, 3 and 2. The plays are
    // numbered anew each time, which is why there is a "play 2" in every round.
    await page.getByRole('button', { name: 'Remove play 2' }).dblclick();
    expect(await plays(page).count()).toBe(left);
  }
  expect(await namesOfPlays()).toEqual(['1', '2']);
  await page.getByText('Number of Plays: 2').waitFor();
  await press(page, 'Continue');

  // Each call clicks, so naming an add-on a second time switches it off again.
  const price = async (option: string) => {
    await page.getByRole(option === '3' ? 'radio' : 'switch', { name: option }).click();
    return total(page).textContent();
  };
  // Two plays × three draws × $2.00 = $12.00. Each add-on costs $1.00 per play and draw, so it
  // adds $6.00, and the second click on Power Play takes $6.00 away.
  expect(await price('3')).toBe('$12.00');
  expect(await price('Power Play')).toBe('$18.00');
  expect(await price('DOUBLE PLAY')).toBe('$24.00');
  expect(await price('Power Play')).toBe('$18.00');
  // Two tickets double the $18.00.
  await page.getByLabel('Quantity').selectOption('2');
  expect(await total(page).textContent()).toBe('$36.00');
  // A subscription is for one ticket.
  await choose(page, 'Subscription');
  // The total is now that of a single draw: two plays at $2.00 plus $1.00 for the add-on left on.
  expect(await total(page).textContent()).toBe('$6.00');
  await page.getByText('Cost per draw').waitFor();
  await choose(page, 'Standard');
  await page.goBack();
  await press(page, 'Continue');
  // Draws, add-on and quantity have to survive the way back and forth; the total is polled, since
  // it may settle after the step appears.
  await expect.poll(() => total(page).textContent()).toBe('$36.00');
  await press(page, 'Add to Cart');
  await page.waitForURL(/#cart$/);
});

test('the logo leads home from a step, and asks before plays are lost', async () => {
  const page = await player.open({ route: 'game/powerball/wizard/2/quickpick' });
  const logo = page.locator('[data-qz-selector=headerLogoContainer]');
  await plays(page).waitFor();
  await logo.click();
  await page.getByText('All tickets will be reset.').waitFor();
  // Escape declines, and the play must still be there, since Continue leads on to the options.
  await page.keyboard.press('Escape');
  await press(page, 'Continue');
  await page.getByText('Select Game Options:').waitFor();
  await logo.click();
  await press(page, 'OK');
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
});
