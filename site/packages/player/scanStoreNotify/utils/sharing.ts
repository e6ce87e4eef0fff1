/*
 * Adds a sharing widget to a ticket's page and picks its message by the ticket's face. An upcoming
 * ticket shares its numbers, each other face its prize in that draw. The texts are worked out
 * beforehand, and the callback given to the widget just puts them together.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { currencyCentsToDollarsFormatted } from 'site/core/utils/common/money';
import type { CommonBaseView } from 'site/core/views/CommonBaseView';
import { SocialSharingWidget } from 'site/core/widgets/SocialSharingWidget';
import { texts } from 'site/nls/i18n';
import type { TicketInDraw } from './ScanStoreNotifyManager';
import { type Face, recordOf } from './ticketFace';

/** Before the draw a player shares the numbers, after it the prize. */
export function offerSharing(view: CommonBaseView, { ticket, draw, game }: TicketInDraw, face: Face) {
  const { downloadLink, s2nUpcommingTitle } = texts.sharing;
  const name = game.isZNT ? 'zenthar' : game.classname;
  const image = [MobileConfig.serviceHostExact, name.toLowerCase()];
  // A pending ticket takes this branch as well, since the test is for "upcoming" alone.
  if (face !== 'upcoming') {
    const prize = currencyCentsToDollarsFormatted(ticket.getPrize(recordOf(draw)));
    return SocialSharingWidget.addTo(view, 'PastWonPage', () => ({
      message: [prize, name.toLowerCase(), downloadLink],
      subject: [name.toLowerCase()],
      image,
    }));
  }
  // Within a board the primary numbers come before the secondary ones: 1 2 3 with an extra 9 reads
  // "1 2 3 9". A ticket without boards gives an empty text.
  const numbers = (ticket.get('wager').boards ?? [])
    .map((board) => `${[...(board.primarySelections ?? []), ...(board.secondarySelections ?? [])].join(' ')} `)
    .join(' and ');
  return SocialSharingWidget.addTo(view, 'UpcomingPage', () => ({
    message: [numbers, name, downloadLink],
    subject: [s2nUpcommingTitle],
    image,
  }));
}
