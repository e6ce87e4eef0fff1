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

export type Texts = typeof formats &
  typeof pageTitles &
  typeof common &
  typeof access &
  typeof registration &
  typeof wagering &
  typeof services &
  typeof community &
  typeof claims &
  typeof geography;

/**
 * Every text of the app but the server's errors. One object for the whole run: content from outside may replace texts in
 * it. Not a literal of spreads, which takes a phone ten times as long and holds up the start.
 */
export const texts: Texts = Object.assign(
  {},
  formats,
  pageTitles,
  common,
  access,
  registration,
  wagering,
  services,
  community,
  claims,
  geography,
);
