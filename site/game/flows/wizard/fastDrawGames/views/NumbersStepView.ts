import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { OptionsStepView } from 'site/game/common/views/OptionsStepView';
import type { OptionGroup } from 'site/game/common/WagerOption';
import { texts } from 'site/nls/i18n';
import { fastDrawSteps } from '../stepNames';

/** Whoever comes back from the second step, or with a recent play, brings a wager along. */
const KEEPING = ['edit', 'recent'];

/** The first step of the fast games, on which the wager gets its numbers. */
export abstract class NumbersStepView extends OptionsStepView {
  override get step() {
    return 1;
  }

  override stepNames() {
    return fastDrawSteps();
  }

  override optionGroups(): OptionGroup[] {
    return [];
  }

  override prepare() {
    if (KEEPING.includes(this.pickMethod)) return this.initWager();
    this.initModels();
    FavoritesManager.resetState();
  }

  override render() {
    const backUrl = this.isEditing ? WagerManager.getPageOfEdited() : this.routeTo(0);
    this.renderPanels({ backUrl, backConfirmMessage: texts.leaveBoardSelectionWarning });
    this.draw();
    return this;
  }

  /** What was being edited when the player came back here still is. */
  goToStepTwo() {
    const pickMethod = this.getWagerModel().hasHandpickedNumber() ? 'handpicked' : 'quickpick';
    NavigationUtils.redirect(this.routeTo(2, pickMethod, ...(this.isEditing ? ['edit'] : [])));
  }
}
