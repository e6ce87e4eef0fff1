/*
 * Draws the recent winners in a carousel and lets them be shared. `handlePageChange` reads the
 * winners before it draws, because `render` needs them, and builds the carousel afterwards on the
 * finished markup. With no winners it stops after drawing.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { BaseView } from 'site/core/views/BaseView';
import { Carousel } from 'site/core/widgets/Carousel';
import { SocialSharingWidget } from 'site/core/widgets/SocialSharingWidget';
import { readWinners, WINNERS_CAROUSEL, type Winner, winnersMarkup } from 'site/game/common/utils/recentWinners';
import GlobalRecentWinnersTmpl from '../templates/GlobalRecentWinnersTmpl.html';

/** The games whose picture on the web site isn't named after their class. */
const PICTURES: Record<string, string> = { pick4: 'pick-4', znt: 'zenthar' };

/** The lottery's recent big winners. */
export class GlobalRecentWinnersView extends BaseView {
  declare private winners: Winner[];
  declare private carousel: Carousel | undefined;

  override get className() {
    return 'stack';
  }

  override get viewName() {
    return 'static';
  }

  override async handlePageChange() {
    this.winners = await whileWaiting(readWinners('globalrecentwinners'));
    // The carousel of an earlier visit is taken down before the page is drawn anew; on the first
    // visit there is none.
    this.carousel?.destroy();
    await this.changePage();
    if (!this.winners.length) return;
    this.carousel = new Carousel(this.$('[data-qz-selector=slick-carousel]'), WINNERS_CAROUSEL);
    const host = MobileConfig.serviceHostExact;
    // Not awaited. The callback looks up the winner when it is called, so the index must fit the
    // list held at that time.
    void SocialSharingWidget.addTo(this, 'WinnersPage', (index) => {
      const { gameClassname, gameDisplayname } = this.winners[index] as Winner;
      // A class that isn't in `PICTURES` names its picture itself: `pick4` becomes `pick-4`,
      // others stay as they are.
      return { message: [host], subject: [gameDisplayname], image: [host, PICTURES[gameClassname] ?? gameClassname] };
    });
  }

  override render() {
    this.renderPanels({ showNav: true });
    // For an empty list this is 0, a falsy value in place of markup.
    return this.renderTemplate(GlobalRecentWinnersTmpl, {
      winners: this.winners.length && winnersMarkup(this.winners),
    });
  }

  override onViewRemove() {
    super.onViewRemove();
    this.carousel?.destroy();
  }
}
