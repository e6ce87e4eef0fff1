/*
 * Picks the singular text for exactly 1 and the plural one, given the count, otherwise, 0
 * included.
 */
import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

type CountText = 'onePlay' | 'plays' | 'oneDraw' | 'draws';

/** "1 play", "3 draws". */
export const countOf = (count: number, one: CountText, many: CountText) =>
  count === 1 ? texts.wagerWizard[one] : formatPlain(texts.wagerWizard[many], count);
