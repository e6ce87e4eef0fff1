import { history } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';

/** One opening of a screen: the same screen opened again, or by another game, is another visit. */
export interface Visit {
  isOver?: boolean;
}

const { getCurrentRoute } = NavigationUtils;
let current: Visit = {};
let address: string | undefined;
/** The address of a page that was asked for and didn't come: this one stays under it. */
let lentAddress: string | undefined;
let begunAt = 0;
let isForPlayers = false;
let isNextForPlayers = false;

export const pageVisit = {
  begin(visit: Visit) {
    if (visit !== current) {
      current.isOver = true;
      address = getCurrentRoute();
      lentAddress = undefined;
      begunAt = Date.now();
      isForPlayers = isNextForPlayers;
    }
    current = visit;
  },
  /** The page stays and gets another address; without one its own is back, after a route that led nowhere. */
  keepAt(route = address) {
    address = route;
    lentAddress = undefined;
    if (route !== undefined) history.navigate(route, { replace: true });
  },
  /** The page that was asked for doesn't come. */
  remain() {
    lentAddress = getCurrentRoute();
  },
  /** Before the first page there is none to stay on. */
  hasBegun: () => address !== undefined,
  current: () => current,
  address: () => address,
  /** What the route's permission says of the page that comes next. */
  announce(forPlayers: boolean) {
    isNextForPlayers = forPlayers;
  },
  /** Whether it was open already when a session ended. */
  isFromBefore: (end = 0) => begunAt <= end,
  /** It was opened by a player who was signed in, and is theirs. What visitors see too goes on for whoever signs in. */
  isOfPlayer: () => isForPlayers,
  /** False once another page was asked for, though that may still be on its way. */
  isStaying: () => [address, lentAddress].includes(getCurrentRoute()),

  /** Gives what tells, later on, whether the player is still on the page, and hasn't asked for another since. */
  presence(): () => boolean {
    const [visit, route] = [current, getCurrentRoute()];
    // Whoever taps before the first page is there hasn't left one when it comes.
    if (!pageVisit.hasBegun()) return () => route === getCurrentRoute();
    return () => visit === current && (route === getCurrentRoute() || pageVisit.isStaying());
  },
};

/** Nothing that awaits it goes on once the player has left the page. A view has its own word for this, `whileShown`. */
export async function whileOnPage<Result>(work: Promise<Result>, isThere = pageVisit.presence()): Promise<Result> {
  try {
    const result = await work;
    if (isThere()) return result;
  } catch (error) {
    if (isThere()) throw error;
  }
  return new Promise(() => {});
}
