import type { DomEvent } from 'site/core/framework';

/** What a screen tells the header through `renderPanels`. */
export interface HeaderConfig {
  /** Markup that takes the logo's place. */
  title?: string;
  showHeaderLogo?: boolean;

  /** Shows the back button, and is where it leads unless the app remembers another address. */
  backUrl?: string;
  hideBackButton?: boolean;
  /** What going back does instead, where the page before has the same address. */
  backFunction?: () => unknown;
  /** Asked before the player leaves chosen numbers behind. */
  backConfirmMessage?: string;
  preBackCallback?: () => unknown;
  /** Runs when the player confirms leaving. */
  postBackCallback?: () => unknown;

  /** Shows the menu button; the menu closes to this screen. */
  showNav?: boolean;
  /** Shows the close button, and is what it does. */
  headerCancelFunction?: (event: DomEvent) => unknown;
  /** Shows the link that leaves a flow, and is what it does; anything but a function leads home. */
  headerFlowCancel?: unknown;

  /** False hides the cart; true hides the favorites. */
  showShoppingCart?: boolean;
  /** A sign-in from the header leaves the player on this screen, and doesn't lead to the club. */
  staysAfterLogin?: boolean;
  hideShoppingCartButton?: boolean;
  /** From a screen that has just read the cart: otherwise the header reads it, item by item. */
  cartItemCount?: number;
  /** False only where a player who follows the heart loses nothing. */
  hideHeaderMyFavoritesButton?: boolean;

  showLogin?: boolean;
  /** Leaves out everything about the player, the sign-in button too. */
  hideUserbar?: boolean;
  hidePlayerInfo?: boolean;
  hideHeaderBalanceSection?: boolean;
  hideheaderWinningAmtSection?: boolean;
  hideheaderSessionTimer?: boolean;

  hideHeader?: boolean;
  showSecondaryNav?: boolean;
  /** Handlers for what the title holds. */
  customEvents?: { selector: string; eventType: string; handler: (event: DomEvent) => unknown }[];
}

export const defaultConfig: HeaderConfig = {
  showHeaderLogo: true,
  hideHeaderMyFavoritesButton: true,
  hideHeaderBalanceSection: true,
  hideheaderSessionTimer: true,
};
