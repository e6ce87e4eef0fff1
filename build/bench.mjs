// `npm run bench`: how fast the built app starts, changes pages and forgets, on a processor slowed down to a phone's.
import { copyFileSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { findChromium, installPackages } from './setup.mjs';

const SLOWDOWN = 4;
const STARTS = 9;
const PAGE_CHANGES = 200;
const PAGES = [
  '#menu',
  '#',
  '#game/powerball/wizard/0',
  '#',
  '#player/howtoplay/pck3',
  '#myFavorites',
  '#',
  '#game/powerball/wizard/1',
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

/** Opens a page as a new player would: nothing is cached or stored. */
async function open(path) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await page.addInitScript(noteFirstTile);
  await page.goto(`${address}/${path}`);
  await page.waitForFunction(() => window.firstTile);
  return { page, session, close: () => context.close() };
}

/** Runs in the page. A tile counts once it is painted with its jackpot. */
function noteFirstTile() {
  const look = () => {
    const amount = document.querySelector('.tile .tile__amount');
    if (!amount?.textContent.trim()) return requestAnimationFrame(look);
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      window.firstTile = performance.now();
    };
    return port2.postMessage('');
  };
  requestAnimationFrame(look);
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

const sorted = (values) => values.toSorted((a, b) => a - b);
const median = (values) => sorted(values)[Math.floor(values.length / 2)];

async function measureStarts() {
  const { page, close } = await open('app.html');
  await page.waitForLoadState('networkidle');
  const markup = await page.evaluate(() => {
    for (const script of document.querySelectorAll('script, link[rel=modulepreload]')) script.remove();
    return document.documentElement.outerHTML;
  });
  writeFileSync(join(outDir, 'floor.html'), `<!doctype html>${markup}`);
  await close();

  const times = { app: [], floor: [] };
  for (let start = 0; start < STARTS; start++) {
    for (const name of ['app', 'floor']) {
      const opened = await open(`${name}.html`);
      times[name].push(await opened.page.evaluate(() => window.firstTile));
      await opened.close();
    }
  }
  return { app: median(times.app), floor: median(times.floor) };
}

async function measureScripts() {
  const { page, close } = await open('app.html');
  const scripts = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd < window.firstTile)
      .map(({ name }) => new URL(name).pathname),
  );
  await close();
  return scripts.reduce((sum, path) => sum + gzipSync(readFileSync(join(outDir, path))).length, 0);
}

async function measurePageChanges() {
  const { page, session, close } = await open('app.html');
  const readMemory = async () => {
    await session.send('HeapProfiler.collectGarbage');
    return (await session.send('Runtime.getHeapUsage')).usedSize;
  };
  const times = [];
  let early = 0;
  for (let change = 0; change < PAGE_CHANGES; change++) {
    if (change === PAGE_CHANGES / 4) early = await readMemory();
    times.push(await page.evaluate(changePage, PAGES[change % PAGES.length]));
    await page.waitForTimeout(50);
  }
  const late = await readMemory();
  await close();
  return { median: median(times), worst: Math.max(...times), early, late };
}

const row = (what, measured, aim) => console.log(`${what.padEnd(36)}${measured.padEnd(36)}${aim}`);
const ms = (time) => `${Math.round(time)} ms`;
const kB = (bytes) => `${Math.round(bytes / 1000)} kB`;

const start = await measureStarts();
row(
  'Start to the first game tile',
  ms(start.app),
  `aim ${ms(2 * start.floor)}, twice a static page's ${ms(start.floor)}`,
);
row('Compressed scripts until then', kB(await measureScripts()), 'aim 200 kB');
const changes = await measurePageChanges();
row('Page change to first paint', `${ms(changes.median)}, at worst ${ms(changes.worst)}`, 'aim 100 ms');
row(
  `Memory after ${PAGE_CHANGES} page changes`,
  kB(changes.late),
  `aim flat: ${kB(changes.early)} after ${PAGE_CHANGES / 4}`,
);

await browser.close();
await server.close();
process.exit(0);
