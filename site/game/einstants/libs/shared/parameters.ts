/*
 * Lays down which parameters a controller takes and how each is to be checked. `RULES` holds one
 * rule for each name, and `parameterTable` turns a version's list of names into `Parameter`
 * objects, where the version's own rule goes before the shared one. The settings of a game have a
 * table of their own, and a last list names the parameters meant for the game.
 */
import { Channels, DeviceOrientation, GameTypes, HarnwickFlows, ScreenEnv, WagerTypes } from './constants';
import { Parameter } from './utilities';

/** Those that both controllers read themselves; most others only pass through to the game. */
export interface ControllerParameters extends Record<string, unknown> {
  autoRevealEnabled?: boolean;
  balanceDisplayInGame: boolean;
  currency?: string;
  /**
   * May be as low as -1, the only number here whose lower bound lies below zero.
   */
  demosB4Move2MoneyButton?: number;
  demoSupported: boolean;
  fixedConfigurationSpotPrice?: boolean;
  gameNamespace?: string;
  gameType: string;
  /**
   * Where it is given, its rule demands a `ticketId` that is a string.
   */
  gameTypeInfo?: { ticketId: string } | null;
  harnwickPhase: number;
  locale: string;
  playerMovedToMoneyGameFunction?(): void;
  /**
   * Both types are welcome, so its rule names undefined instead of a type.
   */
  revealVersionId: string | number;
  revealWidthToUse?: number;
  secondsDelayB4ResultScreen: number;
  secondsDelayUpdateRevealData: number;
  siteId: string;
  urlGameFolder: string;
  urlHarnwickFolder: string;
  wagerType: string;
}

/**
 * The order is that of the `Parameter` constructor after the name, since `parameterTable` spreads
 * the tuple into it.
 */
type Rule = [type: Parameter['type'], required: boolean, validator?: Parameter['validator']];

const [REQUIRED, OPTIONAL] = [true, false];
/**
 * The bound itself passes: `from(0)` accepts 0. NaN fails, as every comparison with it is false.
 */
const from = (least: number) => (value: number) => value >= least;
/**
 * Refuses 0, unlike `from(0)`: the timeout and the delay between updates of reveal data must last
 * some time.
 */
export const isPositive = (value: number) => value > 0;

/**
 * A name in a version's table needs an entry here or among its own rules. The cast in
 * `parameterTable` hides a missing one from the type check, and spreading undefined then throws
 * while the table is built. The rule for `targetDivId` looks into the document when it runs, so
 * the DIV must be on the page by then.
 */
const RULES: Record<string, Rule> = {
  autoRevealEnabled: ['boolean', OPTIONAL],
  balanceDisplayInGame: ['boolean', REQUIRED],
  channel: ['string', REQUIRED, Channels],
  clientId: ['string', REQUIRED],
  compulsionDelayInSeconds: ['number', REQUIRED, from(0)],
  currency: ['string', OPTIONAL],
  custom: ['boolean', OPTIONAL],
  customBehavior: ['object', OPTIONAL],
  demosB4Move2MoneyButton: ['number', OPTIONAL, from(-1)],
  demoSupported: ['boolean', REQUIRED],
  deviceCapabilities: ['object', OPTIONAL],
  encourageToLogIn: ['boolean', OPTIONAL],
  encourageToLogInFunction: ['function', OPTIONAL],
  exitFunction: ['function', OPTIONAL],
  fixedConfigurationSpotPrice: ['boolean', OPTIONAL],
  gameType: ['string', REQUIRED, GameTypes],
  gameTypeInfo: ['object', OPTIONAL, ({ ticketId }: { ticketId: unknown }) => typeof ticketId === 'string'],
  harnwickFlow: ['number', OPTIONAL, HarnwickFlows],
  harnwickPhase: ['number', REQUIRED, HarnwickFlows],
  harnwickUIBarHeight: ['number', OPTIONAL, from(0)],
  locale: ['string', REQUIRED],
  modifyRevealDetailsFunction: ['function', OPTIONAL],
  moveToMoneyButtonEnabledWhilePlaying: ['boolean', REQUIRED],
  orientationSetBySite: ['string', REQUIRED, DeviceOrientation],
  ovkRequestHeaders: ['object', OPTIONAL],
  ovkTimeoutNumberOfRetries: ['number', REQUIRED, from(0)],
  ovkTimeoutPeriodInSeconds: ['number', REQUIRED, isPositive],
  playerMovedToMoneyGameFunction: ['function', OPTIONAL],
  playerWantsToBuyFunction: ['function', OPTIONAL],
  revealHeightToUse: ['number', OPTIONAL, from(0)],
  revealVersionId: [undefined, REQUIRED],
  revealWidthToUse: ['number', OPTIONAL, from(0)],
  screenEnvironment: ['string', REQUIRED, ScreenEnv],
  secondsDelayB4ResultScreen: ['number', REQUIRED, from(0)],
  secondsDelayGetBalance: ['number', REQUIRED, from(0)],
  secondsDelayUpdateRevealData: ['number', REQUIRED, isPositive],
  sessionTimeOutInMinutes: ['number', REQUIRED, from(0)],
  siteId: ['string', REQUIRED],
  soundStartDisabled: ['boolean', REQUIRED],
  subChannel: ['string', REQUIRED],
  targetDivId: ['string', REQUIRED, (id: string) => document.getElementById(id)?.tagName === 'DIV'],
  urlGameFolder: ['string', REQUIRED],
  urlHarnwickFolder: ['string', REQUIRED],
  urlOVKAccount: ['string', REQUIRED],
  urlOVKReveal: ['string', REQUIRED],
  urlOVKWagerBuy: ['string', REQUIRED],
  urlOVKWagerTry: ['string', REQUIRED],
  wagerFinishedFunction: ['function', OPTIONAL],
  wagerPurchasedOrFinishedFunction: ['function', OPTIONAL],
  wagerType: ['string', REQUIRED, WagerTypes],
};

/** A version's table: the names in the order of their check, with blanks between them. */
export const parameterTable = (names: string, ownRules: Record<string, Rule> = {}) =>
  names.split(/\s+/).map((name) => new Parameter(name, ...((ownRules[name] ?? RULES[name]) as Rule)));

/**
 * 'Array' is a type name of its own here, since `typeof` would report a list as 'object'.
 */
export const GAME_SETTINGS = [
  new Parameter('gameNamespace', 'string', REQUIRED),
  new Parameter('harnwickUISkinImplementer', 'string', REQUIRED),
  new Parameter('harnwickUISkinId', 'string', OPTIONAL),
  new Parameter('orientationSupported', 'string', REQUIRED),
  new Parameter('supportedPricePoints', 'Array', OPTIONAL),
];

/**
 * The split treats line breaks and indentation like single blanks. The text must neither begin nor
 * end with a blank, or an empty name would join the list.
 */
export const PASSED_TO_GAME = `balanceDisplayInGame compulsionDelayInSeconds demosB4Move2MoneyButton demoSupported
  deviceCapabilities gameType harnwickUIBarHeight locale moveToMoneyButtonEnabledWhilePlaying orientationSetBySite
  revealHeightToUse screenEnvironment soundStartDisabled siteId targetDivId urlGameFolder wagerType`.split(/\s+/);
