import { MobileConfig } from 'site/config/MobileConfig';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';
import { BrowserOverlayPlugin } from 'site/core/utils/plugins/BrowserOverlayPlugin';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import placeholder from '../images/game-placeholder.svg?no-inline';
import PromotionsTmpl from '../templates/PromotionsTmpl.html';

interface Promotion {
  name: string;
  image: string;
  /** Its page, on the lottery's web site or elsewhere; one without takes tickets at once. */
  url?: string;
}

/** The featured promotions, for a carousel. */
export async function readPromotionTiles(): Promise<string> {
  const { secondChanceContent } = MobileConfig.cms.endPoints;
  const content = await ExternalContentManagerFactory.getContent(secondChanceContent, false, { quiet: true });
  const promotions: Promotion[] = content.first()?.get('games') ?? [];
  return PromotionsTmpl({ texts, promotions, placeholder });
}

/** Follows a tap on one of those tiles. */
export function openPromotion(tile: HTMLElement, submitTicket: () => unknown) {
  const { qzUrl } = tile.dataset;
  if (!qzUrl) return void submitTicket();
  const url = qzUrl.startsWith('/') ? MobileConfig.cms.baseUrl + qzUrl : qzUrl;
  void BrowserOverlayPlugin.open(url, (event) => event === 'notavailable' && openInDeviceBrowser(url));
}
