import { DAY } from 'site/config/durations';
import type { GameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

/** All scratch games together; shops sell them, the app tells about them. */
export const instantTicket: GameConfig = {
  classname: 'instantTicket',
  displayName: i18n.title,
  i18n,
  showInCarouselWidget: false,
  showInWinningNumbersPage: false,
  endingSoonThreshold: 5 * DAY,
};
