import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { getMultiplier } from 'site/game/common/utils/draws/drawEntry';
import { texts } from 'site/nls/i18n';

/** A draw's multiplier by its name, as markup; the empty text where it has none to tell. */
export function multiplierLineOf(draw: DrawInfoModel, { isKeno, i18n }: GameConfig): string {
  const multiplier = getMultiplier(draw);
  if (isKeno) return `${texts.keno.winNumHistoryMultiplier} ${Number(multiplier) > 1 ? `X${multiplier}` : texts.none}`;
  return i18n?.megaplier && multiplier ? `${i18n.megaplier}&reg; X${multiplier}` : '';
}
