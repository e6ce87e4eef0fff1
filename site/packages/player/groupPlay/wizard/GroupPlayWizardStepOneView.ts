/*
 * Runs the boards step of a group's wizard on top of the shared view, which starts only once
 * `enterWizard` has found the game.
 */
import { BoardsStepView } from 'site/game/common/views/BoardsStepView';
import { CREATE_PAGE, stageNames } from '../utils/groupDraft';
import { enterWizard, groupFlow } from './groupFlow';

export class GroupPlayWizardStepOneView extends BoardsStepView {
  override get flow() {
    return groupFlow;
  }

  override get step() {
    return 2;
  }

  override get failureUrl() {
    return CREATE_PAGE;
  }

  override stepNames() {
    return stageNames();
  }

  override async handlePageChange(classname: unknown) {
    const game = await enterWizard(classname);
    // No game means that `enterWizard` has already led to the create page.
    if (game) await super.handlePageChange(game, 'handpicked');
  }
}
