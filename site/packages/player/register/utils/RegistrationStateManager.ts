import { mobileapp } from 'site/core/mobileapp';

export const RegistrationStateManager = {
  /** The next registration begins with an empty form. */
  resetAll() {
    mobileapp.registration = { ...mobileapp.registration, firstTime: true };
  },
};
