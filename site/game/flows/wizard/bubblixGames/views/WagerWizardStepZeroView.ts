/*
 * Shows the bubblix game page with a motto where other games show a prize.
 */
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { getDrawDate } from 'site/game/common/utils/draws/nextDraw';
import { GamePageView } from 'site/game/common/views/GamePageView';
import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

export class WagerWizardStepZeroView extends GamePageView {
  /** The game has no jackpot: its motto takes the place. */
  override nextDraw() {
    return { prizes: [{ label: `<b class="game-face__motto">${this.game.i18n?.jackpotLabel}</b>`, amount: '' }] };
  }

  override headingOf(draw: DrawInfoModel) {
    // Title and date come from the same draw: its id is put into the `bubblixDraw` text, its date
    // comes from `getDrawDate`.
    return { title: formatPlain(texts.wagerWizard.bubblixDraw, draw.get('id')), date: getDrawDate(draw) };
  }
}
