import type { GameConfig } from 'site/game/common/GameConfig';
import type { EntryStyle } from 'site/game/common/utils/draws/drawEntry';
import { texts } from 'site/nls/i18n';

/** A draw reads the same in its game's list and on its own page. */
export const entryStyleOf = ({ isBubblix }: GameConfig): EntryStyle =>
  isBubblix ? { drawLabel: `${texts.draw}: #` } : {};
