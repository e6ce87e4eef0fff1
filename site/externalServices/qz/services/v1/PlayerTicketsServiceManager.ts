import { data, recordWith } from 'site/core/utils/http/expectations';
import type { Id } from 'site/externalServices/qz/models/Id';
import {
  PlayerTicketModel,
  PlayerTicketsCollection,
  type TicketWager,
  TransactionLookupModel,
} from 'site/externalServices/qz/models/PlayerTicketModel';
import { callService, refusedCall } from 'site/externalServices/qz/services/callService';

const STORE = 'ERROR.OVK.DrawGames.StoreWagers';
const PAGE_SIZE = 50;

const storedTicket = (id: Id) => `${new PlayerTicketsCollection().url()}/${encodeURIComponent(id)}`;

/** The paper tickets that the player keeps in the app. */
export const PlayerTicketsServiceManager = {
  /** By the time of their draws, in milliseconds. `page` is counted from 0; -1 asks for no page. */
  async getTickets(from: number, to: number, page = 0, quiet = false) {
    const { model, body, options } = await callService<PlayerTicketsCollection, { nextPageUrl?: string | null }>(
      new PlayerTicketsCollection(),
      'read',
      `${STORE}.getWagers`,
      { query: { 'date-from': from, 'date-to': to, page: page === -1 ? undefined : page, size: PAGE_SIZE }, quiet },
    );
    return { model, body, options, nextPageUrl: body.nextPageUrl };
  },

  getTicket: (id: Id) =>
    callService(new PlayerTicketModel(), 'read', `${STORE}.getWager`, {
      url: storedTicket(id),
      expects: recordWith('wager'),
    }),

  /** Looks a ticket up by its serial number. */
  async getTicketInfo(serialNumber: string) {
    const errorKey = `${STORE}.getTicket`;
    const result = await callService<TransactionLookupModel, { status: string; wagers?: TicketWager[] }>(
      new TransactionLookupModel(),
      'create',
      errorKey,
      { body: { wagers: [{ serialNumber }] }, expects: data },
    );
    if (result.body.status !== 'FOUND') throw refusedCall({ status: 200, body: result.body }, result.model, errorKey);
    return result;
  },

  saveTicket: (tickets: { serialNumber: string; gameName: string }[]) =>
    callService(new PlayerTicketModel(), 'create', `${STORE}.saveWager`, { body: tickets }),

  /** Notes that the ticket has entered the second chance. */
  updateTicketSecondChanceOptions(ticket: PlayerTicketModel) {
    const { ticketType, wager } = ticket.attributes;
    return callService(new PlayerTicketModel(), 'update', `${STORE}.updateWager`, {
      url: storedTicket(wager.id),
      body: { sentToSecondChance: true, ticketType, wager },
    });
  },

  removeTicket: (id: Id) =>
    callService(new PlayerTicketModel(), 'delete', `${STORE}.destroyWager`, { url: storedTicket(id) }),
};
