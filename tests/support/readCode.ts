import jsQR from 'jsqr';
import type { Locator } from 'playwright-core';

/** What a retailer's scanner reads from the code as it stands on the screen. */
export async function readCode(code: Locator): Promise<string | undefined> {
  const picture = (await code.screenshot()).toString('base64');
  // The app's own page allows no pictures from elsewhere.
  const desk = await code.page().context().newPage();
  const { width, height, pixels } = await desk.evaluate(async (data) => {
    const image = new Image();
    image.src = `data:image/png;base64,${data}`;
    await image.decode();
    const { width, height } = image;
    const canvas = new OffscreenCanvas(width, height).getContext('2d') as OffscreenCanvasRenderingContext2D;
    canvas.drawImage(image, 0, 0);
    return { width, height, pixels: [...canvas.getImageData(0, 0, width, height).data] };
  }, picture);
  await desk.close();
  return jsQR(new Uint8ClampedArray(pixels), width, height)?.data;
}
