import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { PlayerTicketModel, TicketWager } from 'site/externalServices/qz/models/PlayerTicketModel';
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import { PlayerTicketsServiceManager } from 'site/externalServices/qz/services/v1/PlayerTicketsServiceManager';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';

/** A ticket in one of its draws. */
export interface TicketInDraw {
  ticket: PlayerTicketModel;
  draw: DrawInfoModel;
  game: GameConfig;
}

export interface UpcomingWager {
  wager: TicketWager & { gameClassName: string };
  draw: Draw;
}

const VOID = ['DELETED', 'CANCELLED'];
/** As a page: the first tickets, and no more. */
const FIRST_ONLY = -1;

// The home page needs the tickets: it gets them from their own client, without waiting for all the others to load.

/** The tickets that the player keeps in the app, with their draws. */
export const ScanStoreNotifyManager = {
  /** Those that play in a game's two last or two next draws. The page stays open to the player meanwhile. */
  async getTickets(firstPage = 0): Promise<PlayerTicketModel[]> {
    const { models: draws } = await GameConfigurationLoader.loadGameRuleSets();
    const times = draws.flatMap((draw) => draw.get('drawTime') ?? []);
    if (!times.length) return [];
    const [from, to] = [Math.min(...times), Math.max(...times)];
    const tickets: PlayerTicketModel[] = [];
    for (let page = firstPage, hasMore = true; hasMore; page++) {
      const { model, nextPageUrl } = await PlayerTicketsServiceManager.getTickets(from, to, page, true);
      tickets.push(...model.models);
      hasMore = page !== FIRST_ONLY && Boolean(nextPageUrl);
    }
    const adjusted = draws.map(onThisClock);
    return tickets.map((ticket) => attach(ticket, adjusted));
  },

  /** A draw that is no longer among the latest is read by itself. */
  async getTicketInDraw(wagerId: string, drawId: number): Promise<TicketInDraw> {
    const [{ model }, { models: draws }] = await Promise.all([
      PlayerTicketsServiceManager.getTicket(wagerId),
      GameConfigurationLoader.loadGameRuleSets(),
    ]);
    const ticket = attach(model, draws.map(onThisClock));
    const game = gameOfTicket(ticket);
    const draw = ticket.getDrawModel(drawId) ?? (await readDraw(ticket, drawId));
    if (!game || !draw) throw new ErrorForPlayer(texts.dataForWagerAreNoLongerAvailable);
    return { ticket, draw, game };
  },

  /** An item for every open draw of every ticket, the next draw first. */
  async getUpcomingWagers(): Promise<UpcomingWager[]> {
    return inTheirDraws(await ScanStoreNotifyManager.getTickets(FIRST_ONLY))
      .filter(({ draw }) => isUpcoming(draw))
      .map(({ ticket, draw, game }) => ({
        wager: { ...ticket.get('wager'), gameClassName: game.classname },
        draw: draw.toJSON() as Draw,
      }));
  },
};

/** Also by the clock: a page that can't read its tickets again outlasts their draws. */
export const isUpcoming = (draw: DrawInfoModel) =>
  draw.get('status') === 'OPEN' && Number(draw.get('drawTime')) > Date.now();
export const isClosed = (draw: DrawInfoModel) =>
  draw.get('status') === 'CLOSED' || (draw.get('status') === 'OPEN' && !isUpcoming(draw));

/** Every ticket that counts, once for each of its draws, the earliest draw first. */
export function inTheirDraws(tickets: PlayerTicketModel[]): TicketInDraw[] {
  return tickets
    .flatMap((ticket) => {
      const { wager, draws = [] } = ticket.attributes;
      const game = gameOfTicket(ticket);
      return game && !VOID.includes(wager.status ?? '') ? draws.map((draw) => ({ ticket, draw, game })) : [];
    })
    .sort((a, b) => Number(a.draw.get('drawTime')) - Number(b.draw.get('drawTime')));
}

export const gameOfTicket = (ticket: PlayerTicketModel) =>
  GameConfigurationManager.getGameConfiguration(ticket.get('wager').gameName ?? '');

const attach = (ticket: PlayerTicketModel, draws: DrawInfoModel[]) =>
  ticket.setDraws(draws).set('gameClassName', gameOfTicket(ticket)?.classname);

/** A copy: other screens share the draws. */
function onThisClock(draw: DrawInfoModel): DrawInfoModel {
  const time = draw.get('drawTime');
  return draw.clone().set('drawTime', time && time + DrawGamesServiceManager.getTimeDifferenceBetweenHost());
}

async function readDraw(ticket: PlayerTicketModel, drawId: number) {
  if (!ticket.getDrawNumber(drawId)) return undefined;
  const reply = DrawGamesServiceManager.getDrawByGameNameAndId(ticket.get('wager').gameName ?? '', drawId);
  return reply.then(
    ({ model }) => onThisClock(model),
    () => undefined,
  );
}
