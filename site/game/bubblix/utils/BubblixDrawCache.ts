/*
 * Keeps one cache that its importers share, filled by a loader that asks for one previous and one
 * next draw.
 */
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import { DrawCache } from 'site/game/common/live/DrawCache';
import { bubblix } from '../config';

export const BubblixDrawCache = new DrawCache(
  () =>
    DrawGamesServiceManager.getDrawInfo({ previousDraws: 1, nextDraws: 1, gameNames: bubblix.classname, quiet: true }),
  ['CLOSED', 'PAYABLE'],
);
