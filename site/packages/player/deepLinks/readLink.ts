import { getAllUrlParams } from 'site/core/utils/common/addresses';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { texts } from 'site/nls/i18n';

/** To be thrown for a link that lacks something, or asks for what there isn't. */
export const invalidLink = () => new ErrorForPlayer(texts.deeplinkParamsError);

/** The values of a link's query, decoded. */
export function valuesOf(url: string): Record<string, string | undefined> {
  const values = Object.entries(getAllUrlParams(url));
  return Object.fromEntries(values.map(([name, value = '']) => [name, decode(value)]));
}

/**
 * The token of a link from the platform's mails, decoded. Mail services add parameters such as "gclid", so a name that
 * only ends in "id" counts where none is called so.
 */
export function idOf(url: string): string {
  const pieces = url.split(/[?&]/).filter((piece) => piece.includes('id='));
  const piece = pieces.filter((each) => each.startsWith('id=')).at(-1) ?? pieces.at(-1) ?? '';
  const id = decode(piece.slice(piece.indexOf('=') + 1));
  // Dots alone would change the path that they are put into.
  if (/^\.*$/.test(id)) throw invalidLink();
  return id;
}

/** A percent sign that stands for nothing stays. */
export function decode(value: string) {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}
