import { deployment } from 'site/config/deployment';

export interface UrlReplacement {
  regex: string;
  replacement: string;
  /** Compiled on first use. */
  cachedRegex?: RegExp;
}

export const analytics = {
  analytics: {
    GAnalytics: { disabled: true, account: deployment.analyticsWebAccount },
    GoogleTagManager: { disabled: true, scriptAddress: deployment.tagManagerScript },
    GAnalyticsSDK: { disabled: true, account: deployment.analyticsPhoneAccount },
    FirebaseAnalytics: { disabled: false },
    /** Keep the player's own numbers out of the page paths that are reported. */
    urlReplacementPatterns: {
      manageAccounts: { regex: '(.*)(managePayments/manageaccounts/)([0-9]+)', replacement: '$1$2id' },
      editFavorite: { regex: '(.*)(myfavorites/edit/)([0-9]+)', replacement: '$1$2id' },
    } as Record<string, UrlReplacement>,
    /** Hours behind UTC. */
    timeZoneOffset: 6,
  },
};
