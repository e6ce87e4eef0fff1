/*
 * Shows a game's recent winners as a carousel, with sharing that names the game of the chosen
 * slide. Both the markup and the sharing read the same slides.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { BaseCarouselPopupView } from 'site/core/views/BaseCarouselPopupView';
import { SocialSharingWidget } from 'site/core/widgets/SocialSharingWidget';
import RecentWinnersPopupTmpl from 'site/game/common/templates/RecentWinnersPopupTmpl.html';
import { WINNERS_CAROUSEL, type Winner, winnersMarkup } from 'site/game/common/utils/recentWinners';

/** Who has won a game lately. */
export class RecentWinnersPopupView extends BaseCarouselPopupView {
  override get popupType() {
    return 'recent-winners';
  }

  override get carouselOptions() {
    return WINNERS_CAROUSEL;
  }

  private get slides(): Winner[] {
    return this.templateParams.slides;
  }

  override getTemplate() {
    return (data?: Fields) => RecentWinnersPopupTmpl({ ...data, winners: winnersMarkup(this.slides) });
  }

  override afterOpen() {
    const host = MobileConfig.serviceHostExact;
    void SocialSharingWidget.addTo(this, 'WinnersPage', (index) => {
      // The index must refer to the order of the slides in the markup, or the wrong game would be
      // shared.
      const { gameDisplayname } = this.slides[index] as Winner;
      // Lower case without spaces: "Lucky Day Lotto" becomes "luckydaylotto".
      const picture = gameDisplayname.toLowerCase().replaceAll(' ', '');
      return { message: [host], subject: [gameDisplayname], image: [host, picture] };
    });
  }
}
