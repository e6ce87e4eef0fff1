/*
 * Makes the routers of the packages and games and registers them on the app. The list fixes the
 * order of the packages and which of them hang on a switch, the glob imports bring the modules,
 * and the games follow after all packages. The order counts, since a later router wins where two
 * know an address. A router that throws while it is made is logged and left out.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';

/** The features in the order in which their routers are made, and the switches that some depend on. */
const packages: [folder: string, isWanted?: () => boolean][] = [
  ['player/tillvane'],
  ['debug'],
  ['debug/barcodescanner'],
  ['debug/mobileclaims'],
  ['debug/PushNotification'],
  ['debug/odr'],
  ['venuo/userVouchers'],
  ['player'],
  ['player/gameRules'],
  ['player/register'],
  ['player/managePersonalInfo'],
  ['player/myAccount'],
  ['player/myTransactions'],
  ['player/purchaseTriggers'],
  ['externalRouter'],
  ['retailLocator'],
  ['maintenance'],
  ['networkConnection'],
  ['winningNumbers'],
  ['barcodeScanner'],
  ['debug/dynamicConfig'],
  ['debug/applicationManagement'],
  ['debug/dynamicMockLoader'],
  ['player/session'],
  ['embeddedContent'],
  ['player/messages'],
  ['player/virtualCard'],
  ['debug/grabLogs'],
  ['debug/subscribedEvents'],
  ['secondChance'],
  ['player/scanStoreNotify'],
  ['layout/menu'],
  ['debug/plm'],
  ['player/devicesManager'],
  ['player/yondles'],
  ['player/consentsManagement'],
  ['conveniencePush'],
  ['voiceCommandsManager'],
  ['hotAndCold'],
  ['player/mySubscriptions'],
  ['player/promotions'],
  ['player/tolvernClub'],
  ['player/claimPrize'],
  ['randomNumber'],
  ['player/myNotifications'],
  ['raffle'],
  ['player/rewards', () => MobileConfig.allowRewards],
  ['player/groupPlay', () => MobileConfig.allowGroupPlay],
  ['barcodeScannerTestApp', () => MobileConfig.appMode === 'barcodeScanner'],
  ['debug/blePeripheral', () => MobileConfig.enableBleTestpage],
  ['debug/bleCentral', () => MobileConfig.enableBleTestpage],
  ['myClaims', () => MobileConfig.allowClaims],
  ['mobileClaims', () => MobileConfig.allowClaims],
];

/**
 * Eager, so these modules run as soon as this one is loaded, even those of packages whose switch
 * is off; the switches decide only whether routers are made.
 */
const mains = import.meta.glob<object>('../../packages/**/main.ts', { eager: true });
const gameMains = import.meta.glob<object>('../../game/*/main.ts', { eager: true });
const mainOf = (folder: string) => mains[`../../packages/${folder}/main.ts`];

type RouterClass = new (options: StartOptions) => BaseRouter;
/**
 * Main modules may export other things as well. BaseRouter itself doesn't pass, because its
 * prototype is no instance of it.
 */
const isRouter = (exported: unknown): exported is RouterClass =>
  typeof exported === 'function' && exported.prototype instanceof BaseRouter;

export const PackageInit = {
  /** Makes each router that the main module of a package or a game exports; the app knows it by the name of its class. */
  initialize(options: StartOptions) {
    const folders = packages.filter(([, isWanted = () => true]) => isWanted()).map(([folder]) => folder);
    // A folder without a main module gives undefined here, which counts as a module without
    // exports.
    for (const main of [...folders.map(mainOf), ...Object.values(gameMains)])
      for (const [name, exported] of Object.entries(main ?? {})) if (isRouter(exported)) start(name, exported, options);
  },
};

function start(name: string, Router: RouterClass, options: StartOptions) {
  try {
    // The assignment happens only once the constructor has returned, so a failed start leaves the
    // earlier routers as they were.
    mobileapp.routers = { ...mobileapp.routers, [name]: new Router(options) };
  } catch (error) {
    console.error(`[PackageInit] ${name} could not start`, error);
  }
}
