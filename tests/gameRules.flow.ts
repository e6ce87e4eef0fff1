/*
 * Opens the how-to-play pages and checks their rules, documents and tables of odds and prizes.
 * Most expected values are written out as the cells show them, so a change in the published tables
 * has to be made here too. The last test serves a document of its own to see what of it reaches
 * the page.
 */
import { expect, test } from 'vitest';
import { expectAccessible, usePlayer } from './support/player';

const player = usePlayer();

test.each(['powerball', 'mega', 'pck3', 'pck4', 'pick6', 'cash5', 'cash4'])(
  '%s tells its rules and odds',
  async (game) => {
    const page = await player.open({ route: `player/howtoplay/${game}` });
    await page.locator('.guide__steps li').nth(5).waitFor();
    await expectAccessible(page);
    await page.locator('[data-qz-selector=oddsAndPrizes]').click();
    await page.locator('.table').first().waitFor();
    await expectAccessible(page);
  },
);

test('a player looks up a bet, and comes back the way he went', async () => {
  const page = await player.open({ route: 'player/howtoplay/pck3' });
  // The wait for the popup begins before the click, as the event could otherwise pass unnoticed.
  const [rules] = await Promise.all([page.waitForEvent('popup'), page.getByText('Pick 3 Game Rules').click()]);
  expect(rules.url()).toMatch(/pick-3\.pdf$/);

  await page.locator('[data-qz-selector=oddsAndPrizes]').click();
  await page.getByRole('tab', { name: 'Wheel' }).click();
  // Both tables have a row of this name, and the text of a row parts its cells by tabs, hence the
  // squeezing of white space. The odds follow from the 1,000 possible results: 3 winning ones give
  // 1:333, 9 give 1:111.
  const rows = await page.getByRole('row', { name: '3-Way Wheel' }).allInnerTexts();
  expect(rows.map((row) => row.replace(/\s+/g, ' '))).toEqual([
    '3-Way Wheel 1:333 112 112, 121, 211 $250 / $500',
    '3-Way Wheel 1:111 9 $90 / $180',
  ]);
  await page.locator('#headerBackButton').click();
  await page.locator('.guide__steps').waitFor();
});

test('keno has a table for each number of spots, and every tab begins with ten', async () => {
  const page = await player.open({ route: 'player/howtoplay/keno' });
  const [rules] = await Promise.all([page.waitForEvent('popup'), page.getByText('Multiplier Addendum').click()]);
  expect(rules.url()).toMatch(/blinkwin-multiplier\.pdf$/);
  await page.locator('[data-qz-selector=oddsAndPrizes]').click();
  // A function, because the cells have to be read anew after each change of tab or spots.
  const cells = () => page.getByRole('cell').allTextContents();

  await page.getByRole('radio', { name: '1', exact: true }).click();
  expect(await cells()).toEqual(['$2', '$44', '1:4.00', '1:80.00']);
  await page.getByRole('tab', { name: 'Double Targelle' }).click();
  // The 1 chosen on the tab before is not carried over: these are the top prizes for ten spots.
  expect((await cells()).slice(0, 3)).toEqual(['$100,000', '$200,000', '$900,000']);
  await page.getByRole('radio', { name: '2', exact: true }).click();
  expect(await cells()).toEqual(['$10', '$45', '$390', '-', '$15', '', '1:16.63', '1:20.26', '1:3160.00']);
  await expectAccessible(page);
});

test('Bubblix has a table for each wager', async () => {
  const page = await player.open({ route: 'player/howtoplay/bubblix' });
  await page.getByRole('link', { name: 'the BUBBLIX Game Rules.' }).waitFor();
  await expectAccessible(page);
  await page.locator('[data-qz-selector=oddsAndPrizes]').click();
  await page.getByRole('tab', { name: '$20 Wager' }).click();
  await page.getByRole('row', { name: '$1,000 1:1,471' }).waitFor();
});

test('of a document only its text gets into the page', async () => {
  // Three ways to run code from markup: a script element, an event handler and a `javascript:`
  // link.
  const content =
    '<h2>Odds</h2><script>ran = 1</script><img src="x:" onerror="ran = 2"><a href="javascript:ran=3">More</a>';
  const page = await player.open({
    route: 'player/oddsAndPrizes/powerball',
    // The browser tells of the handler while the document is read, before it is cleaned.
    expectedErrors: /inline event handler/,
    prepare: (opened) =>
      opened.route('**/PayTableOdd/powerball.json', (route) => route.fulfill({ json: [{ active: true, content }] })),
  });
  // The link's text has to survive; without this wait an empty page would also pass the count
  // below.
  await page.getByText('More').waitFor();
  expect(await page.locator('#pageContent :is(script, [onerror], [href^="javascript"])').count()).toBe(0);
});
