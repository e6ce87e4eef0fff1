import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';

/** The route of a game's own page. */
export const pageOf = ({ id, lotteryGridNumber = 0 }: EinstantReveal) =>
  `#game/einstants/details/${encodeURIComponent(id)}/${encodeURIComponent(lotteryGridNumber)}`;
