import { PlayerAccountModel } from 'site/externalServices/qz/models/PlayerAccountModel';
import { callService } from 'site/externalServices/qz/services/callService';

export const AccountServiceManager = {
  getPlayerAccount: () => callService(new PlayerAccountModel(), 'read', 'ERROR.OVK.Player.Account.GetAccount'),

  /** Makes the account one that can hold money. */
  upgrade: () =>
    callService(new PlayerAccountModel(), 'update', 'ERROR.OVK.Player.Account.UpdateAccount', {
      body: { type: 'FINANCIAL' },
    }),
};
