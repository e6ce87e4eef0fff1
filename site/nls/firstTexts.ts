import { formats } from './texts/formats';
import { pageTitles } from './texts/pageTitles';
import { start } from './texts/start';

/** The table of texts as the start knows it. `i18n` fills the same object with all the others. */
export const texts = { ...formats, ...pageTitles, ...start };
