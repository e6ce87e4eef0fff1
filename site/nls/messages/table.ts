/**
 * What the player reads when a call fails. One shared table: the content site may replace its texts at run time.
 * `site/nls/messages` fills it, apart from the start, where no call has failed yet.
 */
export const messages: Record<string, string> = Object.create(null);
