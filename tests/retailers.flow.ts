/*
 * Searches for shops on a map and checks that popup, pins, cards, list and summary agree.
 * `openLocator` starts with the popup open and a known position; `searchZip` and `searchTown` fill
 * in the popup, so after a first search a test has to open it again. The results are read from the
 * heading, from the count of shops displayed, and from pins and cards. Some tests replace the
 * answer of the service, the geocoder or the map's script to bring about failures and late
 * answers.
 */
import type { Page } from 'playwright-core';
import { settings } from 'standin/settings';
import { expect, inject, test } from 'vitest';
import { loseNetwork, whenReadyForOffline } from './support/network';
import { setSwitch, toldByPhone } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readMessage } from './support/signIn';

const player = usePlayer();

/**
 * The permission and the position belong together: without the permission the browser doesn't hand
 * the position to the page.
 */
const at = (latitude: number, longitude: number) => ({
  permissions: ['geolocation'],
  geolocation: { latitude, longitude },
});
/**
 * `visit` comes last, so a `context` in it replaces the position and the permission as a whole.
 * The test of a refused position relies on that with an empty one.
 */
const openLocator = (visit?: Visit) => player.open({ route: 'retailLocator/home', context: at(39, -82), ...visit });

const popupOf = (page: Page) => page.getByRole('dialog', { name: 'Find a retailer near you:' });
/**
 * The exact name matters: a search for the part Corner Deli would also find the summary's button
 * Show Corner Deli on the map.
 */
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/**
 * The first match is enough, since a text such as a town can stand in several places and a wait
 * for more than one element would fail.
 */
const sees = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor();
/**
 * Map and geocoder take their time, so these polls get 30 seconds instead of the default.
 */
const soon = <Value>(read: () => Promise<Value>) => expect.poll(read, { timeout: 30_000 });
const pinsOf = (page: Page) => page.locator('.retail-map').getByRole('button');
const currentCard = (page: Page) => page.locator('[data-qz-location-index][aria-current]');

async function searchZip(page: Page, code: string) {
  await page.getByRole('textbox', { name: 'Enter a ZIP code' }).fill(code);
  await tap(page, 'Find');
}

async function searchTown(page: Page, town: string) {
  // Without the exact name, the box Distance: City would fit as well.
  await page.getByRole('combobox', { name: 'City', exact: true }).selectOption(town);
  await tap(page, 'Find');
}

/** The names of the pins that are drawn in gold. */
const selectedPins = (page: Page) =>
  pinsOf(page).evaluateAll((pins: HTMLImageElement[]) =>
    pins.filter(({ src }) => src.includes('ffc02e')).map(({ alt }) => alt),
  );

test('from the menu to the shops nearby, page by page, into the list and back to the menu', async () => {
  // A browser that may be asked and has no position: the local run puts it at home.
  const page = await player.open({ route: 'menu', context: { permissions: ['geolocation'] } });
  await page.getByRole('link', { name: 'Retailer Locator' }).click();
  await popupOf(page).waitFor();
  await expectAccessible(page);
  await tap(page, 'Use current location');
  await sees(page, 'Display 20 of 24');
  await sees(page, 'Retailers near: YOUR CURRENT LOCATION');

  await tap(page, 'View More');
  await sees(page, 'Display 24 of 24');
  // Once all 24 shops are shown there is nothing to load, and the button has to be gone.
  expect(await page.getByRole('button', { name: 'View More' }).count()).toBe(0);
  // Counts the pins whose upper left corner lies within the map, and checks that they are more
  // than 200 pixels apart from first to last, so that a heap in one spot doesn't pass. With no
  // pins yet the result is zero and false rather than an error, and the poll goes on.
  const pinsInSight = () =>
    pinsOf(page).evaluateAll((pins) => {
      const map = pins[0]?.closest('.retail-map')?.getBoundingClientRect() as DOMRect;
      const boxes = pins.map((pin) => pin.getBoundingClientRect());
      const spread = Math.max(...boxes.map(({ x }) => x)) - Math.min(...boxes.map(({ x }) => x));
      const inside = boxes.filter(({ x, y }) => x >= map.left && x < map.right && y >= map.top && y < map.bottom);
      return { inside: inside.length, fillMap: spread > 200 };
    });
  await soon(pinsInSight).toEqual({ inside: 24, fillMap: true });

  await tap(page, 'List View');
  await page.getByRole('button', { name: 'Map View' }).waitFor();
  expect(await page.getByRole('link', { name: 'Directions' }).count()).toBe(24);
  await expectAccessible(page);

  await tap(page, 'Map View');
  // Closing the popup without a new search drops the earlier result, which is why the count falls
  // from 24 to 0.
  await popupOf(page).getByRole('button', { name: /close/i }).click();
  await sees(page, 'Display 0 of 0');
  await page.locator('#headerBackButton').click();
  await page.waitForURL(/#menu$/);
});

test('pins and cards follow each other, also for two shops in one building, and lead on to directions', async () => {
  const page = await openLocator({ platform: 'Android', switches: { enableSocialSharing: true } });
  await searchTown(page, 'Elm Hollow');
  await sees(page, 'Retailers near: ELM HOLLOW');

  // Both shops share a place, so their pins must be drawn apart. Playwright clicks a pin only if
  // nothing else covers it, and the list of golden pins must then hold just the one that was
  // tapped.
  for (const name of ['Depot Coffee', 'Depot Books & News']) {
    await tap(page, name);
    await currentCard(page).getByRole('heading', { name }).waitFor();
    expect(await selectedPins(page)).toEqual([name]);
  }
  await expectAccessible(page);
  // The loop went from pin to card. This goes the other way: moving to another card has to
  // recolour the pins.
  await tap(page, 'Next');
  await soon(() => selectedPins(page)).toEqual(['Depot Coffee']);

  await currentCard(page).getByRole('link', { name: 'Directions' }).click();
  // `String` makes one text of what the phone was told, so a part of an address can be looked up
  // in it.
  const told = () => toldByPhone(page).then(String);
  // The start is the position from `at`. In the street the number sign becomes %23, as a bare one
  // would begin a fragment and cut off the rest of the address.
  await soon(told).toContain('/maps?saddr=39,-82&daddr=12%20Station%20Plaza%20%232+Elm%20Hollow+KV+41102');

  await page.evaluate(() => {
    // The sharing plugin is replaced by one that adds its message to the same record that `told`
    // reads.
    window.plugins!.socialSharing = { shareWithOptions: ({ message }) => window.pretendPhone.told.push(message) };
  });
  await currentCard(page).getByRole('button', { name: /share/i }).click();
  await soon(told).toContain('geo:38.912,-82.158');
});

test('the popup takes five digits or a town, and the distance beside the one that counts', async () => {
  const page = await openLocator();
  const mistake = page.getByText('Please enter a valid ZIP Code.');
  const towns = page.getByRole('combobox', { name: 'City', exact: true });
  await popupOf(page).waitFor();
  // The box opens with its own label as the first choice, followed by the towns in alphabetical
  // order.
  expect((await towns.getByRole('option').allTextContents()).slice(0, 3)).toEqual(['City', 'Corvallen', 'Elm Hollow']);

  // The button is disabled, and a normal click would wait for it to become enabled. `force` skips
  // that wait, so the page gets the click and must answer with the message.
  await page.getByRole('button', { name: 'Find', disabled: true }).click({ force: true });
  await mistake.waitFor();
  // Choosing a town makes the form valid, which has to take the message away without another
  // click.
  await towns.selectOption('Port Sefton');
  await mistake.waitFor({ state: 'hidden' });
  // Five characters but four digits: a check of the length alone, or one that reads it as a
  // number, would let this through.
  await page.getByRole('textbox').fill('+4107');
  await mistake.waitFor();
  await page.getByRole('button', { name: 'Find', disabled: true }).waitFor();

  await page.getByRole('combobox', { name: 'Distance: City' }).selectOption('5 miles');
  await page.getByRole('combobox', { name: 'Distance: ZIP code' }).selectOption('25 miles');
  const asked = page.waitForRequest(/locations\/page/);
  await searchZip(page, '41077');
  // 25 miles are 40,233.6 metres, rounded to 40234. The 5 miles beside the town would give 8047,
  // so the address shows which of the two boxes counted.
  expect((await asked).url()).toContain('origin=41077&bounds=40234');
  await sees(page, 'Retailers near: 41077');
  await sees(page, 'Display 20 of 44');

  // The map service doesn't know this town.
  await tap(page, 'Open Search Options');
  await searchTown(page, 'Larkfield');
  await sees(page, 'Retailers near: YOUR CURRENT LOCATION');

  await tap(page, 'Open Search Options');
  await searchZip(page, '99999');
  await sees(page, 'There are no retailers near 99999');
  // An empty answer has to clear the pins of the search before it as well.
  expect(await pinsOf(page).count()).toBe(0);
  await expectAccessible(page);
});

test('a search that fails or is overtaken changes nothing', async () => {
  const page = await openLocator({ expectedErrors: /status of 500/ });
  await searchZip(page, '41077');
  await sees(page, 'Display 20 of 24');
  // One failure and no more, so that the request of View More further down gets its answer.
  await refuse(page, { kind: 'error', path: '/locations/page', times: 1 });
  await tap(page, 'Open Search Options');
  await searchZip(page, '41102');
  await page.locator('dialog', { hasText: 'Error' }).getByRole('button').last().click();
  // The failed search must leave the earlier one usable: the next page still belongs to 41077 and
  // brings the count from 20 to 24.
  await tap(page, 'View More');
  await sees(page, 'Display 24 of 24');
  await sees(page, 'Retailers near: 41077');

  // From here on the geocoder keeps its answer back until the page gets an event named `answer`.
  // This is how the town's search is overtaken by the one that starts after it.
  await page.evaluate(() => {
    const { prototype } = google.maps.Geocoder;
    const { geocode } = prototype;
    prototype.geocode = (request) =>
      new Promise((resolve) => addEventListener('answer', () => resolve(geocode(request))));
  });
  await tap(page, 'Open Search Options');
  await searchTown(page, 'Corvallen');
  await tap(page, 'Open Search Options');
  await searchZip(page, '41330');
  await sees(page, 'Retailers near: 41330');
  // The wait is set up before the event is sent, because the released geocoder goes straight on to
  // this request.
  const late = page.waitForResponse(/origin=39\.17/);
  await page.evaluate(() => dispatchEvent(new Event('answer')));
  // The whole body has to be in before the list is read; otherwise a late answer that does replace
  // the result could go unnoticed.
  await (await late).finished();
  await tap(page, 'List View');
  await page.getByRole('button', { name: 'Map View' }).waitFor();
  expect(await page.getByRole('listitem').filter({ hasText: 'Port Sefton' }).count()).toBe(11);
});

test.each([
  ['a browser', undefined, 'Geolocation not available.'],
  ['Android', 'Android', 'You need to grant permissions to continue'],
] as const)('%s that refuses the position gets no search', async (_where, platform, message) => {
  // An empty context takes away both the position and the permission that `openLocator` gives by
  // default.
  const page = await openLocator({ platform, context: {} });
  await popupOf(page).waitFor();
  await setSwitch(page, 'refuseLocation');
  await searchZip(page, '41077');
  await sees(page, message);
  await sees(page, 'Display 0 of 0');
});

test("the content policy lets the real service's script run, which is asked for again after a failure", async () => {
  const { APP_MAP_HOST: mapHost } = settings;
  // The route reads this at each request, so changing it later turns the same route from failing
  // to answering.
  let isReachable = false;
  const page = await openLocator({
    switches: { mapHost },
    expectedErrors: /ERR_FAILED/,
    // The script comes from the local server but under the real host's address, so the browser
    // applies the page's content policy to that host.
    prepare: (page) =>
      page.route(`${mapHost}/maps/api/js?*`, async (route) =>
        isReachable
          ? route.fulfill({ response: await page.request.get(`${inject('address')}/maps/api/js`) })
          : route.abort(),
      ),
  });
  await searchTown(page, 'Corvallen');
  await page.locator('dialog', { hasText: 'No Internet connection.' }).getByRole('button').last().click();
  await sees(page, 'Retailers near: YOUR CURRENT LOCATION');
  await expectAccessible(page);

  // Set before the tap, since Try Again asks for the script at once.
  isReachable = true;
  await tap(page, 'Try Again');
  await soon(() => pinsOf(page).count()).toBe(20);
});

test("the summary has the list's miles and leads to one retailer's map; a shop without a place has no pin", async () => {
  // One shop lacks place and distance, the other has both. 2414 metres divided by 1609.344 are the
  // 1.50 miles expected on the card and in the summary.
  const locations = [
    { name: 'Nowhere News', lucky: false },
    { name: 'Corner Deli', address1: '7 Mill Road', lattitude: 39.02, longitude: -82.01, distance: 2414 },
  ];
  const page = await openLocator({
    prepare: (page) => page.route('**/locations/page?*', (route) => route.fulfill({ json: { locations } })),
  });
  await tap(page, 'Use current location');
  await sees(page, 'Display 2 of 2');
  await tap(page, 'Corner Deli');
  await currentCard(page).getByText('1.50 mile away').waitFor();
  expect(await pinsOf(page).count()).toBe(1);

  await tap(page, 'List View');
  await page.getByRole('button', { name: 'Map View' }).waitFor();
  // Only the fragment changes, so the page isn't loaded anew and the summary can show the shops
  // already found.
  await page.evaluate(() => location.assign('#retailLocator/summary'));
  await sees(page, '1.50 miles');
  await sees(page, 'Distance Not Available');
  await expectAccessible(page);

  // The network is taken away only after this wait, because the page still has to work without it
  // and show its message.
  await whenReadyForOffline(page);
  await loseNetwork(page);
  await tap(page, 'Show Corner Deli on the map');
  await readMessage(page, 'No Internet connection.');
  await page.context().setOffline(false);
  // The page learns of the network a little later than the browser is told, and a tap before that
  // could still meet the offline message.
  await page.waitForFunction(() => navigator.onLine);
  await tap(page, 'Show Corner Deli on the map');
  await tap(page, 'You are here!');
  await page.locator('.map-your-location').waitFor();
  await tap(page, 'Corner Deli');
  await sees(page, '7 Mill Road');
  await expectAccessible(page);
});

test('a search without a position is told as that, and the form comes back as it was filled in', async () => {
  // Opened without `openLocator`, so there is neither a permission nor a position.
  const page = await player.open({ route: 'retailLocator/home' });
  await searchZip(page, '41077');
  await readMessage(page, 'Geolocation not available.');
  await expect.poll(() => page.getByRole('textbox', { name: 'Enter a ZIP code' }).inputValue()).toBe('41077');
});
