/*
 * Offers the amount, the add-ons and the number of drawings for a keno wager. Each add-on is a
 * NO/YES choice built from the wager's present state, and its answer goes back through `change`. A
 * ticket update redraws this step, where the first step moves on instead.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { countChange } from 'site/game/common/utils/countTap';
import type { Choice } from 'site/game/common/WagerOption';
import { AmountStepView } from '../../fastDrawGames/views/AmountStepView';
import { kenoHeadline } from '../headline';

type AddOn = 'multiplier' | 'doubleMultiplier' | 'stdMultiplier';

/**
 * The order counts: `addOn` takes index 0 for an add-on that is off and index 1 for one that is
 * on.
 */
const ANSWERS = ['NO', 'YES'].map((answer) => ({ value: answer, text: answer }));

/** Targelle and Double Targelle are never played together. */
const RIVALS: Partial<Record<AddOn, AddOn>> = { multiplier: 'doubleMultiplier', doubleMultiplier: 'multiplier' };

export class WagerWizardStepTwoView extends AmountStepView {
  override headline() {
    return kenoHeadline();
  }

  override messageBusEventHandlers() {
    return { ...super.messageBusEventHandlers(), [MessageBus.EVENTS.DRAW_GAME_UPDATE_TICKET]: this.draw };
  }

  override optionGroups() {
    const { i18n = {} } = this.game;
    const addOns = [
      this.addOn('multiplier', i18n.selectTargelleTitle, i18n.selectTargelleSubTitle),
      this.addOn('doubleMultiplier', i18n.selectDoubleTargelleTitle, i18n.selectDoubleTargelleSubTitle),
      this.addOn('stdMultiplier', i18n.selectMultiplierTitle, i18n.selectMultiplierSubTitle),
    ];
    return [
      { options: [this.amountOption()] },
      { options: addOns },
      { options: [this.drawsOption(i18n.selectConsecutiveDrawings)] },
    ];
  }

  /** Their count stays: it is chosen on the first step. */
  override editNumbers() {
    this.openNumberPickerPopup(0);
  }

  private addOn(name: AddOn, label: string | undefined, hint: string | undefined): Choice {
    const wager = this.getWagerModel();
    const choose = (answer: string | number) => {
      const [isOn, rival] = [answer === 'YES', RIVALS[name]];
      // Both add-ons change in one call, so the wager never holds the pair in between. With
      // `doubleMultiplier` on, YES for `multiplier` gives `multiplier: true, doubleMultiplier:
      // false`; NO gives just `multiplier: false`. `stdMultiplier` has no rival and changes alone.
      this.change({ [name]: isOn, ...(isOn && rival && wager.get(rival) && { [rival]: false }) });
      if (name === 'multiplier') countChange(this.game, 'Targelle', isOn ? 'yes' : 'no');
    };
    return { name, label, hint, values: ANSWERS, chosen: ANSWERS[wager.get(name) ? 1 : 0], choose };
  }
}
