/*
 * Gathers the failure texts of seven areas into one lookup table. `toRows` flattens each area's
 * table, the rows stay exported as a list, and the loop writes them into the shared `messages`
 * object, which is then passed on. Importing this module is what fills that object.
 */
import { community } from 'site/nls/messages/community';
import { drawGames } from 'site/nls/messages/drawGames';
import { toRows } from 'site/nls/messages/failureRows';
import { payments } from 'site/nls/messages/payments';
import { player } from 'site/nls/messages/player';
import { registration } from 'site/nls/messages/registration';
import { shared } from 'site/nls/messages/shared';
import { signIn } from 'site/nls/messages/signIn';
import { messages } from 'site/nls/messages/table';

export const messageRows = [shared, drawGames, signIn, player, payments, registration, community].flatMap(toRows);

// Later rows win when a key repeats, so the order of the areas would decide which text is shown.
for (const [key, text] of messageRows) messages[key] = text;

export { messages };
