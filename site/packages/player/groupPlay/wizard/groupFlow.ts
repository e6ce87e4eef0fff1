import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { deadlineOf } from 'site/externalServices/qz/models/GroupModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { requireGame } from 'site/game/common/utils/wager/quickPicks';
import type { WizardFlow } from 'site/game/common/WizardFlow';
import { escapeHtml } from 'site/nls/format';
import { CREATE_PAGE, creation } from '../utils/groupDraft';

/** The captain's wager. The create page stands in for the steps before the boards. */
export const groupFlow: WizardFlow = {
  routeTo: ({ classname }, step) => (step < 2 ? CREATE_PAGE : `${CREATE_PAGE}/${classname}/${step - 2}`),
  firstStep: 1,
  formatCost: (cents) => inDollars(cents),
  firstDraw: () => creation.draft?.firstDraw,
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
  const game = await requireGame(draft.activity);
  draft.firstDraw ??= await readFirstDraw(game, draft.startDate);
  return game;
}

/** Without it the steps name no day. */
const readFirstDraw = ({ apiName }: GameConfig, startDate: string) =>
  services.getDrawInfo({ gameNames: apiName, startDate: deadlineOf(startDate), previousDraws: 0, nextDraws: 1 }).then(
    ({ model }) => model.at(0),
    () => undefined,
  );
