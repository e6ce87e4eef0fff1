import type { Fields } from 'site/core/framework';
import type { BaseCollection } from 'site/core/models/BaseCollection';
import { dayjs } from 'site/core/utils/common/dayjs';
import { wait } from 'site/core/utils/common/wait';
import type { QueryValue } from 'site/core/utils/http/requests';
import { Session } from 'site/core/utils/session/Session';
import {
  SecondChanceDrawsCollection,
  SecondChanceDrawsWinnersCollection,
  SecondChanceGamesCollection,
  SecondChanceNotificationModel,
  SecondChanceNotificationsCollection,
  SecondChancePlayerDrawsCollection,
  SecondChanceSubmissionsCollection,
  secondChanceAddress,
} from 'site/externalServices/qz/models/SecondChanceModels';
import {
  callAddress,
  callService,
  failingWith,
  ServiceError,
  type ServiceOptions,
} from 'site/externalServices/qz/services/callService';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';
import { nextPageAddress } from 'site/externalServices/qz/utils/nextPage';
import { texts } from 'site/nls/i18n';

const SYSTEM_ERROR = 'ERROR.OVK.SYSTEM_ERROR';
const SUBMISSIONS = 'ERROR.OVK.SecondChance.Players.Submissions';

export interface SecondChanceQuery {
  query?: Record<string, QueryValue>;
}

interface Paged {
  nextPageUrl?: string | null;
  nextItems?: number | null;
}

/** A set of scratch tickets for one drawing. */
interface ClubSubmission {
  drawId: string | number;
  submissions: { type: '.ScratcherSubmissionDTO'; ticketId: ''; entryCode: string }[];
}

const byClub: ServiceOptions = { translate: ErrorMessagesHelper.translateTolvernClubOVKErrorMessage };

/** The drawings among tickets that won nothing. */
export const SecondChanceServiceManager = {
  // Page by page; `nextPage` is the `nextPageUrl` of the page before

  getSecondChanceDraws: (type = 'all', state = 'all', nextPage?: string | null) =>
    readPage(new SecondChancePlayerDrawsCollection(), { type: type || 'all', state: state || 'all' }, nextPage),

  getSecondChanceWinners: (type = 'all', period = 'lastyear', nextPage?: string | null) =>
    readPage(
      new SecondChanceDrawsWinnersCollection(),
      { type: type || 'all', 'winners-posted-date-start': startOf(period) },
      nextPage,
    ),

  getSecondChanceSubmissions: (type = 'all', period = 'lastyear', nextPage?: string | null, options?: ServiceOptions) =>
    readPage(
      new SecondChanceSubmissionsCollection(),
      { 'game-type': type || 'all', 'date-from': startOf(period), 'date-to': Date.now() },
      nextPage,
      options,
    ),

  getSecondChanceSubmissionDraws: (submissionId: string | number) =>
    callAddress<Fields>(
      secondChanceAddress(`players/self/submissions/${encodeURIComponent(submissionId)}/draws`),
      'read',
      SYSTEM_ERROR,
    ),

  getSecondChanceWinnerNotifications: (acknowledged = false, quiet?: boolean) =>
    callService(new SecondChanceNotificationsCollection(), 'read', SYSTEM_ERROR, { query: { acknowledged }, quiet }),

  acknowledgeSecondChanceNotification: (notificationId: string | number) =>
    callService(
      new SecondChanceNotificationModel({ notificationId }),
      'update',
      'ERROR.OVK.SecondChance.Players.Notifications',
      { body: { notificationId }, unconfirmed: texts.unconfirmed, ...byClub },
    ),

  // All pages at once

  getAllSecondChanceGames: ({ query }: SecondChanceQuery = {}, failure?: ServiceOptions) =>
    readAll(new SecondChanceGamesCollection(), query, failure),

  getAllSecondChanceDraws: ({ query }: SecondChanceQuery = {}, failure?: ServiceOptions) =>
    readAll(new SecondChanceDrawsCollection(), query, failure),

  /** Fails with a text of its own for either. */
  async getAllSecondChanceGamesAndDraws(gamesQuery?: SecondChanceQuery, drawsQuery?: SecondChanceQuery) {
    const { gamesFetchFail, drawsFetchFail } = texts.tolvernClubSection;
    const games = await SecondChanceServiceManager.getAllSecondChanceGames(gamesQuery, failingWith(gamesFetchFail));
    const draws = await SecondChanceServiceManager.getAllSecondChanceDraws(drawsQuery, failingWith(drawsFetchFail));
    return { games, draws };
  },

  /**
   * The newest drawing first. With "onlyRecentDraw" in their query, only the submissions to that one. `failNow` shows
   * how a screen takes a failure.
   */
  async getAllDrawsAndSubmissions(draws: SecondChanceQuery = {}, submissions: SecondChanceQuery = {}, failNow = false) {
    if (failNow) await failLater();
    return withSubmissions(await SecondChanceServiceManager.getAllSecondChanceDraws(draws), submissions);
  },

  /** The same for the drawings in which the player has entries. */
  async getAllPersonalDrawsAndSubmissions(
    draws: SecondChanceQuery = {},
    submissions: SecondChanceQuery = {},
    failNow = false,
  ) {
    if (failNow) await failLater();
    const player = Session.getUserPlayerID();
    const query = { ...draws.query, 'entries-only': true };
    const found = await readAll(new SecondChanceDrawsCollection(), query, {
      url: new SecondChancePlayerDrawsCollection().url(),
      ...(player !== undefined && { headers: { 'X-PLAYER-ID': String(player) } }),
    });
    return withSubmissions(found, submissions);
  },

  getSecondChanceSubmissionsSummary: ({ query }: SecondChanceQuery = {}) =>
    callAddress<Fields>(secondChanceAddress('players/self/submission-summary'), 'read', SYSTEM_ERROR, { query }),

  // The club's entries

  createNewTolvernClubSubmission: ({ drawId, submissions }: ClubSubmission) =>
    callAddress<Fields>(clubSubmissions(), 'create', SUBMISSIONS, {
      body: { type: '.MultipleSubmissionDTO', drawId: String(drawId), submissions },
      unconfirmed: texts.unconfirmed,
      ...byClub,
    }),

  async deleteSubmission(submissionId: string | number | undefined) {
    if (!submissionId) throw ServiceError.unsent(texts.generalError, undefined);
    return callAddress(`${clubSubmissions()}/${encodeURIComponent(submissionId)}`, 'delete', SUBMISSIONS, byClub);
  },
};

const clubSubmissions = () => new SecondChanceSubmissionsCollection().url();

/** Counted back on the phone's calendar; a month before the 31st is the last day of a shorter one. */
function startOf(period: string): number {
  const unit = period === 'lastweek' ? 'week' : period === 'lastmonth' ? 'month' : 'year';
  return dayjs().subtract(1, unit).valueOf();
}

const readPage = <List extends BaseCollection<any>>(
  list: List,
  query: Record<string, QueryValue>,
  nextPage: string | null | undefined,
  options?: ServiceOptions,
) =>
  callService<List, Paged>(list, 'read', SYSTEM_ERROR, {
    ...options,
    ...(nextPage ? { url: nextPageAddress(nextPage) } : { query }),
  });

/** The first reply says how many pages there are. */
async function readAll<List extends BaseCollection<any>>(
  all: List,
  query: Record<string, QueryValue> = {},
  options: ServiceOptions = {},
): Promise<List> {
  let pages = 1;
  for (let page = 1; page <= pages; page++) {
    const { body } = await callAddress<{ totalPages?: number }>(options.url ?? all.url(), 'read', SYSTEM_ERROR, {
      ...options,
      query: page > 1 ? { ...query, page } : query,
    });
    all.add(all.parse(body));
    pages = body.totalPages ?? 1;
  }
  return all;
}

async function withSubmissions(draws: SecondChanceDrawsCollection, { query }: SecondChanceQuery) {
  draws.models.sort((one, other) => (other.get('openDate') ?? 0) - (one.get('openDate') ?? 0));
  const recent = String(query?.onlyRecentDraw) === 'true' ? draws.first()?.get('drawNumber') : undefined;
  const submissions = await readAll(new SecondChanceSubmissionsCollection(), {
    ...query,
    ...(recent !== undefined && { 'draw-ids': recent }),
  });
  return { draws, submissions };
}

async function failLater() {
  await wait(2000);
  throw ServiceError.unsent(texts.generalError, undefined);
}
