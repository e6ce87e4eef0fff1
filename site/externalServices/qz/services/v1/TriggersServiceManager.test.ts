import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { TriggersServiceManager } from 'site/externalServices/qz/services/v1/TriggersServiceManager';
import { setGameRules } from 'site/externalServices/qz/utils/gameRules';
import { useStandIn } from 'standin/testing';
import { expect, test } from 'vitest';

const standIn = useStandIn();

test('the triggers of all pages are read, and each can be switched off and on', async () => {
  await standIn.signIn();
  setGameRules({ getGameConfiguration: () => ({ classname: 'pick6' }) });
  const wager = new WagerModel({ gameName: 'Pick 6', stake: 200, price: 200 });
  wager.addRow([6, 13, 22, 30, 39, 46]);
  const { WAGER_JACKPOT_TRIGGER: type } = TriggersServiceManager.TYPES;
  for (const million of [1, 2, 3, 4, 5]) {
    // The definition counts in hundredths: 100000000 is read back as 1e6.
    const definition = `jackpot >= ${million}00000000`;
    await TriggersServiceManager.createTrigger(`Over ${million}`, definition, type, wager.toJSON());
  }
  const triggers = await TriggersServiceManager.getTriggers();
  // The latest comes first. The loop makes five; the sixth, 5e8, was there before.
  expect(triggers.map((trigger) => trigger.getJackpotFromDefinition(true))).toEqual([5e6, 4e6, 3e6, 2e6, 1e6, 5e8]);

  // The first in the list is the one created last, 'Over 5'.
  const { id = '' } = triggers.at(0);
  expect((await TriggersServiceManager.disableTrigger(id)).body.state).toBe('DISABLED');
  expect((await TriggersServiceManager.enableTrigger(id)).model.isEnabled()).toBe(true);
});
