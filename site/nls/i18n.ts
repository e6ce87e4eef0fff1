import { texts as firstTexts } from './firstTexts';
import { access } from './texts/access';
import { claims } from './texts/claims';
import { common } from './texts/common';
import { community } from './texts/community';
import { geography } from './texts/geography';
import { registration } from './texts/registration';
import { services } from './texts/services';
import { wagering } from './texts/wagering';

export type Texts = typeof firstTexts &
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
 * it. Code that runs before the first screen takes `firstTexts` instead, so that these load later.
 */
export const texts: Texts = Object.assign(
  firstTexts,
  common,
  access,
  registration,
  wagering,
  services,
  community,
  claims,
  geography,
);
