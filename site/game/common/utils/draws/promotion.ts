/*
 * Finds the count of a coloured ball in a draw's promotion text, and makes lines of markup from
 * it. getPromotions asks getPromotionData for white and, in Cash 5 only, for green as well.
 */
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

/** What a draw says of its promotion by coloured balls, as "WHITE 3" or "GREEN-1". */
export function getPromotionData(draw: DrawInfoModel | undefined, colour = 'WHITE') {
  // The last match of a colour counts: "WHITE 3, WHITE 12" gives 12. At most two digits are read.
  const found = [...(draw?.get('promotion') ?? '').matchAll(/([a-z]+)[ -](\d{1,2})/gi)]
    .filter(([, word]) => word?.toUpperCase() === colour.toUpperCase())
    .at(-1);
  if (!draw || !found) return undefined;
  const game = GameConfigurationManager.getGameConfiguration(draw.get('gameName'));
  return { promoNumber: Number(found[2]), promoLabel: game?.i18n?.whiteBallsLabel };
}

/** The promotions of an open draw, a line of markup each. */
export function getPromotions(draw: DrawInfoModel | undefined): string[] {
  const game = draw && GameConfigurationManager.getGameConfiguration(draw.get('gameName'));
  const { whiteBallsLabel, WHITE_BALLS_REMAINING, jadeorbDoubleDraw } = game?.i18n ?? {};
  const white = getPromotionData(draw)?.promoNumber;
  // A green count of 0 means no double draw, while a white count of 0 still gets its line.
  const isDoubleDraw = game?.isCash5 && getPromotionData(draw, 'GREEN')?.promoNumber;
  const whiteLabel = game?.isCash5 ? WHITE_BALLS_REMAINING : whiteBallsLabel;
  return [
    ...(isDoubleDraw ? [jadeorbDoubleDraw ?? ''] : []),
    ...(white !== undefined && whiteLabel ? [`${whiteLabel} <b>${white}</b>`] : []),
  ];
}
