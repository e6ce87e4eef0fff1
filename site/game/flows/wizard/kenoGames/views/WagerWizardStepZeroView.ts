/*
 * Fills keno's own page with the growing jackpot and with headings for its draws. The jackpot is
 * read beside the page's own loading, and the next draw is shown again once it has come.
 */
import { formatDate } from 'site/core/utils/common/dates';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { growingJackpots } from 'site/game/common/utils/draws/growingJackpots';
import { GamePageView } from 'site/game/common/views/GamePageView';
import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

/** Its jackpot isn't that of a draw: it grows with every ticket, and has a source of its own. */
export class WagerWizardStepZeroView extends GamePageView {
  override async handlePageChange(...route: Parameters<GamePageView['handlePageChange']>) {
    // Started before the page's own work and not awaited here, so neither waits for the other.
    const jackpot = growingJackpots.read([route[0]]).then(() => this.showNextDraw());
    await Promise.all([super.handlePageChange(...route), jackpot]);
  }

  override nextDraw() {
    const { jackpotLabelOneLine = '', jackpotDateLabel } = this.game.i18n ?? {};
    const { noJackpot } = texts.wagerWizard;
    // An amount or date that is still undefined is replaced by the `noJackpot` text.
    const { amount = noJackpot, date = noJackpot } = growingJackpots.keno;
    return { prizes: [{ label: jackpotLabelOneLine, amount }], dateLabel: jackpotDateLabel, drawDate: date };
  }

  override headingOf(draw: DrawInfoModel) {
    // A draw without a time gets an empty date.
    const time = draw.get('drawTime');
    return {
      title: formatPlain(texts.wagerWizard.kenoDraw, draw.get('id')),
      date: time ? formatDate(time, texts.dateFormats.winningNumbersDateFormatKenoWizard) : '',
    };
  }
}
