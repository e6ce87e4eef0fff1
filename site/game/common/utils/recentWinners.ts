import { MobileConfig } from 'site/config/MobileConfig';
import { inDollars } from 'site/core/utils/common/money';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { CarouselOptions } from 'site/core/widgets/Carousel';
import WinnersTmpl from 'site/game/common/templates/WinnersTmpl.html';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import './recentWinners.css';

export interface Winner {
  gameClassname: string;
  gameDisplayname: string;
  recentWinnerImg: string;
  recentWinnerName: string;
  recentWinnerLocation: string;
  /** In cents, perhaps with commas. */
  recentWinnerTotal: string;
}

export const WINNERS_CAROUSEL: CarouselOptions = { loop: true, align: 'center', dots: false, arrows: true };

/** From a document of the winners' folder: that of a game, or the gallery's. */
export async function readWinners(name: string): Promise<Winner[]> {
  try {
    const folder = MobileConfig.cms.endPoints.recentWinnersPrefix.url;
    return (await ExternalContentManagerFactory.getContent(`${folder}${name}.json`)).first()?.get('content') ?? [];
  } catch (error) {
    console.warn(`[recentWinners] no document for ${name}`, error);
    throw new ErrorForPlayer(texts.generalError);
  }
}

/** A slide a winner, in a carousel marked "slick-carousel" that its view starts. */
export const winnersMarkup = (winners: Winner[]) =>
  WinnersTmpl({
    texts,
    winners: winners.map((winner) => ({
      ...winner,
      amount: inDollars(String(winner.recentWinnerTotal).replaceAll(',', '')),
    })),
  });
