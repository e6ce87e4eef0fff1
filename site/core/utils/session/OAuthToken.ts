/** Sign-ins answer with a list of these: one "OAuth" token for the calls, and one to renew it with. */
export interface OAuthToken {
  tokenType: 'OAuth' | 'REFRESH';
  token: string;
  /** Lifetime in seconds. */
  tokenParams?: { expiresIn: number | string };
  /** Stands in the first entry where the reply is a permission to fetch tokens. */
  authCode?: string;
}

export function readTokens(tokens: OAuthToken[]) {
  const access = tokens.filter(({ tokenType }) => tokenType === 'OAuth').at(-1);
  return {
    ...(access && {
      oAuthToken: access.token,
      sessionTTL: 1000 * Number.parseInt(String(access.tokenParams?.expiresIn), 10),
    }),
    refreshToken: tokens.filter(({ tokenType }) => tokenType !== 'OAuth').at(-1)?.token,
  };
}
