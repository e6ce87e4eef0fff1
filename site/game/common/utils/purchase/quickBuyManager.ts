import { MobileConfig } from 'site/config/MobileConfig';
import { getAllUrlParams } from 'site/core/utils/common/addresses';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import type { BasePopupView } from 'site/core/views/BasePopupView';
import { whileOnPage } from 'site/core/views/pageVisit';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { isFastDraw } from 'site/game/common/fastDrawGame';
import type { GameConfig } from 'site/game/common/GameConfig';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { completeWager, createWager, unbought } from 'site/game/common/utils/wager/newWager';
import { calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { fillWithQuickPicks, requireGame, STRAIGHT } from 'site/game/common/utils/wager/quickPicks';
import { requireSignIn } from './buyer';
import { buyWager, isUnanswered } from './buyWager';
import { confirmPurchase } from './confirmPurchase';

/** So many boards of quick picks for so many draws. */
export interface QuickBuyOption {
  rows: number;
  draws: number;
}

/** The numbers that each option was tried with last. */
const tried = ofPlayer(() => ({ wagers: new Map<string, WagerModel>() }));

/** Purchases without the wizard. The rules of their games are known, except to a voice. */
export const quickBuyManager = {
  priceOf(game: GameConfig, option: QuickBuyOption) {
    const wager = wagerFor(game, option);
    const numbers = Array.from({ length: game.minPrimarySelections ?? 1 }, (_, index) => index + 1);
    for (let board = 0; board < option.rows; board++) wager.addRow(numbers);
    return calculateWagerPrice(wager);
  },

  /**
   * For whoever was tapped: once that has gone, nothing is bought. A visitor signs in instead, after which `loginCallback`
   * runs. Never fails.
   */
  async handleQuickPickQuickBuy(
    tapped: Pick<BasePopupView, 'whileShown'>,
    game: GameConfig,
    option: QuickBuyOption,
    loginCallback?: () => unknown,
  ) {
    if (!(await requireSignIn(loginCallback))) return;
    const name = [game.classname, option.rows, option.draws].join();
    let wager = tried.wagers.get(name);
    try {
      // With other numbers, a purchase that may have been made would be made a second time.
      if (!wager || !isUnanswered({ wager }))
        wager = await tapped.whileShown(fillWithQuickPicks(wagerFor(game, option), game, option.rows));
    } catch (error) {
      return GlobalMessageNotifier.showFailure(error);
    }
    tried.wagers.set(name, wager);
    await buyWager({ wager, isQuickBuy: true });
  },

  /** With its own numbers, once the player has confirmed. */
  buyFavorite(favorite: WagerModel, cancelCallback?: () => unknown) {
    const wager = completeWager(unbought(favorite), gameOf(favorite) as GameConfig);
    const buy = () => buyWager({ wager, isQuickBuy: true });
    confirmPurchase({
      wager,
      amount: calculateWagerPrice(wager),
      cancelCallback,
      confirmationCallback: async () => (await requireSignIn(buy)) && buy(),
    });
  },

  /** One board for one draw of the game that the address names; where nothing is sold, its page. */
  async buyByVoice(url: string) {
    try {
      const game = await requireGame(getAllUrlParams(url).game);
      if (!MobileConfig.allowWagering && !MobileConfig.venuo)
        return NavigationUtils.redirect(`#game/${game.classname}/wizard/0`);
      const buy = (): unknown =>
        quickBuyManager.handleQuickPickQuickBuy({ whileShown: whileOnPage }, game, { rows: 1, draws: 1 }, buy);
      await buy();
    } catch (error) {
      GlobalMessageNotifier.showFailure(error);
    }
  },
};

function wagerFor(game: GameConfig, { draws }: QuickBuyOption) {
  const wager = createWager(game).set('duration', draws);
  if (game.basePrice && !isFastDraw(game)) wager.set('stake', game.basePrice);
  if (game.isPickGame) wager.set('betType', STRAIGHT);
  if (game.isZNT) wager.set('drawNames', ['All']);
  return wager;
}
