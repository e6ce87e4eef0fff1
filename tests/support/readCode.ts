import jsQR from 'jsqr';
import type { Locator } from 'playwright-core';

/** What a retailer's scanner reads from the code as it stands on the screen. */
export async function readCode(code: Locator): Promise<string | undefined> {
  const { width, height, pixels } = await photograph(code);
  return jsQR(new Uint8ClampedArray(pixels), width, height)?.data;
}

/** Which of a digit's five bars or gaps are wide. */
const TWO_OF_FIVE = ['00110', '10001', '01001', '11000', '00101', '10100', '01100', '00011', '10010', '01010'];

/** The same for Interleaved 2 of 5: between start and stop, five bars are a digit and the gaps between them the next. */
export async function readInterleaved(code: Locator): Promise<string | undefined> {
  const { width, height, pixels } = await photograph(code);
  const middle = width * Math.floor(height / 2);
  const line = Array.from({ length: width }, (_, x) => Number(Number(pixels[4 * (middle + x)]) < 128)).join('');
  const [before = 0, ...runs] = (line.match(/0+|1+/g) ?? []).map(({ length }) => length);
  const narrow = runs.slice(0, 4).reduce((sum, run) => sum + run, 0) / 4;
  if (Math.min(before, runs.pop() ?? 0) < 9 * narrow) return undefined;
  const widths = runs.map((run) => Number(run > 1.8 * narrow)).join('');
  const pairs = /^0000((?:.{10})+)100$/.exec(widths)?.[1]?.match(/.{10}/g);
  const digit = (pair: string, part: string) => TWO_OF_FIVE.indexOf(pair.replace(/(.)(.)/g, part));
  return pairs?.map((pair) => `${digit(pair, '$1')}${digit(pair, '$2')}`).join('');
}

async function photograph(code: Locator) {
  const picture = (await code.screenshot()).toString('base64');
  // The app's own page allows no pictures from elsewhere.
  const desk = await code.page().context().newPage();
  const photo = await desk.evaluate(async (data) => {
    const image = new Image();
    image.src = `data:image/png;base64,${data}`;
    await image.decode();
    const { width, height } = image;
    const canvas = new OffscreenCanvas(width, height).getContext('2d') as OffscreenCanvasRenderingContext2D;
    canvas.drawImage(image, 0, 0);
    return { width, height, pixels: [...canvas.getImageData(0, 0, width, height).data] };
  }, picture);
  await desk.close();
  return photo;
}
