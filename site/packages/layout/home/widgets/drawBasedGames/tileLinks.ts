import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/firstTexts';

/** As a link or, without an address, as a button. */
interface TileLink {
  mark: string;
  text: string;
  address?: string;
}

interface LinkRow {
  /** The words of which the app needs one for this row. */
  features?: string;
  links: TileLink[];
}

const HOMES: Record<string, string> = { brisktab: '#game/brisktab/catalog', snapquill: '#game/snapquill/home' };

/** The game's own page. */
export const addressOf = ({ classname }: GameConfig) => HOMES[classname] ?? `#game/${classname}/wizard/0`;

/** The ways on from a tile, besides the game itself. */
export function linkRowsOf(game: GameConfig): LinkRow[] {
  const { classname, canBuyNow, isBrisktab, isSnapquill } = game;
  if (isSnapquill) return [];
  const check: TileLink = { mark: 'checkMyTicket', text: texts.checkMyTicket };
  if (isBrisktab)
    return [
      { links: [{ mark: 'gamePage', text: texts.homePageOptions.activeGames, address: addressOf(game) }, check] },
    ];

  const play = (text: string): TileLink => ({ mark: 'gamePage', text, address: `#game/${classname}/wizard/1` });
  const past: TileLink = { mark: 'pastDraws', text: texts.pastDraws, address: `#game/${classname}/winningNumbers` };
  const choose = play(texts.selectYourNumbers);
  const quickBuy: TileLink = { mark: 'quickBuy', text: texts.quickBuy };
  const favorites: TileLink = { mark: 'playFavorites', text: texts.playFavorites };
  return [
    { features: 'digitalPlayslip', links: [past, ...(canBuyNow ? [play(texts.ePlayslip)] : []), check] },
    { features: 'venuo wagering', links: canBuyNow ? [quickBuy, choose, favorites] : [choose] },
  ];
}
