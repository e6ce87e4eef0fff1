import { DrawGameSummaryView } from 'site/game/common/views/DrawGameSummaryView';
import { FavoritesManager } from 'site/game/flows/favorites/utils/FavoritesManager';
import { texts } from 'site/nls/i18n';
import { drawBasedSteps } from '../stepNames';
import WagerWizardStepOneTmpl from '../templates/WagerWizardStepOneTmpl.html';

/** Begins a new wager, whatever was left of an earlier one, and asks how to fill it. */
export class WagerWizardStepOneView extends DrawGameSummaryView {
  override get step() {
    return 1;
  }

  override stepNames() {
    return drawBasedSteps(this);
  }

  override prepare() {
    this.initModels();
    FavoritesManager.resetState();
  }

  override render() {
    this.renderPanels({ title: texts.playingOptions, backUrl: this.routeTo(0), hideHeaderMyFavoritesButton: false });
    return this.renderTemplate(WagerWizardStepOneTmpl, {
      game: this.game,
      header: this.wizardHeader(),
      nextStep: this.routeTo(2),
    });
  }
}
