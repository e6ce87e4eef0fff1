import type { Elements, Fields } from 'site/core/framework';
import { type Tab, TabWidget } from 'site/core/utils/tabs/TabWidget';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { articleOf } from 'site/game/common/utils/paperGames';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { einstants } from '../config';
import EinstantOddsTmpl from '../templates/EinstantOddsTmpl.html';
import { oddsInformation, overallChance, readGameResource } from '../utils/gameDetails';

interface Options extends Fields {
  game: EinstantReveal;
  /** The page has read the game in full, and tells its odds more briefly than the popup. */
  isForPage?: boolean;
}

/** What a game is about, how it is played, and what it pays. */
export class EinstantDetailTabsWidget extends TabWidget {
  declare options: Options;

  override tabs(): Tab[] {
    const { game, isForPage } = this.options;
    const { gameOverView, howToPlay, oddsAndPrizes } = texts.einstants;
    const article = (text?: string) => (content: Elements) => content.addClass('prose').html(articleOf(text));
    return [
      { name: isForPage ? texts.overview : gameOverView, callback: article(game.gameOverview) },
      { name: isForPage ? texts.howToPlayUppercase : howToPlay, callback: article(game.howToPlay) },
      { name: isForPage ? texts.oddsAndPrizesUppercase : oddsAndPrizes, callback: this.renderOdds },
    ];
  }

  /** The catalogue's counts stand until today's have come. */
  async renderOdds(content: Elements) {
    const { game, isForPage } = this.options;
    const hasOdds = this.drawOdds(content, game);
    if (isForPage) return;
    try {
      this.drawOdds(content, await readGameResource(game));
    } catch (error) {
      if (!hasOdds) throw error;
    }
  }

  /** Answers whether there was a table to draw. */
  private drawOdds(content: Elements, game: EinstantReveal) {
    const inFull = !this.options.isForPage;
    const tables = oddsInformation(game, inFull).map(({ spots, price, table }) => ({
      pick: spots && format(texts.einstants.pick, spots),
      price: inFull && price,
      table,
    }));
    const { displayRemainingPrizes } = einstants;
    content.html(
      this.compileTemplate(EinstantOddsTmpl, { tables, chance: overallChance(game), displayRemainingPrizes }),
    );
    return tables.length > 0;
  }
}
