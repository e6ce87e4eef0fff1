/*
 * Takes deposits and withdrawals, in whole cents. Both check the amount and what the player may
 * move before they change a balance, and then record the movement, a withdrawal as a negative
 * amount. That order relies on refuse not returning, since nothing here stops after it.
 */
import type { Player } from '../data/players';
import { recordMoney } from '../purchase';
import { refuse } from '../refuse';
import type { World } from '../world';

// Amounts are in cents.

const depositLimitsOf = ({ spendingLimits }: Player) =>
  spendingLimits.filter(({ type, status }) => /^\w+ Deposit$/.test(type) && status === 'ACTIVE');

export const balanceOf = (player: Player, pocket: string) => player.account.balances?.[pocket]?.balance ?? 0;

export function checkDeposit(player: Player, amount: number) {
  checkAmount(amount);
  if (player.selfExcluded) refuse(403, 'PLAYER_IS_SELF_EXCLUDED');
  // One limit that is too small is enough: with 2000 and 5000 left, 3000 is refused and 2000
  // passes. A limit without a value has nothing left.
  if (depositLimitsOf(player).some(({ valueLeft }) => (valueLeft ?? 0) < amount)) refuse(400, 'DEPOSIT_LIMIT_EXCEEDED');
}

export function deposit(world: World, player: Player, amount: number, from: string) {
  checkDeposit(player, amount);
  for (const limit of depositLimitsOf(player)) limit.valueLeft = (limit.valueLeft ?? 0) - amount;
  move(player, 'gamingPocket', amount);
  recordMoney(world, player, { amount, type: 'DEPOSIT', comment: from });
}

/** Only what was won can be taken out. */
export function withdraw(world: World, player: Player, amount: number, to: string) {
  checkAmount(amount);
  if (amount > balanceOf(player, 'winningPocket')) refuse(400, 'INSUFFICIENT_BALANCE');
  move(player, 'winningPocket', -amount);
  recordMoney(world, player, { amount: -amount, type: 'WITHDRAWAL', comment: to });
}

function checkAmount(amount: number) {
  if (!Number.isInteger(amount) || amount <= 0) refuse(400, 'AMOUNT_INVALID');
}

function move(player: Player, pocket: string, amount: number) {
  const { wallet, [pocket]: part } = player.account.balances ?? {};
  // A pocket that the account lacks is skipped, while the wallet still changes.
  for (const each of [wallet, part]) if (each) each.balance += amount;
}
