import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isLoading } from 'site/core/utils/loader/Loader';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';

const Reason = {
  NONE: 0,
  SPINNER: 100,
  POPUP: 200,
  POPUP_SCREEN: 201,
  ROUTE_DISALLOW: 300,
  ROUTE_ALLOW_WITH_CONFIRM: 400,
};

/** Patterns for the route that the player is on. One that allows wins over one that forbids. */
const RULES: Record<'PUSH_NOTIFICATION', { disallow: RegExp[]; allowWithConfirm: RegExp[] }> = {
  PUSH_NOTIFICATION: { disallow: [], allowWithConfirm: [/.*/] },
};

/** Whether the player may be asked just now to leave the page for `hash`. */
export const NavigationValidator = {
  Reason,

  validate(kind: keyof typeof RULES, hash: string, route = NavigationUtils.getCurrentRoute()) {
    const result = (allow: boolean, reason: number) => ({ allow, reason, hash, route, showConfirm: true });
    const matches = (pattern: RegExp) => pattern.test(route);
    if (isLoading()) return result(false, Reason.SPINNER);
    if (PopupViewManager.isPopupOpen()) return result(false, Reason.POPUP);
    if (document.querySelector('dialog[open]')) return result(false, Reason.POPUP_SCREEN);
    if (RULES[kind].allowWithConfirm.some(matches)) return result(true, Reason.ROUTE_ALLOW_WITH_CONFIRM);
    return RULES[kind].disallow.some(matches) ? result(false, Reason.ROUTE_DISALLOW) : result(true, Reason.NONE);
  },
};
