import { history } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';

/** One opening of a screen: the same screen opened again, or by another game, is another visit. */
export interface Visit {
  isOver?: boolean;
}

let current: Visit = {};
let address: string | undefined;

export const pageVisit = {
  begin(visit: Visit) {
    if (visit !== current) {
      current.isOver = true;
      address = NavigationUtils.getCurrentRoute();
    }
    current = visit;
  },
  /** The page stays and gets another address; without one its own is back, after a route that led nowhere. */
  keepAt(route = address) {
    address = route;
    if (route !== undefined) history.navigate(route, { replace: true });
  },
  /** Before the first page there is none to stay on. */
  hasBegun: () => address !== undefined,
  /** Compare with what it gave earlier: the player is still on that page, or has left it since. */
  current: () => current,
};

/** For work outside a view: nothing that awaits it goes on once the player has left the page. */
export async function whileOnPage<Result>(work: Promise<Result>): Promise<Result> {
  const visit = pageVisit.current();
  await Promise.allSettled([work]);
  return visit === pageVisit.current() ? work : new Promise(() => {});
}
