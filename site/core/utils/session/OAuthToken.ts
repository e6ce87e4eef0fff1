/** Sign-ins answer with a list of these: one "OAuth" token for the calls, and one to renew it with. */
export interface OAuthToken {
  tokenType: 'OAuth' | 'REFRESH';
  token: string;
  /** Lifetime in seconds. */
  tokenParams?: { expiresIn: number | string };
  /** Stands in the first entry where the reply is a permission to fetch tokens. */
  authCode?: string;
}
