import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { GameConfigurationManager } from './GameConfigurationManager';

/** What a draw says of its promotion by coloured balls, as "WHITE 3" or "GREEN-1". */
export function getPromotionData(draw: DrawInfoModel | undefined, colour = 'WHITE') {
  const found = [...(draw?.get('promotion') ?? '').matchAll(/([a-z]+)[ -](\d{1,2})/gi)].findLast(
    ([, word]) => word?.toUpperCase() === colour.toUpperCase(),
  );
  if (!draw || !found) return undefined;
  const game = GameConfigurationManager.getGameConfiguration(draw.get('gameName'));
  return { promoNumber: Number(found[2]), promoLabel: game?.i18n?.whiteBallsLabel };
}
