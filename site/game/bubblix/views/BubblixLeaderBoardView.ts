/*
 * Gives the shared news view the Bubblix configuration and banner document; the getter reads the
 * document's address when asked, not at load.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { GameNewsView } from 'site/game/common/views/GameNewsView';
import { bubblix } from '../config';

export class BubblixLeaderBoardView extends GameNewsView {
  override get viewName() {
    return 'bubblixLeaderBoard';
  }

  override get game() {
    return bubblix;
  }

  override get bannerDocument() {
    return MobileConfig.cms.endPoints.bubblixBannerData;
  }
}
