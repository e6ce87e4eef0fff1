import { dayOf, type PresentedClaim } from './presentClaim';

/** Days are "YYYY-MM-DD"; an empty one leaves that side open. */
export type ClaimsFilter = typeof NO_FILTER;

export const NO_FILTER = { filter_game: 'all', filter_status: 'any', filter_date_from: '', filter_date_to: '' };

export function passes({ game, label, day }: PresentedClaim, filter: ClaimsFilter) {
  const { filter_date_from: from, filter_date_to: to } = filter;
  return (
    ['all', game.key].includes(filter.filter_game) &&
    ['any', label].includes(filter.filter_status) &&
    (!day || (day >= from && (!to || day <= to)))
  );
}

/** What there is to choose among these claims. */
export function filterOptions(claims: PresentedClaim[]) {
  const games = new Map(claims.filter(({ game }) => game.key).map(({ game }) => [game.key, game.name]));
  // A phone's clock may be behind the service's.
  const days = [dayOf(Date.now()), ...claims.flatMap(({ day }) => day ?? [])].sort();
  return {
    games: [...games.keys()].sort().map((key) => [key, games.get(key)]),
    statuses: [...new Set(claims.map(({ label }) => label).filter(Boolean))].sort(),
    dateMin: days[0] as string,
    dateMax: days.at(-1) as string,
  };
}
