/*
 * Plays a loss of network and its return with hand-made events on one picture.
 */
import { $ } from 'site/core/framework';
import { expect, test, vi } from 'vitest';
import { bringLostPictures, watchPictures } from './pictures';

test('a picture that was lost with the network, and its fallback with it, comes once there is one', () => {
  bringLostPictures();
  document.body.innerHTML = '<p><img src="http://host/game.png" data-fallback="http://host/none.svg"></p>';
  watchPictures($('p'));
  const picture = document.images[0] as HTMLImageElement;
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  // The capturing listener on the document notes game.png before the picture's own listener puts
  // in the fallback.
  picture.dispatchEvent(new Event('error'));
  expect(picture.src).toBe('http://host/none.svg');
  // Changes nothing: the picture is already noted with its first address.
  picture.dispatchEvent(new Event('error'));
  window.dispatchEvent(new Event('online'));
  expect(picture.src).toBe('http://host/game.png');
});
