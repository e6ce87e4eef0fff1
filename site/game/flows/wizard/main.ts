/*
 * Routes the cart, favorites, receipts and results pages, and the steps of the draw games'
 * wizards. Plain pages are import functions, so their code loads when the page is asked for.
 * Wizard addresses go through `openStep`, which either shows the screen that `WizardDispatcher`
 * finds or replaces the address with one that can be shown.
 */
import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { VoiceCommandsManager } from 'site/core/utils/managers/VoiceCommandsManager';
import { sessionCart } from 'site/core/utils/session/sessionCart';
import { isSameGame } from 'site/externalServices/qz/utils/gameRules';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { WizardDispatcher } from './utils/WizardDispatcher';

/** The wizards of all draw games, and what follows them: cart, favorites, receipts, results. */
export class CartRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    // The cart is handed a way to get its manager, not the manager itself, so starting the router
    // doesn't load that code.
    sessionCart.use(async () => (await import('site/game/common/managers/ShoppingCartManager')).ShoppingCartManager);
    VoiceCommandsManager.addAction('quickbuy', async (url) =>
      (await import('site/game/common/utils/purchase/quickBuyManager')).quickBuyManager.buyByVoice(url),
    );
  }

  override pages() {
    return {
      'cart(/:params)': () => import('../shoppingCart/views/ShoppingCartView'),
      'myFavorites(/:params)': () => import('../favorites/views/MyFavoritesView'),
      selectFavoriteGames: () => import('../favorites/views/SelectMyFavoritesGamesView'),
      cartReceipt: () => import('../shoppingCart/views/ShoppingCartReceiptView'),
      terminalWagerCartReceipt: () => import('../shoppingCart/views/ShoppingCartTerminalWagerReceiptView'),
      bleConfirmation: () => import('../shoppingCart/views/BleConfirmationView'),
      'game/games/receipt': () => import('site/game/common/views/DrawGameReceiptView'),
      'game/:gameName/winningNumbers': () => import('../common/views/WinningNumbersView'),
      'game/:gameName/winningNumbers/details': () => import('../common/views/WinningNumbersDetailsView'),
      'game/:gameName/winAgain': () => import('../common/views/WinAgainView'),
      'game/:gameName/jackpotTriggers': () => import('../common/views/JackpotTriggerView'),
      'game/keno/prizeSimulation': () => import('./kenoGames/views/KenoPrizeSimulationView'),
    };
  }

  override routes() {
    return {
      'game/:gameName/summary(/:params)': 'openGame',
      'game/:gameName/wizard/:step(/:params)(/:editMode)': 'openStep',
    };
  }

  override permissions() {
    // The keys repeat the patterns of `pages()`, as those of `network()` do; a pattern changed
    // there must be changed here too.
    return {
      cartReceipt: 'Edit',
      terminalWagerCartReceipt: 'Edit',
      bleConfirmation: 'Edit',
      'game/games/receipt': 'Edit',
      'game/:gameName/winAgain': 'full',
      'game/:gameName/jackpotTriggers': 'full',
    };
  }

  /** What was bought is at hand, so its receipt needs no network. */
  override network() {
    return { cartReceipt: 'offline' as const, 'game/games/receipt': 'offline' as const };
  }

  openGame(gameName: string) {
    // An empty step matches no step of any family, so `openStep` falls through to its last lines
    // and leads to the game's step 0.
    return this.openStep(gameName, '');
  }

  /**
   * The checks run from the narrowest to the widest: a stale edit address, a step that exists,
   * Bubblix's missing third step, then the fallback. An unknown game passes them all and ends at
   * "#".
   */
  openStep(gameName: string, step: string, pickMethod?: string, editMode?: string) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    // What would be begun here in its place is no ticket of the player's.
    if (game && editMode === 'edit' && !isUnderEdit(game))
      return NavigationUtils.replace(WagerManager.getPageOfEdited());
    // `hasStep` lets through just a single digit below the family's number of steps, so
    // `Number(step)` is a valid index for `loadStep`.
    if (game && WizardDispatcher.hasStep(game, step))
      return this.show(() => WizardDispatcher.loadStep(game, Number(step)), [game, pickMethod, editMode]);
    // Buying a ticket again leads to the third step of every game, and Bubblix ends with its second.
    if (game?.isBubblix && step === '3')
      return NavigationUtils.replace(['#game/bubblix/wizard/2', pickMethod, editMode].filter(Boolean).join('/'));
    // A game without a wizard goes to "#". Sent to its step 0 instead, it would come back here and
    // be redirected again without end.
    const target = game && WizardDispatcher.hasStep(game, 0) ? `#game/${game.classname}/wizard/0` : '#';
    return NavigationUtils.replace(target);
  }
}

/**
 * Editing alone isn't enough: the wager at hand must also be for the game in the address.
 */
const isUnderEdit = ({ apiName = '' }: GameConfig) =>
  WagerManager.isEditing() && isSameGame(WagerManager.getWagerModel().get('gameName') ?? '', apiName);
