/*
 * Fits the common amount step to bubblix: its headline, one group with amount and draws, and a
 * mark for quick picks.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { getBubblixQPCount } from 'site/game/common/utils/wager/boards';
import { texts } from 'site/nls/i18n';
import { AmountStepView } from '../../fastDrawGames/views/AmountStepView';
import { bubblixHeadline } from '../headline';

export class WagerWizardStepTwoView extends AmountStepView {
  override headline() {
    return bubblixHeadline(this.game);
  }

  override optionGroups() {
    return [{ options: [this.amountOption(), this.drawsOption(this.game.i18n?.selectDrawNumber)] }];
  }

  override quickPickMark() {
    // A count of 3 puts 3 right behind the flag text; 0 gives no mark.
    const count = getBubblixQPCount(this.getWagerModel());
    return count ? `${texts.qpFlag}${count}` : '';
  }

  override editNumbers() {
    SiteAnalyticsManager.execute('games-edit_ticket', { game: this.game.apiName });
    // `backUrl` carries `edit`, which makes the first step keep the wager.
    this.redirect(this.backUrl);
  }
}
