import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { WizardDispatcher } from './utils/WizardDispatcher';

const GAME = 'game/:gameName/summary(/:params)';
const STEP = 'game/:gameName/wizard/:step(/:params)(/:editMode)';
const RESULTS = 'game/:gameName/winningNumbers';
const DRAW = 'game/:gameName/winningNumbers/details';

/** Who may see the page, and the module of its screen. */
const pages: Record<string, [permission: 'View' | 'Edit' | 'full', screen: string]> = {
  'cart(/:params)': ['View', '../shoppingCart/views/ShoppingCartView.ts'],
  'myFavorites(/:params)': ['View', '../favorites/views/MyFavoritesView.ts'],
  selectFavoriteGames: ['View', '../favorites/views/SelectMyFavoritesGamesView.ts'],
  cartReceipt: ['Edit', '../shoppingCart/views/ShoppingCartReceiptView.ts'],
  bleConfirmation: ['Edit', '../shoppingCart/views/BleConfirmationView.ts'],
  'game/games/receipt': ['Edit', '../../common/views/DrawGameReceiptView.ts'],
  'game/:gameName/winAgain': ['full', '../common/views/WinAgainView.ts'],
  'game/:gameName/jackpotTriggers': ['full', '../common/views/JackpotTriggerView.ts'],
  terminalWagerCartReceipt: ['Edit', '../shoppingCart/views/ShoppingCartTerminalWagerReceiptView.ts'],
  'game/keno/prizeSimulation': ['View', './kenoGames/views/KenoPrizeSimulationView.ts'],
};

/** Those of the screens above that are there. */
const screens = import.meta.glob<object>([
  '../shoppingCart/views/{ShoppingCart,ShoppingCartReceipt,ShoppingCartTerminalWagerReceipt,BleConfirmation}View.ts',
  '../favorites/views/{MyFavorites,SelectMyFavoritesGames}View.ts',
  '../common/views/{WinAgain,JackpotTrigger}View.ts',
  '../../common/views/DrawGameReceiptView.ts',
  './kenoGames/views/KenoPrizeSimulationView.ts',
]);
const comesLater = () => import('site/packages/comesLater/views/ComesLaterView');

/** The wizards of all draw games, and what follows them: cart, favorites, receipts, results. */
export class CartRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    for (const [pattern, [, screen]] of Object.entries(pages))
      this.route(pattern, screen, () => this.show(screens[screen] ?? comesLater));
  }

  override routes() {
    return {
      [GAME]: 'openGame',
      [STEP]: 'openStep',
      [RESULTS]: 'winningNumbers',
      [DRAW]: 'winningNumbersDetails',
    };
  }

  override permissions() {
    const ofPages = Object.entries(pages).map(([pattern, [permission]]) => [pattern, permission]);
    return { [GAME]: 'View', [STEP]: 'View', [RESULTS]: 'View', [DRAW]: 'View', ...Object.fromEntries(ofPages) };
  }

  winningNumbers() {
    return this.show(() => import('../common/views/WinningNumbersView'));
  }

  winningNumbersDetails() {
    return this.show(() => import('../common/views/WinningNumbersDetailsView'));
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
