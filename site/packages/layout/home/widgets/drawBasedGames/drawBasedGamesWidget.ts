import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { getGameAnanyticsTag } from 'site/core/utils/common/analyticsNames';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/GameConfigurationManager';
import { WagerManager } from 'site/game/common/utils/WagerManager';
import { BaseWidget } from '../BaseWidget';
import DrawBasedGamesTmpl from './DrawBasedGamesTmpl.html';
import { growingJackpots } from './growingJackpots';
import LinksTmpl from './LinksTmpl.html';
import { nextDrawMarkup, resultsMarkup } from './tileContent';
import { addressOf, linkRowsOf } from './tileLinks';

/** A tile a game: what can be won next, what was drawn last, and the ways on from there. */
class DrawBasedGamesWidget extends BaseWidget {
  declare private games: GameConfig[];
  /** What stands in the places of the tiles. */
  declare private filled: Record<string, string>;
  declare private timers: ReturnType<typeof setInterval>[];

  override initialize() {
    this.games = [];
    this.filled = {};
    this.timers = [];
  }

  override getWrapperClass() {
    return 'jackpot-carousel';
  }

  override events() {
    return {
      'click [data-qz-selector=viewAll]': () => SiteAnalyticsManager.execute('draw-games-carousel_viewAll'),
      'click [data-qz-selector=pastDraws]': this.rememberWayBack,
      'click [data-qz-selector=gamePage]': this.startAnew,
      'click [data-qz-selector=checkMyTicket]': this.openScanner,
    };
  }

  /** The tiles stand at once, with the draws that the phone knows, and follow as replies arrive. */
  override render() {
    this.games = Object.values(GameConfigurationManager.getAllGames()).filter((game) => game.showInCarouselWidget);
    this.filled = {};
    this.renderTemplate(DrawBasedGamesTmpl, { games: this.games, addressOf });
    this.showDraws(GameConfigurationLoader.latestDraws());
    this.readDraws();
    this.readJackpots();
    this.startTimers();
    return this;
  }

  override onParentRemove() {
    super.onParentRemove();
    this.stopTimers();
  }

  /** The link itself leads on, as all of them do. */
  rememberWayBack({ currentTarget }: DomEvent) {
    track('pastDrawings', currentTarget);
    mobileapp.winningNumbersBackUrl = '#';
  }

  /** Numbers of another game would be of no use in this one. */
  startAnew({ currentTarget }: DomEvent) {
    track(currentTarget.dataset.qzGameName === 'brisktab' ? 'activeGames' : 'eplayslips', currentTarget);
    WagerManager.deleteWagerModel();
  }

  openScanner({ currentTarget }: DomEvent) {
    track('checkTickets', currentTarget);
    MessageBus.publish(MessageBus.EVENTS.OPEN_BARCODE_POPUP);
  }

  private async readDraws() {
    try {
      this.showDraws(await GameConfigurationLoader.loadGameRuleSets());
    } catch (error) {
      console.warn('[drawBasedGamesWidget] no draws', error);
      this.showDraws(GameConfigurationLoader.latestDraws() ?? new DrawInfoCollection());
    }
  }

  private async readJackpots() {
    if (await growingJackpots.read(this.games)) this.showDraws(GameConfigurationLoader.latestDraws());
  }

  private showDraws(draws: DrawInfoCollection | undefined) {
    for (const game of this.games) {
      this.fill(`${game.classname}-nextDraw`, nextDrawMarkup(game, draws));
      this.fill(`${game.classname}-winningNumbers`, resultsMarkup(game, draws));
      this.fill(`${game.classname}-links`, LinksTmpl({ game, rows: linkRowsOf(game) }));
    }
  }

  /** What hasn't changed stays, and with it the finger or the focus on it. */
  private fill(place: string, markup: string) {
    if (this.filled[place] === markup) return;
    this.filled[place] = markup;
    this.checkMarks(this.$(`[data-qz-selector=${place}]`).html(markup));
  }

  private startTimers() {
    this.stopTimers();
    for (const { updateDelay, isBrisktab } of this.games) {
      const read = () => (isBrisktab ? this.readJackpots() : this.readDraws());
      if (updateDelay) this.timers.push(setInterval(read, updateDelay));
    }
  }

  private stopTimers() {
    this.timers.splice(0).forEach(clearInterval);
  }
}

function track(command: string, { dataset }: HTMLElement) {
  const gameName = getGameAnanyticsTag(dataset.qzGameName ?? '');
  SiteAnalyticsManager.execute(`draw-games-carousel_${command}`, { gameName });
}

export const drawBasedGamesWidget = new DrawBasedGamesWidget();
