import type { FavoriteGroup, FavoriteRecord } from 'site/externalServices/qz/models/FavoriteWagerModel';

export const createFavorites = () => ({
  groups: Array.from({ length: 10 }, (_group, index): FavoriteGroup => ({ id: index + 1, name: 'Empty' })),
  wagers: [] as FavoriteRecord[],
});
