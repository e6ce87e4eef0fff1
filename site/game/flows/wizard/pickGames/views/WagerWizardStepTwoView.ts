/*
 * Has the player set the bet of a pick game before any digits are chosen. `prepare` sets up the
 * wager, `optionGroups` builds the choices from it, and `render` puts up the panels before the
 * first `draw`.
 */
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { OptionsStepView } from 'site/game/common/views/OptionsStepView';
import { texts } from 'site/nls/i18n';
import { betTypeChoice, drawTimesChoice, pricePointChoice } from '../betOptions';
import { pickSteps } from '../stepNames';
import WagerWizardStepTwoTmpl from '../templates/WagerWizardStepTwoTmpl.html';

/** The bet comes before the plays, since it says how many digits they have. */
export class WagerWizardStepTwoView extends OptionsStepView {
  override get step() {
    return 2;
  }

  override stepNames() {
    return pickSteps(this);
  }

  override events() {
    return { ...super.events(), 'click [data-qz-selector=goToNextStep]': 'goToNextStep' };
  }

  override prepare() {
    this.initWager();
  }

  override optionGroups() {
    const options = [betTypeChoice, drawTimesChoice, pricePointChoice].map((of) => of(this.game, this.getWagerModel()));
    // A choice without values is left out, such as the draw times of a game that has no draw
    // names.
    return [{ options: options.filter(({ values }) => values.length) }];
  }

  override render() {
    this.renderPanels(
      this.isEditing
        ? { backUrl: WagerManager.getPageOfEdited(), backConfirmMessage: texts.leaveBoardSelectionWarning }
        : { backUrl: this.routeTo(1) },
    );
    this.draw();
    return this;
  }

  /**
   * Renders the content alone; the panels belong to `render`.
   */
  override draw() {
    this.renderTemplate(WagerWizardStepTwoTmpl, {
      classname: this.game.classname,
      header: this.wizardHeader(),
      options: this.optionsMarkup(),
    });
  }
}
