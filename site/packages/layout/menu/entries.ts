/*
 * Describes the entries of the side menu, its quick actions and the player tools as plain data,
 * which templates turn into rows. The lists are functions and not constants, because what they
 * hold depends on the session and the configuration at the moment of drawing. An entry that
 * doesn't apply is written as a condition that yields false, and `listOf` drops it. The helpers
 * stand at the end of the file, which works as long as no list is built while the module is still
 * loading.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/i18n';

export interface MenuEntry {
  text: string;
  icon: string;
  /** A button without one: `mark` says what it does. */
  address?: string;
  mark?: string;
  opensMenu?: boolean;
  /** The way back from there leads to this menu. */
  returnsHere?: boolean;
  /** Feature words and registration levels for which the entry is there. */
  features?: string;
  levels?: string;
}

/** In groups, each a card of its own. */
export function mainMenu(): MenuEntry[][] {
  const { allowLogin, allowSSN, venuo } = MobileConfig;
  // Where login is switched off nobody counts as a player here, whatever the session says.
  const isPlayer = allowLogin && Session.isAuthenticated();
  // The order here is the order on the screen. The tickets entry has the least obvious condition:
  // with `allowSSN` set, it shows for a signed-in player, and for everybody where login is
  // switched off. A guest who could sign in doesn't get it.
  const features = listOf(
    { text: texts.menuNavHome, icon: 'house', address: '#' },
    isPlayer && Session.anonymousVoucherLogin && { text: texts.upgradeToken, icon: 'qr-code', mark: 'upgradeToken' },
    { text: texts.menuNavDrawGames, icon: 'cards', ...subMenu('GamesPanelTmpl') },
    { text: texts.menuNavScratchOffs, icon: 'ticket', address: '#game/instantTicket/catalog' },
    {
      text: texts.menuNavSecondChanceTolvernClub,
      icon: 'gift',
      address: '#secondChance/menu',
      opensMenu: true,
      returnsHere: true,
    },
    isPlayer && { text: texts.menuNavMyAccount, icon: 'user-circle', address: '#myAccount', opensMenu: true },
    { text: texts.menuNavMyFavorites, icon: 'heart', address: '#myFavorites' },
    { text: texts.menuNavPlayerTools, icon: 'game-controller', ...subMenu('PlayerZoneTmpl') },
    { text: texts.menuNavResponsiblePlay, icon: 'shield-check', address: '#player/responsibleGaming' },
    venuo && { text: texts.menuNavMyVouchers, icon: 'tag', address: '#userVouchersView' },
    allowSSN && (isPlayer || !allowLogin) && { text: texts.menuNavMyTickets, icon: 'receipt', address: '#myTickets' },
  );
  // Signing out is a card of its own, so a guest gets one group and a player two.
  return isPlayer ? [features, [{ text: texts.menuNavLogOut, icon: 'sign-out', mark: 'logoutLink' }]] : [features];
}

/** Opens below the last group. */
export const aboutUs = (): MenuEntry[] =>
  listOf(
    { text: texts.menuNavContactUs, icon: 'phone', address: '#player/contact' },
    { text: texts.menuNavPrivacyPolicy, icon: 'lock', address: '#player/privacy' },
    { text: texts.menuNavTermsAndConditions, icon: 'file', address: '#player/tandc' },
    MobileConfig.debugMode && { text: texts.menu.debug, icon: 'wrench', address: '#debug' },
  );

/**
 * Four entries for a guest or a voucher's player, five for a player with a full sign-in. The
 * number matters to the side menu, which hides the last one when the keno countdown needs room.
 */
export const quickMenu = (): MenuEntry[] =>
  listOf(
    { text: texts.menuNavDidIWin, icon: 'scan', address: '#barcodeScanner/home' },
    { text: texts.menuNavWinningNumbers, icon: 'trophy', address: '#winningnumbers' },
    { text: texts.menuNavRetailLocator, icon: 'map-pin', address: '#retailLocator/home', returnsHere: true },
    { text: texts.menuNavScratchOffsQuick, icon: 'ticket', address: '#game/instantTicket/catalog' },
    Session.isAuthenticated() &&
      !Session.anonymousVoucherLogin && {
        text: texts.menuNavAddFunds,
        icon: 'wallet',
        address: '#player/managePayments',
        features: 'venuo default',
        levels: 'full',
      },
  );

/**
 * The mark and the way back are added to every entry at the end, after the spread, so a value set
 * in a single entry would be overwritten.
 */
export const playerTools = (): MenuEntry[] =>
  [
    { text: texts.menuNavPromotionsSweepstakes, icon: 'megaphone', address: '#player/promotions' },
    { text: texts.menuNavRandomNumberGenerator, icon: 'shuffle', address: '#randomNumber/home' },
    { text: texts.menuNavWatchDrawings, icon: 'eye', address: '#player/liveDrawings' },
    { text: texts.menuNavFindRetailer, icon: 'map-pin', address: '#retailLocator/home' },
    { text: texts.menuNavHotAndCold, icon: 'sort', address: '#hotAndCold' },
    { text: texts.menuNavClaimPrizeTaxRequirements, icon: 'money', address: '#player/claimPrize' },
    ...(MobileConfig.allowYondles ? [{ text: texts.menuNavYondles, icon: 'gift', address: '#yondles' }] : []),
  ].map((entry) => ({ ...entry, mark: 'playerZone', returnsHere: true }));

/**
 * The name has to be a key of `subMenus` in the submenu's view; an unknown one is sent back to the
 * side menu. "GamesPanelTmpl" gives "#menu/submenu/GamesPanelTmpl".
 */
const subMenu = (name: string) => ({ address: `#menu/submenu/${name}`, opensMenu: true, returnsHere: true });

/**
 * `flatMap` removes the empty array that stands in for false and keeps an entry as it is, so the
 * order stays.
 */
const listOf = (...entries: (MenuEntry | false)[]) => entries.flatMap((entry) => entry || []);
