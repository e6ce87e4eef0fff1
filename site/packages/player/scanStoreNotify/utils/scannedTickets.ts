import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { PlayerTicketModel } from 'site/externalServices/qz/models/PlayerTicketModel';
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
  const isOver = Number(wager.drawEndDate) < Date.now();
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

export async function saveScanned() {
  await services.savePlayerTicket(
    scanned.list.map(({ ticket }) => ({
      serialNumber: ticket.get('serialNumber'),
      gameName: ticket.get('wager').gameName ?? '',
    })),
  );
  scanned.list = [];
}
