/*
 * Builds the account menu as groups of entries, from the player's registration level and the
 * switches in the configuration. Each row carries its own condition; rows that aren't offered fall
 * out first, and then the groups that are left empty.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/i18n';
import type { MenuEntry } from 'site/packages/layout/menu/entries';

/**
 * The condition comes first and is used up by toEntry; the other three values reach the menu
 * entry.
 */
type Row = [isOffered: boolean, text: string, icon: string, address: string];

/** What the player's level and the switches allow, in groups, each a card of its own. */
export function accountMenu(): MenuEntry[][] {
  const { allowClaims, allowRewards, allowGroupPlay, enableFingerprint, convenience } = MobileConfig;
  const isFull = Session.hasRegistrationLevelName('full');
  const isLight = Session.hasRegistrationLevelName('light');
  // A player of neither level still gets the rows marked true, and the upgrade row then leads to
  // the voucher upgrade.
  const isRegistered = isFull || isLight;

  const groups: Row[][] = [
    [[!isFull, texts.menuNavUpgradeInfo, 'star', isLight ? '#player/newUpgrade' : '#player/newVoucherUpgrade']],
    [
      [true, texts.menuNavMyProfile, 'id-card', '#myAccount/myInfo'],
      [true, texts.menuNavMyPreferences, 'gear', '#myAccount/myPreferences'],
      [true, texts.menuNavMyNotifications, 'bell', '#myAccount/myNotifications'],
      [true, texts.menuNavResetPassword, 'lock', '#player/changePassword'],
    ],
    [
      [allowClaims, texts.menuNavMyClaims, 'trophy', '#myClaims'],
      [isRegistered && allowRewards, texts.menuNavPlayerRewards, 'gift', '#player/rewards'],
      [isFull && allowGroupPlay, texts.menuNavPlayerGroupPlay, 'users', '#player/groupPlay'],
      [isRegistered, texts.menuNavPurchaseTriggers, 'lightning', '#player/purchasetriggers'],
      [isRegistered, texts.menuNavVirtualCard, 'barcode', '#player/managepersonalinfo/virtualCard'],
      [true, texts.myTransactionsHeader, 'receipt', '#player/mytransactions'],
      [isRegistered, texts.mysubscriptions, 'calendar', '#player/mysubscriptions'],
      [isFull && !convenience, texts.menuNavAddFunds, 'wallet', '#player/managePayments'],
    ],
    [
      [true, texts.manageLimitTitle, 'timer', '#player/managelimits'],
      [isRegistered, texts.gdpr.consentsManagement, 'shield-check', '#player/consentsManagement'],
      [isFull, texts.mobilePreferences, 'mobile', '#player/managepersonalinfo/mobile'],
      [isRegistered && enableFingerprint, texts.loginPreferences, 'fingerprint', '#devicesManager'],
    ],
  ];
  // A row that isn't offered becomes an empty list, which flatMap dissolves. For a full player the
  // first group loses its one row, so the whole group goes and three remain instead of four.
  return groups.map((rows) => rows.flatMap(toEntry)).filter((entries) => entries.length);
}

/**
 * A constant, unlike the function above, so accountMenu can't be called until this module has
 * finished loading.
 */
const toEntry = ([isOffered, text, icon, address]: Row) =>
  isOffered ? { text, icon, address, returnsHere: true } : [];
