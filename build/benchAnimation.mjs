const PAGE = 'site/game/keno/quavellAnimation/KV_KENO.html';
/** Of the sample draw, the seconds at which the most moves: wheel, multiplier, balls, both Targelle logos, an arrow. */
const STRETCHES = [0, 7, 12, 25, 37, 40, 44];
const SECONDS_EACH = 2;

/** The keno stage as a phone's screen has it, with three pixels for each of the page. */
export async function measureKenoAnimation(browser, address, slowdown) {
  const phone = await browser.newContext({ viewport: { width: 390, height: 221 }, deviceScaleFactor: 3 });
  const page = await phone.newPage();
  await (await phone.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.goto(`${address}/${PAGE}`);
  await page.waitForFunction(() => window.exportRoot);
  await page.evaluate(countFrames);
  const rates = [];
  for (const second of STRETCHES) {
    await page.evaluate((time) => window.exportRoot.seek(time), second * 1000);
    for (let each = 0; each < SECONDS_EACH; each++) rates.push(await page.evaluate(() => window.framesOfASecond()));
  }
  const whileHidden = await page.evaluate(() => {
    Object.defineProperty(document, 'hidden', { value: true });
    document.dispatchEvent(new Event('visibilitychange'));
    return window.framesOfASecond();
  });
  await phone.close();
  const frames = rates.reduce((sum, rate) => sum + rate, 0);
  return { mean: (1000 * rates.length) / frames, fewest: Math.min(...rates), whileHidden };
}

/** Runs in the page. A frame is whatever is painted onto the stage in one go. */
function countFrames() {
  const pen = document.querySelector('canvas').getContext('2d');
  const { drawImage } = pen;
  let [frames, isPainting] = [0, false];
  pen.drawImage = (...picture) => {
    if (!isPainting) {
      frames++;
      isPainting = true;
      queueMicrotask(() => {
        isPainting = false;
      });
    }
    drawImage.apply(pen, picture);
  };
  window.framesOfASecond = async () => {
    const [start, before] = [performance.now(), frames];
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return Math.round(((frames - before) * 1000) / (performance.now() - start));
  };
}
