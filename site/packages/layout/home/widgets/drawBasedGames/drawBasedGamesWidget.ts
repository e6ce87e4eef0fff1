import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { afterPaint } from 'site/core/utils/afterPaint';
import { afterStart } from 'site/core/utils/afterStart';
import { getGameAnanyticsTag } from 'site/core/utils/common/analyticsNames';
import { awaitScript } from 'site/core/utils/loader/awaitScript';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { whileOnPage } from 'site/core/views/pageVisit';
import { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { GameConfig } from 'site/game/common/GameConfig';
import { growingJackpots } from 'site/game/common/utils/draws/growingJackpots';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { WizardDispatcher } from 'site/game/flows/wizard/utils/WizardDispatcher';
import { BaseWidget } from '../BaseWidget';
import DrawBasedGamesTmpl from './DrawBasedGamesTmpl.html';
import LinksTmpl from './LinksTmpl.html';
import { nextDrawMarkup, resultsMarkup } from './tileContent';
import { addressOf, linkRowsOf } from './tileLinks';

/** A tile a game: what can be won next, what was drawn last, and the ways on from there. */
class DrawBasedGamesWidget extends BaseWidget {
  declare private games: GameConfig[];
  declare private draws: DrawInfoCollection | undefined;
  declare private hasRoom: boolean;
  declare private contents: Record<string, string>;
  declare private timers: ReturnType<typeof setInterval>[];

  override initialize() {
    this.games = [];
    this.contents = {};
    this.timers = [];
  }

  override getWrapperClass() {
    return 'jackpot-carousel';
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.DRAW_HAS_CLOSED]: this.showDraws };
  }

  override events() {
    return {
      'click [data-qz-selector=viewAll]': () => SiteAnalyticsManager.execute('draw-games-carousel_viewAll'),
      'click [data-qz-selector=pastDraws]': this.rememberWayBack,
      'click [data-qz-selector=gamePage]': this.startAnew,
      'click [data-qz-selector=checkMyTicket]': this.openScanner,
      'click [data-qz-selector=quickBuy]': this.quickBuy,
      'click [data-qz-selector=playFavorites]': this.playFavorites,
    };
  }

  /**
   * The tiles stand at once, with the draws that the phone knows. They keep room for all that a draw may bring, so that
   * nothing below them moves when it comes.
   */
  override render() {
    this.games = Object.values(GameConfigurationManager.getAllGames()).filter((game) => game.showInCarouselWidget);
    this.draws = undefined;
    this.hasRoom = false;
    this.contents = contentsOf(this.games);
    this.renderTemplate(DrawBasedGamesTmpl, { games: this.games, contents: this.contents, addressOf });
    // In the page by then, and not yet seen.
    requestAnimationFrame(() => {
      const track = this.$('.carousel__track');
      track.css('min-height', `${track[0]?.getBoundingClientRect().height}px`);
      this.hasRoom = true;
      this.showDraws(this.draws ?? GameConfigurationLoader.latestDraws());
    });
    void afterStart.then(() => afterPaint(() => this.loadNextPages()));
    void this.readDraws();
    void this.readJackpots();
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

  quickBuy(event: DomEvent) {
    const game = gameToPlay(event);
    if (!game) return;
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: () => import('./PlayNowPopupView'),
      createElPopupSelector: '#playNowPopup',
      createElTemplateParams: { game },
    });
  }

  playFavorites(event: DomEvent) {
    const game = gameToPlay(event);
    if (!game) return;
    whileOnPage(awaitScript(import('site/game/common/utils/wager/playFavorites'))).then(
      ({ showFavoritesGamesPopup }) => showFavoritesGamesPopup(game),
      (error) => this.showFailure(error),
    );
  }

  /** A tap on a tile needn't wait for the module of the game's page. */
  private loadNextPages() {
    for (const game of this.games) WizardDispatcher.loadStep(game, 0).catch(() => undefined);
  }

  private async readDraws() {
    try {
      const draws = await GameConfigurationLoader.loadGameRuleSets();
      if (draws !== this.draws) this.showDraws(draws);
    } catch (error) {
      console.warn('[drawBasedGamesWidget] no draws', error);
      this.showDraws(GameConfigurationLoader.latestDraws() ?? new DrawInfoCollection());
    }
  }

  private async readJackpots() {
    if (await growingJackpots.read(this.games)) this.showDraws(GameConfigurationLoader.latestDraws() ?? this.draws);
  }

  /** What hasn't changed stays, and with it the finger or the focus on it. */
  private showDraws(draws: DrawInfoCollection | undefined) {
    this.draws = draws;
    // Draws that come before the first frame would set the height.
    if (!this.hasRoom) return;
    const contents = contentsOf(this.games, draws);
    for (const [place, markup] of Object.entries(contents)) {
      if (markup !== this.contents[place]) this.checkMarks(this.$(`[data-qz-selector=${place}]`).html(markup));
    }
    this.contents = contents;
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

/** What the tiles say, by its place. */
const contentsOf = (games: GameConfig[], draws?: DrawInfoCollection): Record<string, string> =>
  Object.assign(
    {},
    ...games.map((game) => ({
      [`${game.classname}-nextDraw`]: nextDrawMarkup(game, draws),
      [`${game.classname}-winningNumbers`]: resultsMarkup(game, draws),
      [`${game.classname}-links`]: LinksTmpl({ game, rows: linkRowsOf(game) }),
    })),
  );

/** None for a player who is excluded from playing, and is told so. */
function gameToPlay({ currentTarget }: DomEvent) {
  if (!Session.isSelfExcluded)
    return GameConfigurationManager.getGameConfiguration(currentTarget.dataset.qzGameName ?? '');
  MessageBus.publish(MessageBus.EVENTS.SELF_EXCLUDED_PLAYER_NO_RELOAD);
  return undefined;
}

function track(command: string, { dataset }: HTMLElement) {
  const gameName = getGameAnanyticsTag(dataset.qzGameName ?? '');
  SiteAnalyticsManager.execute(`draw-games-carousel_${command}`, { gameName });
}

export const drawBasedGamesWidget = new DrawBasedGamesWidget();
