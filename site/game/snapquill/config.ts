import type { GameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

/** The instant prize that shops add to a Pick 3 or Pick 4 ticket. It has no draws, and no wagers of its own. */
export const snapquill: GameConfig = {
  classname: 'snapquill',
  displayName: 'Snapquill',
  analyticsName: 'snapquill',
  i18n,
  isSnapquill: true,
  showInCarouselWidget: true,
  showInDrawHistory: false,
  showInRandomNumber: false,
};
