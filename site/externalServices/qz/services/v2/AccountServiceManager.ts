/*
 * Reads the player's account, makes it a financial one and moves money, each with a single call
 * and without state kept here. The first two answer with an account model, the transfer with a
 * plain record.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { recordWith } from 'site/core/utils/http/expectations';
import { PlayerAccountModel } from 'site/externalServices/qz/models/PlayerAccountModel';
import { callAddress, callService } from 'site/externalServices/qz/services/callService';

export interface Transfer {
  /** In cents. */
  amount: number;
  direction: string;
  method: string;
  paymentSourceId: string;
}

export const AccountServiceManager = {
  // A reply without a `type` doesn't pass for an account.
  getPlayerAccount: (quiet?: boolean) =>
    callService(new PlayerAccountModel(), 'read', 'ERROR.OVK.Player.Account.GetAccount', {
      expects: recordWith('type'),
      quiet,
    }),

  /** Makes the account one that can hold money. */
  upgrade: () =>
    callService(new PlayerAccountModel(), 'update', 'ERROR.OVK.Player.Account.UpdateAccount', {
      body: { type: 'FINANCIAL' },
    }),

  // Posts the transfer as given; amount and direction aren't checked here.
  transferFunds: (transfer: Transfer) =>
    callAddress<Transfer>(
      `${MobileConfig.playersServiceHost}/players/self/account/transfers`,
      'create',
      'ERROR.OVK.Player.Account.TransferMoney.FromGamingAccount',
      { body: transfer },
    ),
};
