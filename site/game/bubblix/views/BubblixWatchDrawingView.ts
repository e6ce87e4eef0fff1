/*
 * Fits the shared live-drawing view to Bubblix. The cache supplies the latest draws and readRange
 * older ones by number, while parseDrawData turns a draw into what the animation shows.
 */
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import type { Animation } from 'site/game/common/live/AnimationWidget';
import { WatchDrawingView } from 'site/game/common/live/WatchDrawingView';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { bubblix } from '../config';
import { BubblixDrawCache } from '../utils/BubblixDrawCache';
import { toAnimatedDraw } from '../utils/toAnimatedDraw';

export class BubblixWatchDrawingView extends WatchDrawingView {
  /**
   * Prefers the registered configuration, which can carry the rules of the open draw, and falls
   * back on the game's own values.
   */
  override get game() {
    return GameConfigurationManager.getGameConfiguration(bubblix.classname) ?? bubblix;
  }

  override get cache() {
    return BubblixDrawCache;
  }

  override get failureMessage() {
    return texts.failureCallbackGenericMessage;
  }

  override get animation(): Animation {
    return {
      address: 'site/game/bubblix/animation/KV_Bubblix.html',
      ratio: 16 / 9,
      bridge: 'BubblixAPI',
      topicPrefix: 'BUBBLIX',
    };
  }

  override readRange(first: number, last: number) {
    return DrawGamesServiceManager.getDraws(this.game, { 'start-draw': first, 'end-draw': last });
  }

  /**
   * Gives undefined for a draw whose first number is not a whole number from 1 to 15, as when the
   * results are still empty.
   */
  override parseDrawData(draw: Draw) {
    return toAnimatedDraw(draw);
  }
}
