/*
 * Checks which script addresses the frame accepts: those inside its known folders, but not another
 * host, a path that climbs out, plainly or encoded, a folder that merely begins alike, or a data
 * address.
 */
import { expect, test } from 'vitest';
import { isTrusted } from './assets';

const REVEALS = '/content/dam/einstants/reveals';

test.each([
  ['site/game/einstants/libs/pruvel.js', true],
  [`${location.origin}${REVEALS}/1-2/game.js`, true],
  ['/eInstant/comet/game.js', true],
  [`https://elsewhere.example${REVEALS}/1-2/game.js`, false],
  [`${REVEALS}/../../uploads/game.js`, false],
  [`${REVEALS}/..%2F..%2Fuploads/game.js`, false],
  [`${REVEALS}-of-others/game.js`, false],
  ['data:text/javascript,alert(1)//js', false],
])('a script at %s may run: %s', (address, expected) => {
  expect(isTrusted(address)).toBe(expected);
});
