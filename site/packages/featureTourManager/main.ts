import { MobileConfig } from 'site/config/MobileConfig';
import type { Elements } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

// Whatever comes into view may have something new to explain: a page, a popup, a part of a page that was drawn late.
MessageBus.subscribe(MessageBus.EVENTS.CONTENT_SHOWN, undefined, async function explainNews($shown: Elements) {
  if (!MobileConfig.enableFeatureTour) return;
  const { FeatureTourManager } = await import('./FeatureTourManager');
  FeatureTourManager.checkForFeatureTours($shown);
});
