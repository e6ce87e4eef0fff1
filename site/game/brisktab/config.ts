import { MINUTE } from 'site/config/durations';
import type { GameConfig } from 'site/game/common/GameConfig';
import { i18n } from './nls/i18n';

/** A family of tickets that a shop's terminal prints, with one jackpot among them. */
export const brisktab: GameConfig = {
  classname: 'brisktab',
  displayName: 'Brisktab',
  analyticsName: 'brisktab',
  noticeCode: 'BRISKTAB',
  i18n,
  isBrisktab: true,
  showInCarouselWidget: true,
  updateDelay: 2 * MINUTE,
};
