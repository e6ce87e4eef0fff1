import { createClock } from './clock';
import type { Cart, OrderOutcome } from './data/carts';
import { createClaims } from './data/claims';
import { createConsents } from './data/consents';
import { createEinstantGames, createStartedGames, createWithdrawnGames } from './data/einstants';
import { createGroups } from './data/groups';
import { createPaperTickets } from './data/paperTickets';
import { createPlayers } from './data/players';
import { createNotificationPreferences } from './data/preferences';
import { seededRandom } from './data/random';
import { createDrawings, createEntries, createWinnerNotices } from './data/secondChance';
import { createGifts, createRewardVouchers, createVenueVouchers } from './data/vouchers';
import type { OrderedRefusal } from './refusals';

/** What the stand-in knows while it runs; routes read it and write it. A resource adds the part that it needs. */
export const createWorld = (startedAt = Date.now()) => ({
  /** Everything that is relative to now was made for this moment. */
  startedAt,
  /** The only one that routes and data ask for the time. */
  clock: createClock(startedAt),
  players: createPlayers(startedAt),
  refusals: [] as OrderedRefusal[],
  /** What the version file says of the newest app. */
  publishedApp: { version: '9.80.0', appUrl: 'https://kvlottery.example/app', action: 'REQUIRED_OPEN_WEBPAGE' },
  endedTokens: new Set<string>(),
  consents: createConsents(startedAt),
  /** Phones that take push messages without an account, by their push id. */
  pushPhones: new Map<string, boolean>(),
  /** A phone that is signed in on its own. */
  phone: { notificationPreferences: createNotificationPreferences() },

  /** While it is behind, the results of its latest draw are late. */
  keno: { isBehind: false },
  /** What the platform has mailed, the latest first. */
  mails: [] as { to: string; text: string }[],
  carts: new Map<string, Cart>(),
  /** What becomes of the next cart that is paid, if not the usual. */
  nextOrder: undefined as OrderOutcome | undefined,
  /** For which cart each reader of a shop's terminals is reserved. */
  readerLocks: new Map<string, { cartId: string; until: number }>(),
  groups: createGroups(startedAt),
  paperTickets: createPaperTickets(startedAt),
  claims: createClaims(startedAt),
  venueVouchers: createVenueVouchers(),
  rewardVouchers: createRewardVouchers(startedAt),
  gifts: createGifts(startedAt),
  drawings: createDrawings(startedAt),
  entries: createEntries(startedAt),
  winnerNotices: createWinnerNotices(startedAt),
  einstantGames: createEinstantGames(startedAt),
  withdrawnGames: createWithdrawnGames(startedAt),
  startedGames: createStartedGames(startedAt),
  /** What was answered to each purchase, by its request id. */
  purchases: new Map<string, object>(),
  /** Draws the numbers of quick picks. */
  random: seededRandom('quick picks'),
  nextId: counter(5_000_001),
});

function counter(next: number) {
  return () => next++;
}

export type World = ReturnType<typeof createWorld>;
