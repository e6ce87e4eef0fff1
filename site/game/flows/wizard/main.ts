import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { VoiceCommandsManager } from 'site/core/utils/managers/VoiceCommandsManager';
import { sessionCart } from 'site/core/utils/session/sessionCart';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { WizardDispatcher } from './utils/WizardDispatcher';

const GAME = 'game/:gameName/summary(/:params)';
const STEP = 'game/:gameName/wizard/:step(/:params)(/:editMode)';

/** Who may see the page, and its screen. */
const pages: Record<string, [permission: 'View' | 'Edit' | 'full', load: () => Promise<object>]> = {
  'cart(/:params)': ['View', () => import('../shoppingCart/views/ShoppingCartView')],
  'myFavorites(/:params)': ['View', () => import('../favorites/views/MyFavoritesView')],
  selectFavoriteGames: ['View', () => import('../favorites/views/SelectMyFavoritesGamesView')],
  cartReceipt: ['Edit', () => import('../shoppingCart/views/ShoppingCartReceiptView')],
  terminalWagerCartReceipt: ['Edit', () => import('../shoppingCart/views/ShoppingCartTerminalWagerReceiptView')],
  bleConfirmation: ['Edit', () => import('../shoppingCart/views/BleConfirmationView')],
  'game/games/receipt': ['Edit', () => import('site/game/common/views/DrawGameReceiptView')],
  'game/:gameName/winningNumbers': ['View', () => import('../common/views/WinningNumbersView')],
  'game/:gameName/winningNumbers/details': ['View', () => import('../common/views/WinningNumbersDetailsView')],
  'game/:gameName/winAgain': ['full', () => import('../common/views/WinAgainView')],
  'game/:gameName/jackpotTriggers': ['full', () => import('../common/views/JackpotTriggerView')],
  'game/keno/prizeSimulation': ['View', () => import('./kenoGames/views/KenoPrizeSimulationView')],
};

/** The wizards of all draw games, and what follows them: cart, favorites, receipts, results. */
export class CartRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    for (const [pattern, [, load]] of Object.entries(pages)) this.route(pattern, pattern, () => this.show(load));
    sessionCart.use(async () => (await import('site/game/common/managers/ShoppingCartManager')).ShoppingCartManager);
    VoiceCommandsManager.addAction('quickbuy', async (url) =>
      (await import('site/game/common/utils/purchase/quickBuyManager')).quickBuyManager.buyByVoice(url),
    );
  }

  override routes() {
    return {
      [GAME]: 'openGame',
      [STEP]: 'openStep',
    };
  }

  override permissions() {
    const ofPages = Object.entries(pages).map(([pattern, [permission]]) => [pattern, permission]);
    return { [GAME]: 'View', [STEP]: 'View', ...Object.fromEntries(ofPages) };
  }

  openGame(gameName: string) {
    return this.openStep(gameName, '');
  }

  openStep(gameName: string, step: string, pickMethod?: string, editMode?: string) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    if (game && WizardDispatcher.hasStep(game, step))
      return this.show(() => WizardDispatcher.loadStep(game, Number(step)), [game, pickMethod, editMode]);
    // Buying a ticket again leads to the third step of every game, and Bubblix ends with its second.
    if (game?.isBubblix && step === '3')
      return NavigationUtils.replace(['#game/bubblix/wizard/2', pickMethod, editMode].filter(Boolean).join('/'));
    const target = game && WizardDispatcher.hasStep(game, 0) ? `#game/${game.classname}/wizard/0` : '#';
    return NavigationUtils.replace(target);
  }
}
