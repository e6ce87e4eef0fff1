// `npm run bench`: how fast the built app starts, changes pages and forgets, on a processor slowed down to a phone's.
import { copyFileSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { measureKenoAnimation } from './benchAnimation.mjs';
import { findChromium, installPackages } from './setup.mjs';

const SLOWDOWN = 4;
const STARTS = 15;
const PAGE_CHANGES = 200;
/** A page in which nothing has happened for this many milliseconds is ready for the next change. */
const REST = 150;
/** On the home page, before the first of them. */
const READING = 2000;
/** Without the tour, which would cover the pages, and without the console's chatter, as the app ships. */
const ALL_FEATURES = '?features=all&switches={"enableFeatureTour":false,"debugMode":false}';
/** A page of each feature, taken in rounds by a player who has signed in. The first round has to load them. */
const PAGES = [
  '#menu',
  '#game/powerball/wizard/0',
  '#game/powerball/wizard/1',
  '#game/pck3/wizard/1',
  '#game/keno/home',
  '#player/howtoplay/pck3',
  '#myFavorites',
  '#cart',
  '#winningnumbers',
  '#hotAndCold/powerball',
  '#game/instantTicket/catalog',
  '#game/einstants/home',
  '#retailLocator/home',
  '#myTickets',
  '#player/mytransactions',
  '#player/mysubscriptions',
  '#myAccount',
  '#player/managelimits',
  '#player/messages',
  '#myClaims',
  '#player/tolvernclub/home',
  '#player/rewards',
  '#player/groupPlay',
  '#yondles',
  '#',
];

installPackages();
const executablePath = findChromium();
const { build, preview } = await import('vite');
const { chromium } = await import('playwright-core');

const outDir = mkdtempSync(join(tmpdir(), 'bench-'));
process.on('exit', () => rmSync(outDir, { recursive: true }));
await build({ logLevel: 'error', build: { outDir } });
// Under another name the page comes as it ships, without the options of a local run.
copyFileSync(join(outDir, 'index.html'), join(outDir, 'app.html'));

const server = await preview({ build: { outDir }, preview: { port: 0, host: '127.0.0.1' } });
const address = `http://127.0.0.1:${server.httpServer.address().port}`;
const browser = await chromium.launch({ executablePath });

const TILE = 'first tile';

/** Runs in the page. A tile counts once it is painted with its jackpot. */
function tellFirstTile(word) {
  const { log } = console;
  const look = () => {
    const amount = document.querySelector('.tile .tile__amount');
    if (!amount?.textContent.trim()) return requestAnimationFrame(look);
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => log(word, performance.now());
    return port2.postMessage('');
  };
  requestAnimationFrame(look);
}

/** A phone on which the app was never opened. */
const newPhone = () =>
  browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    permissions: ['geolocation'],
    geolocation: { latitude: 39, longitude: -82 },
  });

async function open(phone, path = 'app.html') {
  const page = await phone.newPage();
  const session = await phone.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await page.addInitScript(tellFirstTile, TILE);
  const told = page.waitForEvent('console', (message) => message.text().startsWith(TILE));
  await page.goto(`${address}/${path}`, { waitUntil: 'commit' });
  const firstTile = Number((await told).text().slice(TILE.length));
  return { page, session, firstTile };
}

/** Runs in the page: goes there and tells how long it took until the new page was painted. */
const changePage = (route) =>
  new Promise((resolve) => {
    const start = performance.now();
    const observer = new MutationObserver(() => {
      observer.disconnect();
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => resolve(performance.now() - start);
        port2.postMessage('');
      });
    });
    observer.observe(document.querySelector('#pageContent'), { childList: true });
    location.hash = route;
  });

/** Runs in the page. What a page does after its first paint is not the next one's time. */
const comeToRest = (rest) =>
  new Promise((resolve) => {
    let timer;
    const changes = new MutationObserver(wait);
    const replies = new PerformanceObserver(wait);
    function wait() {
      clearTimeout(timer);
      timer = setTimeout(() => {
        changes.disconnect();
        replies.disconnect();
        requestIdleCallback(resolve, { timeout: 2000 });
      }, rest);
    }
    changes.observe(document.body, { childList: true, subtree: true });
    replies.observe({ type: 'resource' });
    wait();
  });

/** Runs in the page: keeps it as it stands with its first jackpot, without what made it. */
function keepFirstPage() {
  new MutationObserver((_changes, observer) => {
    if (!document.querySelector('.tile .tile__amount')?.textContent.trim()) return;
    observer.disconnect();
    const copy = document.documentElement.cloneNode(true);
    for (const script of copy.querySelectorAll('script, link[rel=modulepreload]')) script.remove();
    window.firstPage = copy.outerHTML;
  }).observe(document, { childList: true, subtree: true });
}

async function writeStaticPage() {
  const phone = await newPhone();
  await phone.addInitScript(keepFirstPage);
  const { page } = await open(phone);
  writeFileSync(join(outDir, 'static.html'), `<!doctype html>${await page.evaluate(() => window.firstPage)}`);
  await phone.close();
}

async function signIn(page) {
  await page.getByRole('button', { name: 'Sign In / Join' }).click();
  const popup = page.getByRole('dialog', { name: 'Sign in' });
  await popup.getByLabel('Email').fill('sam@example.com');
  await popup.getByLabel('password').fill('Lottery1');
  await popup.getByRole('button', { name: 'Sign In' }).click();
  await popup.waitFor({ state: 'detached' });
}

/** In turns, so that whatever else this machine does slows both alike. */
async function measureStarts(pickPhone) {
  const times = { app: [], static: [] };
  for (let start = 0; start < STARTS; start++) {
    for (const name of ['app', 'static']) {
      const { page, firstTile } = await open(await pickPhone(), `${name}.html`);
      times[name].push(firstTile);
      await page.close();
    }
  }
  return { app: median(times.app), floor: median(times.static) };
}

async function measureScripts() {
  const { page, firstTile } = await open(await newPhone());
  const scripts = await page.evaluate(
    (end) =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd < end)
        .map(({ name }) => new URL(name).pathname),
    firstTile,
  );
  return scripts.reduce((sum, path) => sum + gzipSync(readFileSync(join(outDir, path))).length, 0);
}

async function measurePageChanges() {
  const { page, session } = await open(await newPhone(), ALL_FEATURES);
  await signIn(page);
  await page.waitForTimeout(READING);
  const readMemory = async () => {
    await session.send('HeapProfiler.collectGarbage');
    return (await session.send('Runtime.getHeapUsage')).usedSize;
  };
  const times = [];
  let early = 0;
  for (let change = 0; change < PAGE_CHANGES; change++) {
    if (change === PAGE_CHANGES / 2) early = await readMemory();
    times.push(await page.evaluate(changePage, PAGES[change % PAGES.length]));
    await page.evaluate(comeToRest, REST);
  }
  const worst = Math.max(...times);
  const slowest = PAGES[times.indexOf(worst) % PAGES.length];
  return { median: median(times), worst, slowest, early, late: await readMemory() };
}

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
const ms = (time) => `${Math.round(time)} ms`;
const kB = (bytes) => `${Math.round(bytes / 1000)} kB`;
const row = (what, measured, aim) => console.log(`${what.padEnd(38)}${measured.padEnd(26)}aim: ${aim}`);
const startRow = (what, { app, floor }) =>
  row(what, ms(app), `${ms(2 * floor)}, twice the ${ms(floor)} of a static page`);

await writeStaticPage();
startRow('First start to the first game tile', await measureStarts(newPhone));
const knownPhone = await newPhone();
startRow('Later starts', await measureStarts(async () => knownPhone));
row('Compressed scripts until then', kB(await measureScripts()), '170 kB');
const changes = await measurePageChanges();
row('Page change to first paint', `${ms(changes.median)}, at worst ${ms(changes.worst)}`, '100 ms, at worst 250 ms');
console.log(`  the slowest was ${changes.slowest}`);
row(
  `Memory after ${PAGE_CHANGES} page changes`,
  kB(changes.late),
  `flat; ${kB(changes.early)} after ${PAGE_CHANGES / 2}`,
);
const keno = await measureKenoAnimation(browser, address, SLOWDOWN);
row(
  'Keno animation, time a frame',
  `${ms(keno.mean)}, worst second ${keno.fewest}/s`,
  '42 ms, 24 frames in each second',
);
row('Its frames while the page is hidden', String(keno.whileHidden), 'none');

await browser.close();
await server.close();
process.exit(0);
