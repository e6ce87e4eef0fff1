/*
 * Works out from the account's balances how much money the player has and how much can be
 * withdrawn. `MobileConfig.usePocket` decides for both whether one wallet or separate pockets
 * count.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';

export interface Balance {
  type: string;
  /** Cents, but loyalty points for the kind "points". */
  balance: number;
}

export interface PlayerAccount {
  type: 'FINANCIAL' | 'NON_FINANCIAL';
  balances: Record<string, Balance> | null;
}

const POCKETS = ['gamingPocket', 'bonusPocket', 'winningPocket'];

export class PlayerAccountModel extends BaseModel<PlayerAccount> {
  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/account`;
  }

  override defaults() {
    return { balances: null };
  }

  getBalanceByType(type: string): Balance | undefined {
    return this.balances.find((balance) => balance.type === type);
  }

  /** What the app shows as the player's money, in cents. */
  getBalance(): number | undefined {
    if (!MobileConfig.usePocket) return this.getBalanceByType('wallet')?.balance;
    // Pockets of 500, 200 and 300 give 1000, and other kinds, such as points, are left out. With
    // no pockets the sum is 0, while a missing wallet gives undefined.
    return this.balances.filter(({ type }) => POCKETS.includes(type)).reduce((sum, { balance }) => sum + balance, 0);
  }

  getAmoutAvailableForWithdraw(): number | undefined {
    // With pockets, winnings alone can be withdrawn, so this may be less than `getBalance` shows.
    return this.getBalanceByType(MobileConfig.usePocket ? 'winningPocket' : 'wallet')?.balance;
  }

  private get balances(): Balance[] {
    return Object.values(this.get('balances') ?? {});
  }
}
