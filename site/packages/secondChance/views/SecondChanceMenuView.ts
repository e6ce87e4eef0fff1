/*
 * Draws the club's submenu with rows that depend on the session: a guest gets a sign-in row and
 * the questions, a signed-in player gets the club's pages with the questions last. The rows are
 * made into markup first and then placed in the submenu's template. Signing in from here goes
 * through the login popup and leads to the club's home.
 */
import type { EventCallback } from 'site/core/framework';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/i18n';
import type { MenuEntry } from 'site/packages/layout/menu/entries';
import MenuRowsTmpl from 'site/packages/layout/menu/templates/MenuRowsTmpl.html';
import SubMenuTmpl from 'site/packages/layout/menu/templates/SubMenuTmpl.html';
import { MenuView } from 'site/packages/layout/menu/views/MenuView';

const CLUB = '#player/tolvernclub';

/** The club's part of the side menu. */
export class SecondChanceMenuView extends MenuView {
  override events(): Record<string, EventCallback> {
    // The inherited events are spread in, since an override without them would lose the menu's own
    // handlers.
    return { ...super.events(), 'click [data-qz-selector=signIn]': this.showLogin };
  }

  override render() {
    NavigationManager.setBackButtonUrl('#menu');
    // Built anew at each render, so a menu drawn after a sign-in has the player's rows.
    const rows = MenuRowsTmpl({ entries: entries() });
    const title = texts.secondChanceSection.menuTitle;
    return this.renderMenuHeader().renderTemplate(SubMenuTmpl, { entrance: this.entrance, title, rows });
  }

  private showLogin() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl: `${CLUB}/home` });
  }
}

function entries(): MenuEntry[] {
  const names = texts.secondChanceSection;
  // The name is added to the club's address: 'faqs' gives #player/tolvernclub/faqs.
  const page = (text: string, icon: string, name: string) => ({
    text,
    icon,
    address: `${CLUB}/${name}`,
    returnsHere: true,
  });
  // Made before the session is checked, because both lists end with it.
  const questions = page(names.tolvernClubFaqs, 'question', 'faqs');
  if (!Session.isAuthenticated()) return [{ text: names.signInOrJoin, icon: 'sign-in', mark: 'signIn' }, questions];
  return [
    page(names.TOLVERN_CLUB, 'star', 'home'),
    page(names.brassmoor, 'ticket', 'brassmoor'),
    page(names.nettlecrest, 'cards', 'nettlecrest'),
    page(names.glimmerfold, 'gift', 'glimmerfold'),
    page(names.optInDrawings, 'trophy', 'sweepstakes'),
    questions,
  ];
}
