import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { GameConfig } from 'site/game/common/GameConfig';

const configs: Record<string, GameConfig> = {};

/** Names in small letters that differ from a game's class, and the class. */
const CLASSES = new Map([
  ['pellmark', 'cash4'],
  ['cash 5', 'cash5'],
  ['bubblix', 'bubblix'],
  ['instantticket', 'instantTicket'],
  ['brisktab', 'brisktab'],
  ['handfort', 'handfort'],
  ['corvallen cash 5', 'cash5'],
  ['mega millions', 'mega'],
  ['megamillions', 'mega'],
  ['pick 3', 'pck3'],
  ['pick3', 'pck3'],
  ['pick 4', 'pck4'],
  ['pick4', 'pck4'],
  ['pick 6', 'pick6'],
  ['pwrb', 'powerball'],
  ['powerball', 'powerball'],
  ['blinkwin', 'keno'],
]);

const gamesWith = (isWanted: (game: GameConfig) => unknown) => Object.values(configs).filter(isWanted);
const apiNamesOf = (games: GameConfig[]) => games.flatMap(({ apiName }) => apiName ?? []);

/**
 * The registry of the games, in the order in which the home page shows them. A game is found by any of its names. Lotto,
 * Zenthar and the European games have a configuration too, for lotteries that sell them, and aren't registered here.
 * Whether two names are the same game says `isSameGame` (site/externalServices/qz/utils/gameRules).
 */
export const GameConfigurationManager = {
  registerLocalGameConfig(game: GameConfig) {
    if (game.duviGame && !MobileConfig.allowDuviGames) return;
    configs[game.classname] = game;
    MessageBus.publish(MessageBus.EVENTS.APP_CONFIG_OVERRIDE_GAME_CONFIG, game);
  },

  /** Keeps only these games, in this order. */
  arrange(games: GameConfig[]) {
    for (const name of Object.keys(configs)) delete configs[name];
    for (const game of games) configs[game.classname] = game;
  },

  /** By class. */
  getAllGames: () => configs,
  gamesWith,

  getPlayableGameNames: () => apiNamesOf(gamesWith((game) => game.showInCarouselWidget)),
  getWinningHistoryGameNames: () => apiNamesOf(gamesWith((game) => game.showInDrawHistory)),
  getSubscribableGames: () => apiNamesOf(gamesWith((game) => game.canSubscribe)),
  getGamesToLoadAdditionalSubscriptionParams: () =>
    apiNamesOf(gamesWith((game) => game.loadAdditionalSubscriptionParameters)),
  getVoucherGames: () => gamesWith((game) => game.showInCreateVoucherPage),

  getGameConfigurationName: (name: string) => CLASSES.get(name?.toLowerCase()) ?? name,

  getGameConfiguration(name: string): GameConfig | undefined {
    const key = GameConfigurationManager.getGameConfigurationName(name);
    if (!key) return undefined;
    return Object.hasOwn(configs, key)
      ? configs[key]
      : gamesWith(({ apiName, displayName }) => apiName === key || displayName === key)[0];
  },

  /** The first of the games that share the number. */
  getGameConfigurationByProductId: (productId: string | number): GameConfig | undefined =>
    gamesWith((game) => String(game.productId) === String(productId))[0],

  /** Takes over what may be played in the game's open draw. Rules that name no price are none. */
  setGameParams({
    gameName,
    gameRuleSet: rules,
    wagerAvailable,
  }: Pick<Draw, 'gameName' | 'gameRuleSet' | 'wagerAvailable'>) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    if (!game || !rules?.basePrice) return;

    const durations = rules.durations ?? [];
    const stakes = rules.stakes ?? [];
    const minSecondarySelections = rules.minSecondarySelections || 0;
    const subscriptionRules = { ...game.subscriptionRules, durations: rules.subscriptionRules?.durations ?? [] };
    Object.assign(
      game,
      {
        basePrice: rules.basePrice,
        basePointsPrice: rules.basePointsPrice,
        multiplierPrice: rules.multiplierPrice,
        minBoards: rules.minBoards,
        maxBoards: rules.maxBoards,
        minPrimarySelections: rules.minPrimarySelections,
        maxPrimarySelections: rules.maxPrimarySelections,
        primarySelectionsLowNumber: rules.primarySelectionsLowNumber,
        primarySelectionsHighNumber: rules.primarySelectionsHighNumber,
        minSecondarySelections,
        maxSecondarySelections: rules.maxSecondarySelections || 0,
        secondarySelectionsLowNumber: rules.secondarySelectionsLowNumber || 0,
        secondarySelectionsHighNumber: rules.secondarySelectionsHighNumber || 0,
        durations,
        stakes,
        subscriptionRules,
        drawNames: rules.drawNames ?? [],
        betTypes: rules.betTypes ?? [],
        systemBetTypes: rules.systemBetTypes ?? [],
        grids: rules.grids ?? [],
        showSecondaryNumberPicker: minSecondarySelections > 0,
        hasMultiplier: Number(rules.multiplierPrice) > 0 && (game.i18n?.megaplier || false),
        hasXtra: Number(rules.multiplierPrice) > 0 && !!game.i18n?.xtra,
        hasStake: stakes.length > 0,
        canBuyNow: durations.length > 0 && !!wagerAvailable,
        canSubscribe: subscriptionRules.durations.length > 0,
        isGameMatrixLoaded: true,
      } satisfies Partial<GameConfig>,
      game.gameConfigManagerOverrides,
    );
    // An option that is named by its label, as most multipliers are, takes no place of its own on the playslip.
    const { hasAddon, hasMultiplier, hasPayoutOption, hasXtra } = game;
    const options = [hasAddon, hasMultiplier, hasPayoutOption, hasXtra];
    game.playslipDrawOptionsEnabledCount = options.filter((option) => option === true).length;
  },

  setAddtionalGameSubscriptionParams({ gameName, defaultDuration }: { gameName: string; defaultDuration?: number }) {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    if (game) game.subscriptionRules = { ...game.subscriptionRules, defaultDuration };
  },
};
