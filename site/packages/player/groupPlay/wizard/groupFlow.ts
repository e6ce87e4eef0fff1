import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { requireGame } from 'site/game/common/utils/wager/quickPicks';
import type { WizardFlow } from 'site/game/common/WizardFlow';
import { escapeHtml } from 'site/nls/format';
import { CREATE_PAGE, creation } from '../utils/groupDraft';

/** The captain's wager. The create page stands in for the steps before the boards. */
export const groupFlow: WizardFlow = {
  routeTo: ({ classname }, step) => (step < 2 ? CREATE_PAGE : `${CREATE_PAGE}/${classname}/${step - 2}`),
  firstStep: 1,
  formatCost: inDollars,
  header: (headerFlowCancel) => ({
    title: escapeHtml(creation.draft?.name),
    headerFlowCancel,
    hideUserbar: true,
    showShoppingCart: false,
  }),
};

/**
 * The game of the group being created; without such a group the player is led to the create page. The wager may change
 * on a step, so what was priced for the review counts no more.
 */
export async function enterWizard(classname: unknown) {
  const { draft } = creation;
  if (!draft || draft.activity !== classname) return NavigationUtils.replace(CREATE_PAGE);
  delete draft.wager;
  return requireGame(draft.activity);
}
