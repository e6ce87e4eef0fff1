/*
 * Covers the second-chance drawings: the draws, the games whose tickets may be entered, the
 * player's submissions and the notices of a win. Each collection builds its address with
 * secondChanceAddress() and unwraps its list from the reply in parse(), where a missing list
 * counts as empty. Draws and submissions share a base class that reads their extra data and adds
 * up their entries. The two sorted collections differ from the plain draws by their comparator,
 * and one of them by its address too.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { parseBody } from 'site/core/utils/http/requests';
import type { Id } from 'site/externalServices/qz/models/Id';

/**
 * The path is joined as it stands, without encoding, so it must come without a leading slash.
 */
export const secondChanceAddress = (path: string) => `${MobileConfig.drawGamesServiceHost}/second-chance/${path}`;

interface WithEntries {
  /** Data for the screens, as JSON text or as it is. */
  dyndata?: string | Fields | null;
  submissions?: { inclusiveDrawEntryCount?: number | null }[];
}

/** What drawings and entries have in common. */
class EntriesModel<Item extends WithEntries> extends BaseModel<Item> {
  getDynData(): Fields | undefined {
    const data = this.get('dyndata');
    // Text has to be parsed first; data that is already an object passes through as it is.
    const parsed = typeof data === 'string' ? parseBody(data) : data;
    // Numbers, plain text and null have no properties to look up, so they count as no data. An
    // array does pass.
    return parsed && typeof parsed === 'object' ? parsed : undefined;
  }

  getDynDataProperty(name: string) {
    // Gives undefined both for a missing property and for missing data.
    return this.getDynData()?.[name];
  }

  /** Nothing where there are no entries. */
  getTotalEntriesCount(): number | undefined {
    const entries = this.get('submissions');
    // No list or an empty one gives undefined, so a caller can tell "no entries" from a sum of 0.
    if (!entries?.length) return undefined;
    // Counts of 2, null and 3 make 5; a submission without a count adds nothing.
    return entries.reduce((sum, { inclusiveDrawEntryCount }) => sum + (inclusiveDrawEntryCount ?? 0), 0);
  }
}

/** A drawing among tickets that won nothing; times in milliseconds, prizes in dollars. */
export interface SecondChanceDraw extends WithEntries {
  drawNumber: Id;
  drawName: string | null;
  drawType: string | null;
  drawDescription: string | null;
  openDate: number | null;
  entryDeadline: number | null;
  drawDate: number | null;
  winnersPostedBy: number | null;
  claimByDate: number | null;
  locale: string | null;
  playerNumEntries: number | null;
  totalPrizeValue: number | null;
  totalWinners: number | null;
  drawGames: Fields[];
  drawPrizes: { totalPrizeValue: number; drawPrizeWinners: { playerName: string; playerMunicipality: string }[] }[];
  numEntries?: number;
  /** What a set of tickets has to reach: "1" a cost, "2" a count. */
  requiredEntryValueType?: Id;
  requiredEntryValue?: number;
  gameSetEntryValues?: { gameNumbers: Id[] }[];
}

export class SecondChanceDrawModel extends EntriesModel<SecondChanceDraw> {
  /**
   * The draw number serves as the id, since a draw carries no field named id.
   */
  override get idAttribute() {
    return 'drawNumber';
  }

  /**
   * Null marks what the platform hasn't told, while games and prizes start as empty lists, new for
   * each draw, so that loops over them need no check.
   */
  override defaults(): Partial<SecondChanceDraw> {
    return {
      locale: null,
      openDate: null,
      drawType: null,
      claimByDate: null,
      drawDescription: null,
      drawName: null,
      entryDeadline: null,
      winnersPostedBy: null,
      drawDate: null,
      playerNumEntries: null,
      totalPrizeValue: null,
      totalWinners: null,
      drawGames: [],
      drawPrizes: [],
    };
  }
}

/** In the order in which the platform sends them. */
export class SecondChanceDrawsCollection extends BaseCollection<SecondChanceDrawModel> {
  override get model() {
    return SecondChanceDrawModel;
  }

  override url() {
    return secondChanceAddress('draws');
  }

  override parse({ draws = [] }: { draws?: SecondChanceDraw[] }) {
    return draws;
  }

  getDrawByNumber(number: Id) {
    // Compared as text because an id may come as a number or as a string: 12 finds "12", but "012"
    // doesn't.
    return this.find((draw) => String(draw.get('drawNumber')) === String(number));
  }

  getDrawsWithEntryDeadlineNotPassed(time: number) {
    // A draw without a deadline counts as open, because the given time stands in for it. The
    // moment of the deadline itself is still in time.
    return this.filter((draw) => (draw.get('entryDeadline') ?? time) >= time);
  }
}

/**
 * Makes a comparator for descending order: with times 100 and 300 the result is 200, which is
 * positive, so the later draw moves ahead. A missing time counts as 0 and goes to the end.
 */
const latestFirst =
  (field: 'openDate' | 'winnersPostedBy') => (one: SecondChanceDrawModel, other: SecondChanceDrawModel) =>
    (other.get(field) ?? 0) - (one.get(field) ?? 0);

/** Those in which the player has entries. */
export class SecondChancePlayerDrawsCollection extends SecondChanceDrawsCollection {
  override get comparator() {
    return latestFirst('winnersPostedBy');
  }

  override url() {
    return secondChanceAddress('players/self/draws');
  }
}

/**
 * Loads from the same address as its parent; just the order differs, by opening date.
 */
export class SecondChanceDrawsWinnersCollection extends SecondChanceDrawsCollection {
  override get comparator() {
    return latestFirst('openDate');
  }
}

/** A game whose tickets may be entered; prices in dollars. */
export interface SecondChanceGame {
  gameNumber: Id;
  gameName: string;
  cost: number;
  promoPrice?: number | null;
  promoDynamicData?: string;
}

export class SecondChanceGamesCollection extends BaseCollection<BaseModel<SecondChanceGame>> {
  override get model() {
    // The type argument vanishes at run time: this is BaseModel itself, without an id attribute or
    // defaults of its own.
    return BaseModel<SecondChanceGame>;
  }

  override url() {
    return secondChanceAddress('games');
  }

  override parse({ games = [] }: { games?: SecondChanceGame[] }) {
    return games;
  }

  getGameByGameNumber(number: Id) {
    // Both sides become text, as for the draws, so the type of the number doesn't matter.
    return this.find((game) => String(game.get('gameNumber')) === String(number));
  }
}

/** What the player has entered, drawing by drawing. */
export interface SecondChanceSubmission extends WithEntries {
  drawName?: string;
  gameName?: string;
  dateSubmitted?: number;
  entryCode?: string;
  submissionId?: Id;
  /**
   * Narrows the list of the shared base type; the counts stay optional, and getTotalEntriesCount()
   * adds them up.
   */
  submissions?: {
    submissionId: Id;
    dateSubmitted: number;
    entryCode: string;
    gameName: string;
    ticketId: string;
    inclusiveDrawEntryCount?: number | null;
  }[];
}

/**
 * Adds nothing of its own; it fixes the type for the shared reading of data and counting of
 * entries.
 */
export class SecondChanceSubmissionModel extends EntriesModel<SecondChanceSubmission> {}

export class SecondChanceSubmissionsCollection extends BaseCollection<SecondChanceSubmissionModel> {
  override get model() {
    return SecondChanceSubmissionModel;
  }

  override url() {
    return secondChanceAddress('players/self/submissions');
  }

  override parse({ submissions = [] }: { submissions?: SecondChanceSubmission[] }) {
    return submissions;
  }
}

/** Tells the player of a win; amounts in cents. */
export interface SecondChanceNotification {
  notificationId: Id;
  /** The promotion, as "GLF". */
  drawGroupName: string;
  /** The player wins if a winner doesn't claim. */
  alternate: boolean;
  drawName?: string;
  drawDate?: number;
  drawClaimByDate?: number;
  prizeDescription?: string;
  prizePrice?: number;
  winningTickets?: string[];
}

export class SecondChanceNotificationModel extends BaseModel<SecondChanceNotification> {
  override get idAttribute() {
    return 'notificationId';
  }

  /** The id is never part of it. */
  override url() {
    // Overridden so that a single notice uses the address of the whole list, although it has an
    // id.
    return secondChanceAddress('players/self/notifications');
  }
}

export class SecondChanceNotificationsCollection extends BaseCollection<SecondChanceNotificationModel> {
  override get model() {
    return SecondChanceNotificationModel;
  }

  override url() {
    return secondChanceAddress('players/self/notifications');
  }

  override parse({ notifications = [] }: { notifications?: SecondChanceNotification[] }) {
    return notifications;
  }
}
