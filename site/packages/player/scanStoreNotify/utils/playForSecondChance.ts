import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import type { PlayerTicketModel } from 'site/externalServices/qz/models/PlayerTicketModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { describeVerdict } from 'site/packages/secondChance/utils/verdicts';

/**
 * Enters the ticket and marks it as sent. One that is refused stays as it was, and the reason is thrown. One that only
 * lacks the mark can be entered again, which changes nothing.
 */
export async function playForSecondChance(ticket: PlayerTicketModel) {
  const { model: entries } = await services.checkSecondChanceSubmissions([{ code: ticket.get('wager').webCode ?? '' }]);
  const entry = entries.first();
  if (!entry) throw new ErrorForPlayer(texts.generalError);
  if (entries.isAccountLocked()) throw new ErrorForPlayer(texts.yourAccountHasBeenLocked);
  const { kind, text } = describeVerdict(entry);
  if (kind === 'error' && !entry.get('duplicate')) throw new ErrorForPlayer(text);
  const marking = services.updatePlayerTicketSecondChanceOption(ticket);
  await whilePlayerStays(marking.catch((error) => console.warn('[tickets] not marked as sent', error)));
}
