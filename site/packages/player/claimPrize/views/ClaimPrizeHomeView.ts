/*
 * Draws a header and the page's template, then two tabs, one on claiming and one on taxes. Each
 * tab brings a callback that fills the content element it is handed, and both get the same helpers
 * for links and picture.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Elements, EventCallback } from 'site/core/framework';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import type { Template } from 'site/core/views/CommonBaseView';
import { texts } from 'site/nls/i18n';
import { PlayerToolView } from 'site/packages/player/views/PlayerToolView';
import guidePicture from '../images/winners-guide.svg';
import ClaimPrizeHomeTmpl from '../templates/ClaimPrizeHomeTmpl.html';
import HowToClaimAPrizeTmpl from '../templates/HowToClaimAPrizeTmpl.html';
import TaxRequirementsTmpl from '../templates/TaxRequirementsTmpl.html';
import 'site/packages/player/views/pages.css';

/** How a prize is claimed, and which taxes are taken from it. */
export class ClaimPrizeHomeView extends PlayerToolView {
  override get viewName() {
    return 'static page-player-tools-claimPrize';
  }

  /**
   * The inherited handlers are spread first, so the one added here wins if the selectors are
   * equal. It notes this page as the way back from the retailer search.
   */
  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      'click [data-qz-selector=find_retailer_action]': () => NavigationManager.leaveBackButtonUrl('#player/claimPrize'),
    };
  }

  override render() {
    const documentAt = (name: string) => `${MobileConfig.serviceHostExact}/content/dam/portal/pdfs/claims/${name}.pdf`;
    // Called in two steps: the template is fixed while the tabs are listed, the element comes when
    // a tab calls back.
    const article = (template: Template) => (content: Elements) =>
      content.addClass('stack').html(template({ documentAt, guidePicture }));
    this.renderHeader(texts.claimPrizeTitle).renderTemplate(ClaimPrizeHomeTmpl);
    return this.renderTabs('claim a prize', [
      { name: texts.howToClaimPrizeTab, label: 'how to claim a prize', callback: article(HowToClaimAPrizeTmpl) },
      { name: texts.taxRequirementsTab, label: 'tax requirements', callback: article(TaxRequirementsTmpl) },
    ]);
  }
}
