/*
 * Puts a heading about the next draw above the list of past draws that the base class keeps. The
 * heading is drawn up to three ways: by render with what is known so far, by handlePageChange once
 * the rules have been loaded, and by followDraws when newer draws come in. All of them go through
 * showNextDraw, which replaces the earlier heading, so the latest call wins.
 */
import { mobileapp } from 'site/core/mobileapp';
import { formatDate } from 'site/core/utils/common/dates';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import NextDrawTmpl from 'site/game/common/templates/NextDrawTmpl.html';
import ScanTicketButtonTmpl from 'site/game/common/templates/ScanTicketButtonTmpl.html';
import { drawEntryMarkup } from 'site/game/common/utils/draws/drawEntry';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { DrawListView } from 'site/game/common/views/DrawListView';
import { texts } from 'site/nls/i18n';
import WinningNumbersTmpl from '../templates/WinningNumbersTmpl.html';
import { entryStyleOf } from '../utils/entryStyle';

/**
 * Stands in for the amount and the date while no draws are known yet.
 */
const AWAITED = '<span class="is-awaited"></span>';

/** The past drawings of one game, under what its next one can pay. */
export class WinningNumbersView extends DrawListView {
  override get viewName() {
    return `${this.game.classname}-winning-numbers`;
  }

  override get bodyClass() {
    return 'page-common-winning-numbers';
  }

  override get detailsUrl() {
    return `#game/${this.game.classname}/winningNumbers/details`;
  }

  override get backUrl(): string {
    // handlePageChange stores the address in mobileapp, outside this view; the general page of
    // winning numbers is the fallback.
    return mobileapp.winningNumbersBackUrl ?? '#winningnumbers';
  }

  override get searchStr() {
    return this.game.isPickGame ? '&betType=Straight' : '';
  }

  private get hasJackpot() {
    // A game whose configuration leaves the jackpot out counts the same as one that says "none".
    return !['none', undefined].includes(this.game.jackpot);
  }

  override events() {
    return {
      ...super.events(),
      'click [data-qz-selector=scanMyTicketSmallOne]': () =>
        MessageBus.publish(MessageBus.EVENTS.OPEN_BARCODE_POPUP, { popupID: 'WINNING_NUMBERS_GAME_SCAN' }),
    };
  }

  /** The list doesn't wait for its heading, nor fail with it. */
  override async handlePageChange(gameName: string) {
    // An address that was left for this visit must outlast a look at a draw's details.
    mobileapp.winningNumbersBackUrl = NavigationManager.backButtonUrl ?? this.backUrl;
    await super.handlePageChange(gameName);
    // If loading fails, the draws known from before take its place. There may be none, which
    // nextDrawIn turns into its fallback texts.
    const reading = GameConfigurationLoader.loadGameRuleSets().catch(GameConfigurationLoader.latestDraws);
    this.showNextDraw(this.nextDrawIn(await this.whileShown(reading)));
  }

  protected override followDraws(draws: DrawInfoCollection) {
    // The heading is brought up to date before the base class deals with the same draws.
    this.showNextDraw(this.nextDrawIn(draws));
    return super.followDraws(draws);
  }

  override render() {
    const { game, hasJackpot } = this;
    this.renderPanels({ title: texts.winningNumbers, backUrl: this.backUrl });
    const scanButton = this.compileTemplate(ScanTicketButtonTmpl, { mark: 'scanMyTicketSmallOne' });
    this.renderTemplate(WinningNumbersTmpl, { game, hasJackpot, scanButton });
    // Draws that are already known fill the heading at once; otherwise placeholders hold both
    // places until handlePageChange has its answer.
    const known = GameConfigurationLoader.latestDraws();
    this.showNextDraw(known ? this.nextDrawIn(known) : { amount: AWAITED, drawDate: AWAITED });
    return this;
  }

  override entryOf(draw: DrawInfoModel) {
    return drawEntryMarkup(draw, this.game, entryStyleOf(this.game));
  }

  /**
   * Works without draws and without an open draw for the game. A missing estimate becomes NaN and
   * is treated like 0: the game's highest payout takes its place, or else the text for pending
   * results. A missing or zero draw time likewise reads as not available.
   */
  private nextDrawIn(draws: DrawInfoCollection | undefined) {
    const draw = draws?.getOpenDrawByGameName(this.game.apiName ?? '');
    const drawTime = draw?.getDrawTime();
    return {
      amount: Number(draw?.get('estimatedJackpot'))
        ? texts.currencySymbol + draw?.getFormattedEstimatedJackpot()
        : (this.game.i18n?.maxPayout ?? texts.resultsPending),
      drawDate: Number(drawTime)
        ? formatDate(drawTime, texts.dateFormats.winningNumbersDateFormat)
        : texts.notAvailable,
    };
  }

  /** The page has no place for it where a game has no jackpot. */
  private showNextDraw({ amount, drawDate }: { amount: string; drawDate: string }) {
    // The template takes a list of prizes, so the single jackpot goes in as a list of one.
    const prizes = [{ label: texts.estimatedJackpotIs, amount }];
    this.$('[data-qz-selector=nextDraw]').html(
      NextDrawTmpl({ prizes, dateLabel: `${texts.jackpotDateLabel}:`, drawDate }),
    );
  }
}
