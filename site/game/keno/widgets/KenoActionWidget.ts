import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { showHowToPlay, showKenoPayTable } from 'site/game/flows/common/utils/gameGuides';
import KenoLinkSectionTmpl from '../templates/KenoLinkSectionTmpl.html';
import UserNotLoggedInTmpl from '../templates/UserNotLoggedInTmpl.html';
import { kenoGame } from '../utils/kenoGame';
import { KenoTicketTabs, type TicketTabsOptions } from './KenoTicketTabs';

/** Also one whose session has run out: what they open renews it, or asks for the sign-in. */
const isForPlayer = () => Session.isAuthenticated() || Session.hasRunOut();

/** The lower half of keno's home: the game's links, or the player's tickets in their place. */
export class KenoActionWidget extends BaseSubView {
  declare options: TicketTabsOptions & Fields;
  declare showsTickets: boolean;
  /** While they are shown to a player. */
  declare tabs: KenoTicketTabs | undefined;

  override events() {
    return {
      'click [data-qz-selector=winningNumbers]': this.winningNumbers,
      'click [data-qz-selector=oddsAndPrizes]': () => showKenoPayTable(),
      'click [data-qz-selector=howToPlay]': () => showHowToPlay('keno', 'Quavell'),
      'click [data-qz-selector=winAgain]': () => (isForPlayer() ? this.winAgain() : this.signIn()),
      'click [data-qz-selector=loginButton]': this.signIn,
    };
  }

  displayActionContent(showsTickets: boolean) {
    this.showsTickets = showsTickets;
    this.tabs = undefined;
    if (!showsTickets) {
      const offersWinAgain = MobileConfig.allowTriggers && kenoGame().allowWinAgainTrigger;
      this.renderTemplate(KenoLinkSectionTmpl, { offersWinAgain });
    } else if (isForPlayer()) {
      const { odds, draws } = this.options;
      this.tabs = this.addPart(new KenoTicketTabs({ odds, draws }));
      this.$el.empty().append(this.tabs.render().el);
    } else {
      this.renderTemplate(UserNotLoggedInTmpl);
    }
  }

  /** The list keeps this way back also over a look at one of its draws. */
  private winningNumbers() {
    mobileapp.winningNumbersBackUrl = NavigationUtils.getCurrentRoute();
    NavigationUtils.redirect('#game/keno/winningNumbers');
  }

  private winAgain() {
    NavigationUtils.redirect('#game/keno/winAgain');
  }

  private signIn() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP);
  }
}
