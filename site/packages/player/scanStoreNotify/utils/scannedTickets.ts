import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { PlayerTicketModel } from 'site/externalServices/qz/models/PlayerTicketModel';
import { inMilliseconds } from 'site/externalServices/qz/models/WagerModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { gameOfTicket } from './ScanStoreNotifyManager';

export interface ScannedTicket {
  ticket: PlayerTicketModel;
  /** Of the game's next draw, if the ticket is still in play. */
  drawTime?: number;
}

/** What the player has scanned and not saved yet. */
export const scanned = ofPlayer(() => ({ list: [] as ScannedTicket[] }));

/** Asks the platform what ticket a barcode belongs to. */
export async function lookUp(barcode: string): Promise<ScannedTicket> {
  const { model } = await services.getPlayerTicketInfo(barcode);
  const wager = model.attributes;
  const ticket = new PlayerTicketModel({ wager, serialNumber: wager.serialNumber ?? barcode, ticketType: 'PAPER' });
  const draws = await GameConfigurationLoader.loadGameRuleSets().catch(() => undefined);
  const end = inMilliseconds(wager.drawEndDate);
  const isOver = !!end && end < Date.now();
  return {
    ticket: ticket.set('gameClassName', gameOfTicket(ticket)?.classname),
    drawTime: isOver ? undefined : draws?.getOpenDrawByGameName(wager.gameName ?? '')?.get('drawTime'),
  };
}

/** Each ticket once, the newest first; one without a draw time comes last. */
export function gather(entry: ScannedTicket) {
  const { list } = scanned;
  if (list.some(({ ticket }) => ticket.get('serialNumber') === entry.ticket.get('serialNumber'))) return;
  scanned.list = entry.drawTime ? [entry, ...list] : [...list, entry];
}

/**
 * Saves those of the entries that are still on the list, each by itself, so that none holds up the others. What is kept
 * already counts as saved. One that belongs to somebody else never can be: it is named, and goes too.
 */
export async function saveScanned(entries: ScannedTicket[]) {
  const objections: string[] = [];
  for (const entry of entries.filter((each) => scanned.list.includes(each))) {
    const { serialNumber, wager } = entry.ticket.attributes;
    try {
      await services.savePlayerTicket([{ serialNumber, gameName: wager.gameName ?? '' }]);
    } catch (error) {
      const code = error instanceof ServiceError && error.code;
      if (code === 'TICKET_ASSIGNED_TO_ANOTHER_PLAYER') objections.push(`${serialNumber}: ${failureText(error)}`);
      else if (code !== 'TICKET_ALREADY_EXISTS')
        throw objections.length ? new ErrorForPlayer([...objections, failureText(error)].join('\n')) : error;
    }
    scanned.list = scanned.list.filter((each) => each !== entry);
  }
  if (objections.length) throw new ErrorForPlayer(objections.join('\n'));
}
