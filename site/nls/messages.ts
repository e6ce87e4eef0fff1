import { community } from 'site/nls/messages/community';
import { drawGames } from 'site/nls/messages/drawGames';
import { toRows } from 'site/nls/messages/failureRows';
import { payments } from 'site/nls/messages/payments';
import { player } from 'site/nls/messages/player';
import { registration } from 'site/nls/messages/registration';
import { shared } from 'site/nls/messages/shared';
import { signIn } from 'site/nls/messages/signIn';

export const messageRows = [shared, drawGames, signIn, player, payments, registration, community].flatMap(toRows);

/** What the player reads when a call fails. One shared table: the content site may replace its texts at run time. */
export const messages: Record<string, string> = Object.create(null);
for (const [key, text] of messageRows) messages[key] = text;
