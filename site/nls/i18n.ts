import { access } from './texts/access';
import { claims } from './texts/claims';
import { common } from './texts/common';
import { community } from './texts/community';
import { formats } from './texts/formats';
import { geography } from './texts/geography';
import { pageTitles } from './texts/pageTitles';
import { registration } from './texts/registration';
import { services } from './texts/services';
import { wagering } from './texts/wagering';

/** Every text of the app but the server's errors. One object for the whole run: content from outside may replace texts in it. */
export const texts = {
  ...formats,
  ...pageTitles,
  ...common,
  ...access,
  ...registration,
  ...wagering,
  ...services,
  ...community,
  ...claims,
  ...geography,
};

export type Texts = typeof texts;
