import { DAY } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

const YEAR = 365 * DAY;

export interface ScratchPrizeTier {
  tierNumber: number;
  /** 1 for money; what else can be won says the description. */
  tierType: number;
  prizeAmount: number;
  prizeDescription: string;
  winningTickets: number;
  claimedTickets: number;
  paidTickets: number;
}

/** A game of paper tickets; amounts are in cents, times in milliseconds. */
export interface ScratchGame {
  gameId: string;
  gameName: string;
  ticketPrice?: number;
  launchDate: number;
  /** The last day on which prizes are paid. */
  disableDate: number;
  startDistributionDate?: number;
  endDistributionDate?: number;
  validationStatus?: string;
  prizeTiers?: ScratchPrizeTier[];
  totalTicketsPrinted?: number;
}

export class InstantTicketRevealSummary extends BaseModel<ScratchGame> {
  override get idAttribute() {
    return 'gameId';
  }

  override url() {
    return `${MobileConfig.serviceHostExact}/api/v1/instant-games/games/${encodeURIComponent(this.id ?? '')}`;
  }
}

/** The games on sale, newest first. */
export class InstantTicketCatalogCollection extends BaseCollection<InstantTicketRevealSummary> {
  override get model() {
    return InstantTicketRevealSummary;
  }

  override get comparator() {
    return (one: InstantTicketRevealSummary, other: InstantTicketRevealSummary) =>
      other.get('launchDate') - one.get('launchDate');
  }

  override url() {
    return `${MobileConfig.serviceHostExact}/api/v1/instant-games/games`;
  }

  /** A game leaves the list a year before its last prizes are paid. */
  override parse(reply: { games?: ScratchGame[] } | ScratchGame) {
    const games = 'gameId' in reply ? [reply] : (reply.games ?? []);
    const now = Date.now();
    return games.filter(({ launchDate, disableDate }) => launchDate <= now && disableDate - YEAR > now);
  }
}
