/*
 * Lets the player choose how many numbers to play and then who picks them. The count lives in
 * `spots` and reaches the wager only through the number picker or a quick pick. Both ways end on
 * step two: the quick pick goes there itself, the picker by the ticket update message.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { countChange, countTap } from 'site/game/common/utils/countTap';
import { texts } from 'site/nls/i18n';
import { quickPickNumbers } from '../../fastDrawGames/quickPickNumbers';
import { NumbersStepView } from '../../fastDrawGames/views/NumbersStepView';
import { kenoHeadline } from '../headline';
import { spotsChoice } from '../spotsChoice';
import WagerWizardStepOneTmpl from '../templates/WagerWizardStepOneTmpl.html';

const SPOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

/** How many numbers the one board has, and who picks them. */
export class WagerWizardStepOneView extends NumbersStepView {
  declare private spots: number;

  override headline() {
    return kenoHeadline();
  }

  override events() {
    return {
      ...super.events(),
      'click [data-qz-selector=manualSelect]': 'handpicked',
      'click [data-qz-selector=quickPickSelect]': 'quickPick',
    };
  }

  override messageBusEventHandlers() {
    return { ...super.messageBusEventHandlers(), [MessageBus.EVENTS.DRAW_GAME_UPDATE_TICKET]: this.goToStepTwo };
  }

  override prepare() {
    super.prepare();
    // A ticket that already has a row starts with that row's count: four numbers give 4. No row,
    // or an empty one, gives 1.
    this.spots = this.getWagerModel().get('rows')[0]?.primary.length || 1;
  }

  override optionGroups() {
    // Choosing a count only stores it here; the wager's row isn't touched until a pick mode is
    // tapped.
    const choice = spotsChoice(SPOTS, this.spots, (spots) => {
      this.spots = spots;
      countChange(this.game, 'Number of spots', String(spots));
    });
    return [{ options: [{ ...choice, label: texts.howManySpotsPick }] }];
  }

  override draw() {
    this.renderTemplate(WagerWizardStepOneTmpl, { header: this.wizardHeader(), options: this.optionsMarkup() });
  }

  handpicked() {
    countTap(this.game, 'Pick mode', 'manual');
    const wager = this.getWagerModel();
    // The old numbers go first, since they may not fit the count now chosen.
    wager.updateRow(0, []);
    this.openNumberPickerPopup(wager.get('rows').length ? 0 : null, this.spots);
  }

  quickPick() {
    countTap(this.game, 'Pick mode', 'quick pick', 'quickpick');
    const wager = this.getWagerModel();
    return this.carryOut(async () => {
      // The numbers are awaited before the rows are replaced, so a failed pick leaves the ticket
      // as it was.
      const numbers = await this.whileShown(quickPickNumbers(this.game, this.spots));
      wager.set('rows', []).addRow(numbers, [], true);
      this.goToStepTwo();
    }, this.$('button, input'));
  }
}
