import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { TicketWager } from 'site/externalServices/qz/models/PlayerTicketModel';
import { PlayerTicketsServiceManager } from 'site/externalServices/qz/services/v1/PlayerTicketsServiceManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

export interface UpcomingWager {
  wager: TicketWager & { gameClassName: string };
  draw: Draw;
}

const VOID = ['DELETED', 'CANCELLED'];

/** The paper tickets that the player keeps in the app, with their draws. */
export const ScanStoreNotifyManager = {
  /** An item for every open draw of every ticket, the next draw first. The page stays open to the player meanwhile. */
  async getUpcomingWagers(): Promise<UpcomingWager[]> {
    const { models: draws } = await GameConfigurationLoader.loadGameRuleSets();
    const times = draws.flatMap((draw) => draw.get('drawTime') ?? []);
    if (!times.length) return [];
    const { model } = await PlayerTicketsServiceManager.getTickets(Math.min(...times), Math.max(...times), -1, true);
    return model.models
      .flatMap((ticket) => {
        const { wager, draws: own = [] } = ticket.setDraws(draws).attributes;
        const game = GameConfigurationManager.getGameConfiguration(wager.gameName ?? '');
        if (!game || VOID.includes(wager.status ?? '')) return [];
        return own
          .filter((draw) => draw.get('status') === 'OPEN')
          .map((draw) => ({ wager: { ...wager, gameClassName: game.classname }, draw: draw.toJSON() as Draw }));
      })
      .sort((a, b) => Number(a.draw.drawTime) - Number(b.draw.drawTime));
  },
};
