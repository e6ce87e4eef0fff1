/*
 * Lets the captain set the draw options of the group's wager, once `enterWizard` has found a draft
 * for this game. The shared view does the showing, with the options cut down to `OFFERED`.
 * `goToNextStep` then puts the finished wager into the draft and leads on to the invitations.
 */
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { unbought } from 'site/game/common/utils/wager/newWager';
import { gameSwitches } from 'site/game/common/utils/wager/wagerOptions';
import { ACTIONS, DrawOptionsStepView } from 'site/game/common/views/DrawOptionsStepView';
import { texts } from 'site/nls/i18n';
import { CREATE_PAGE, creation, stageNames } from '../utils/groupDraft';
import { enterWizard, groupFlow } from './groupFlow';

/** A group's request has room for these alone: any other option would be charged, and not played. */
const OFFERED = ['duration', 'multiplier'];

export class GroupPlayWizardStepTwoView extends DrawOptionsStepView {
  override get flow() {
    return groupFlow;
  }

  override get step() {
    // `groupFlow.routeTo` takes 2 off, so step 3 has the address that ends in /1.
    return 3;
  }

  override get stage() {
    return 2;
  }

  override get failureUrl() {
    return CREATE_PAGE;
  }

  override stepNames() {
    return stageNames();
  }

  override events() {
    // The shared view's own events have to be spread in, or its controls would stop working.
    return { ...super.events(), 'click [data-qz-selector=goToNextStep]': 'goToNextStep' };
  }

  override async handlePageChange(classname: unknown) {
    const game = await enterWizard(classname);
    if (game) await super.handlePageChange(game);
  }

  override optionGroups() {
    const switches = gameSwitches(this.game, this.getWagerModel());
    return this.withOnly(OFFERED, [
      { options: this.drawsOptions() },
      { title: texts.selectGameOptions, options: switches },
    ]);
  }

  override actions() {
    return { main: [{ name: 'goToNextStep', text: texts.next }], more: [ACTIONS.cancel] };
  }

  override goToNextStep() {
    // The digest covers the draws' names, which a group's request doesn't carry.
    const wager = services.setWager(unbought(this.getWagerModel()).unset('drawNames'), this.game);
    // `enterWizard` deletes this on each entry to a step, so a wager found here was stored after
    // the latest change.
    if (creation.draft) creation.draft.wager = wager;
    this.redirect('#player/group/inviteMembers');
  }

  protected override offersQuantity() {
    return false;
  }
}
