import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import type { SecondChanceGame, SecondChanceGamesCollection } from 'site/externalServices/qz/models/SecondChanceModels';
import { texts } from 'site/nls/i18n';
import { type EntryCode, parseEntry } from '../utils/entryCode';
import type { BasketRule } from './basketRules';

export interface PendingTicket extends EntryCode {
  /** In dollars. */
  cost: number;
  /** A drawing's set may name a game that the platform doesn't list. */
  game?: SecondChanceGame;
  /** What the platform had against it when the basket was last sent; markup. */
  error?: string;
}

const kept = ofPlayer(() => ({ tickets: new Map<string, PendingTicket[]>() }));

/** The tickets that wait for a drawing of Glimmerfold, or without a number for Brassmoor. */
export function waitingTickets(drawNumber?: string | number): PendingTicket[] {
  const key = String(drawNumber ?? 'DEFAULT');
  if (!kept.tickets.has(key)) kept.tickets.set(key, []);
  return kept.tickets.get(key) as PendingTicket[];
}

/** Tickets on their way into a drawing, under its rule. */
export class Basket {
  constructor(
    readonly tickets: PendingTicket[],
    private readonly rule: BasketRule,
  ) {}

  get allowMoreEntries() {
    return this.rule.allowMoreEntries(this.tickets);
  }

  get allowSubmission() {
    return this.rule.allowSubmission(this.tickets) && !this.tickets.some(({ error }) => error);
  }

  /** Throws why the ticket can't be taken. */
  addEntry(code: string, eligibleGames: SecondChanceGamesCollection) {
    const { validationResult: reasons, ticketAlreadyScanned, basketIsFull } = texts.tolvernClubSection;
    const entry = parseEntry(code) ?? refuse(reasons.INVALID_SERIAL);
    if (this.tickets.some(({ field }) => field === entry.field)) refuse(ticketAlreadyScanned);
    const game = eligibleGames.getGameByGameNumber(entry.gameNumberParsed)?.attributes as SecondChanceGame | undefined;
    const { gameSet } = this.rule;
    if (gameSet && !gameSet.includes(entry.gameNumberParsed)) refuse(reasons.SCAN_DIFFERENT_TICKET_FOR_THIS_ENTRY);
    if (!gameSet && !game) refuse(reasons.NOT_ELIGIBLE_GAME);
    if (!this.allowMoreEntries) refuse(basketIsFull);
    this.tickets.push({ ...entry, game, cost: Number(game?.promoPrice ?? game?.cost) || 0 });
  }

  removeEntry(index: number) {
    this.tickets.splice(index, 1);
  }

  resetEntries() {
    this.tickets.length = 0;
  }
}

function refuse(reason: string): never {
  throw new ErrorForPlayer(reason);
}
