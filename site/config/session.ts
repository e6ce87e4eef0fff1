/**
 * Holds the fixed words and numbers for permissions, registration, consents and spending limits.
 * The level numbers are codes, not ranks: light is 5 and full is 2, so they can be compared for
 * equality but not for order. `purchase` and `deposit` share the same keys, so `daily` finds
 * 'Reserve Daily Game' in one and 'Daily Deposit' in the other.
 */
export const session = {
  authenticatedUserPermissions: ['Edit', 'View', 'Logged'],
  anonymousUserPermissions: ['View'],

  registrationLevels: { ANONYMOUS: 'anonymous', LIGHT: 'light', FULL: 'full' },
  /** The platform's own numbers for two of these levels. */
  lightRegistrationLevel: 5,
  fullRegistrationLevel: 2,

  consents: { termsAndConditionsId: '9', lightPrivacyPolicyId: '10', fullPrivacyPolicyId: '10' },
  registrationLanguages: [{ code: 'en_US', displayName: 'English (United States)' }],
  countryCodes: { US: '1' } as Record<string, string>,

  /** What the platform calls each kind of spending limit. */
  wagerLimitsType: {
    purchase: {
      daily: 'Reserve Daily Game',
      weekly: 'Reserve Weekly Game',
      monthly: 'Reserve Monthly Game',
      dailyMax: 'Reserve Daily Game Max',
      weeklyMax: 'Reserve Weekly Game Max',
      monthlyMax: 'Reserve Monthly Game Max',
    },
    deposit: {
      daily: 'Daily Deposit',
      weekly: 'Weekly Deposit',
      monthly: 'Monthly Deposit',
      dailyMax: 'Max Daily Deposit',
      weeklyMax: 'Max Weekly Deposit',
      monthlyMax: 'Max Monthly Deposit',
    },
  },
};
