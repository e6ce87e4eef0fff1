/*
 * Fits keno into the shared view for watching drawings. It supplies the game, the draw cache, the
 * way to read a range of draws and the settings of the animation. The animation's queries are
 * answered from the game's configured hours and from the time of day that the cache keeps.
 */
import { formatCountdown } from 'site/core/utils/common/timeLeft';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import type { Animation } from 'site/game/common/live/AnimationWidget';
import { WatchDrawingView } from 'site/game/common/live/WatchDrawingView';
import { texts } from 'site/nls/i18n';
import { KenoDrawCache } from '../utils/KenoDrawCache';
import { isTimeInRange } from '../utils/KenoTimeUtils';
import { kenoGame } from '../utils/kenoGame';

export class KenoWatchDrawingView extends WatchDrawingView {
  override get game() {
    return kenoGame();
  }

  override get cache() {
    return KenoDrawCache;
  }

  override get failureMessage() {
    return texts.generalError;
  }

  override get animation(): Animation {
    const { kenoDrawStartTime, kenoDrawEndTime, esteStartTime, esteEndTime } = this.game;
    return {
      address: 'site/game/keno/quavellAnimation/KV_KENO.html',
      ratio: 848 / 480,
      bridge: 'QuavellAPI',
      topicPrefix: 'QUAVELL',
      queries: {
        // The queries are functions, so the current time is taken when one is called and not when
        // the settings are read.
        getDrawHours: () => hoursOf(kenoDrawStartTime, kenoDrawEndTime),
        getPlayHours: () => hoursOf(esteStartTime, esteEndTime),
        // The range leaves out both its ends, so the exact moments when sales end and begin still
        // count as playable.
        isPlayable: () => !isTimeInRange(esteEndTime, esteStartTime, KenoDrawCache.getTimeOfDay()),
      },
    };
  }

  override readRange(startDrawID: number, endDrawID: number) {
    return DrawGamesServiceManager.getKenoSpecificDrawsResults({ startDrawID, endDrawID });
  }

  override parseDrawData(draw: Draw) {
    // A draw whose first result has no reveal order yet counts as no data.
    return draw.results[0]?.primaryRevealOrder?.length ? draw : undefined;
  }
}

const hoursOf = (startTime?: string, endTime?: string) => ({
  startTime,
  endTime,
  currentTime: formatCountdown(KenoDrawCache.getTimeOfDay(), '%H:%M:%S'),
});
