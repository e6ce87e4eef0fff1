import { CurrencyManager } from 'site/core/utils/managers/CurrencyManager';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { WagersCollection } from 'site/externalServices/qz/models/WagersCollection';
import { callService } from 'site/externalServices/qz/services/callService';
import { purchase, reopenPurchase } from 'site/externalServices/qz/services/purchase';
import { type GameRecord, gameRules } from 'site/externalServices/qz/utils/gameRules';

const WAGERS = 'ERROR.OVK.DrawGames.Wagers';
const TWO_WEEKS = 14;

const send = (wager: WagerModel) =>
  purchase(
    wager,
    () => wager.toJSON(),
    () =>
      callService(wager, wager.isNew() ? 'create' : 'update', `${WAGERS}.placeWager`, {
        body: [wager.toJSON()],
        profiled: true,
        refusable: true,
      }),
  );

export const WagersServiceManager = {
  /** Gives a wager its price, in points if its `paymentType` says so. */
  setWager(wager: WagerModel, game: GameRecord): WagerModel {
    const { calculateStake, calculateAmountPerDraw, calculateWagerPrice } = gameRules;
    wager.set({ type: 'NORMAL', gameName: game.apiName });
    wager.set('stake', calculateStake(wager));
    wager.set('amountPerDraw', calculateAmountPerDraw(wager));
    // With a request id a keno wager counts as bought, and would keep the price that it had.
    const unbought = wager.clone().unset('requestId');
    wager.set('price', calculateWagerPrice(unbought, true));
    if (wager.get('paymentType') !== 'POINTS') return wager.unset('paymentType').unset('paymentAmount');

    const inPoints = (amount: number | null | undefined) => CurrencyManager.recalculate(amount ?? 0, 'USD', 'POINTS');
    return wager.set({
      paymentAmount: calculateWagerPrice(unbought),
      price: inPoints(wager.get('price')),
      stake: inPoints(wager.get('stake')),
      amountPerDraw: inPoints(wager.get('amountPerDraw')),
    });
  },

  placeWager: (wager: WagerModel, game: GameRecord) => send(WagersServiceManager.setWager(wager, game)),

  /** For one that has its price. */
  sendWager: send,

  /** Sends a wager again as it is. */
  retryWager(wager: WagerModel) {
    for (const field of ['id', 'serialNumber', 'discountAmount', 'drawIds'] as const) wager.unset(field);
    reopenPurchase(wager);
    return send(wager);
  },

  /** The player's wagers of the last two weeks in one state, as "UNKNOWN" or "PLACED". */
  getWagerModels(status: string, gameName?: string, quiet?: boolean) {
    const today = new Date();
    const from = new Date(today.getFullYear(), today.getMonth(), today.getDate() - TWO_WEEKS);
    return callService(new WagersCollection(), 'read', WAGERS, {
      query: { status, size: 100, 'game-name': gameName, 'date-from': from.getTime(), 'date-to': today.getTime() },
      quiet,
    });
  },
};
