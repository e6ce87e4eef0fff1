/*
 * Holds the one cache of keno's current draws, which the loop and the views share.
 */
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import { DrawCache } from 'site/game/common/live/DrawCache';
import { keno } from '../config';

export const KenoDrawCache = new DrawCache(() =>
  DrawGamesServiceManager.getKenoCurrentDrawResult(keno.apiName ?? '', true),
);
