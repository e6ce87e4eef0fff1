/*
 * Runs the amount step in its keno and bubblix forms and reads the results from the drawn page,
 * the playslip boards and the cart. Each test puts a wager into `WagerManager` before the step
 * handles its route, because the step works on the wager it finds there.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { bubblix } from 'site/game/bubblix/config';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { createWager } from 'site/game/common/utils/wager/newWager';
import { putIntoCart } from 'site/game/common/utils/wager/putIntoCart';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { keno } from 'site/game/keno/config';
import { useStandIn } from 'standin/testing';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WagerWizardStepTwoView as BubblixStep } from '../../bubblixGames/views/WagerWizardStepTwoView';
import { WagerWizardStepTwoView as KenoStep } from '../../kenoGames/views/WagerWizardStepTwoView';

useStandIn();

beforeAll(() => GameFlowConfigurationManager.initialize());
beforeEach(async () => {
  // Flags, page and rules are set up again for each test, so that changes made by one do not reach
  // the next.
  Object.assign(MobileConfig, { convenience: false, conveniencePlus: false, allowShoppingCart: true });
  document.body.innerHTML = '<main id="pageContent"></main>';
  await GameConfigurationLoader.loadGameRuleSets();
});

// The total is the amount times 2 draws times a factor for the add-on: 2 for `multiplier` and
// `stdMultiplier`, 3 for `doubleMultiplier`. A stake of 600 cents is thus $3 doubled, and a price
// of 1200 is $2 times 3 times 2. Without any amount, $1 is taken. In the last row the old price of
// 9900 is dropped and $5 for 2 draws makes $10.
test.each<[what: string, fields: Partial<Wager>, amount: string, total: string]>([
  ['only its stake', { stake: 600, multiplier: true }, '$3', '$12.00'],
  ['only its price', { price: 1200, doubleMultiplier: true }, '$2', '$12.00'],
  ['no amount at all', { stdMultiplier: true }, '$1', '$4.00'],
  ['the price of an earlier purchase', { requestId: 'r-1', price: 9900, amountPerDraw: 500 }, '$5', '$10.00'],
])('a keno wager that tells %s', async (_what, fields, amount, total) => {
  const wager = new WagerModel({ gameName: 'Blinkwin', duration: 2, ...fields });
  wager.addRow([8, 15]);
  WagerManager.putWagerModel(wager);
  const step = new KenoStep();
  await step.handlePageChange(keno, 'build');
  expect(step.$('[name=amountPerDraw]:checked').parent().text()).toBe(amount);
  expect(step.$('[data-qz-selector=total]').text()).toBe(total);
});

test('a kept quick pick whose numbers are changed by hand is no longer marked as one', async () => {
  const boards = [{ primarySelections: [8, 15], quickpick: true, primarySelectionsQuickpicked: true }];
  const wager = new WagerModel({ gameName: 'KENO', boards });
  WagerManager.putWagerModel(wager);
  await new KenoStep().handlePageChange(keno, 'quickpick', 'edit');
  // The mark must outlast the step's own preparation.
  expect(generateBoards(wager, { marks: 'playslip' })).toContain('QP');
  // One changed number out of two is enough to lose the mark for the whole board.
  wager.updateRow(0, [8, 16]);
  expect(generateBoards(wager, { marks: 'playslip' })).not.toContain('QP');
});

test('an item of the cart is saved in its own place', async () => {
  // 200 cents on each of 2 numbers for 5 draws make the $20.00 expected below.
  const wager = createWager(bubblix).set({ amountPerDraw: 200, duration: 5 });
  for (const number of [3, 7]) wager.addRow([number]);
  await putIntoCart({ game: bubblix, wager, subscription: new SubscriptionModel(), quantity: 1, isEditing: false });
  // Fetches the cart on each call, so the last check sees what was saved and not an earlier copy.
  const wagersInCart = async () => (await ShoppingCartManager.getCart()).get('items').map((item) => item.wager);

  WagerManager.putWagerModel((await wagersInCart())[0] as WagerModel);
  const step = new BubblixStep();
  await step.handlePageChange(bubblix, 'handpicked', 'edit');
  expect(step.$('[data-qz-selector=total]').text()).toBe('$20.00');
  // The total goes to $50.00, which is $5 on 2 numbers for 5 draws.
  step.$('#amountPerDraw-2')[0]?.click();
  expect(step.$('[data-qz-selector=total]').text()).toBe('$50.00');
  step.$('[data-qz-selector=saveChanges]')[0]?.click();
  // Saving ends some time after the click, hence the wait. A single price of 5000 shows that the
  // item was replaced and no second one added.
  await vi.waitFor(async () => expect((await wagersInCart()).map((each) => each?.get('price'))).toEqual([5000]));
});
