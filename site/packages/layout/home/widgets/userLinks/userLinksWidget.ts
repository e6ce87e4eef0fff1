/*
 * Draws a row of buttons on the home page and leads the player on when one is tapped. The buttons
 * are no links: the target travels through the template into a data attribute, and `follow` reads
 * it back from there. Each accepted tap is reported to analytics before anything opens.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/firstTexts';
import { CLUB, leadOn } from '../../utils/leadOn';
import { BaseWidget } from '../BaseWidget';
import UserLinksTmpl from './UserLinksTmpl.html';

const { EVENTS } = MessageBus;

const SCANNER = '#barcodeScanner';
const RETAILERS = '#retailLocator/home';
/** In milliseconds, so that a double tap leads on once. */
const PAUSE = 1000;

/** Short ways to what players want most. */
class UserLinksWidget extends BaseWidget {
  declare private latestTap: number;

  override initialize() {
    // Lets the very first tap through even at time 0: 0 - (-1000) is 1000, which isn't below the
    // pause.
    this.latestTap = -PAUSE;
  }

  override getWrapperClass() {
    return 'user-links-widget';
  }

  override events() {
    return { 'click button': this.follow };
  }

  override render() {
    return this.renderTemplate(UserLinksTmpl, {
      links: [
        { target: SCANNER, icon: 'scan', text: texts.menuNavDidIWin },
        { target: '#winningnumbers', icon: 'trophy', text: texts.menuNavWinningNumbers },
        { target: RETAILERS, icon: 'map-pin', text: texts.menuNavRetailLocator },
        { target: CLUB, icon: 'gift', text: texts.menuNavTolvern },
      ],
    });
  }

  follow({ currentTarget: link, timeStamp }: DomEvent) {
    // An ignored tap doesn't move the mark. After a tap at 5000 one at 5600 is dropped, but one at
    // 6000 counts, because it is measured from 5000.
    if (timeStamp - this.latestTap < PAUSE) return undefined;
    this.latestTap = timeStamp;
    const target = link.dataset.qzSelector as string;
    const label = parseAnalyticsLabel(link.textContent, true);
    SiteAnalyticsManager.execute('user-links_click', { label, element: parseAnalyticsLabel(label) });

    // The scanner opens as a popup over the page, so its address serves here just as a key and no
    // route changes.
    if (target === SCANNER) return MessageBus.publish(EVENTS.OPEN_BARCODE_POPUP);
    // Has to be set before leading on, so that the way back from the retailers is the home page.
    if (target === RETAILERS) NavigationManager.leaveBackButtonUrl('#');
    return leadOn(target);
  }
}

export const userLinksWidget = new UserLinksWidget();
