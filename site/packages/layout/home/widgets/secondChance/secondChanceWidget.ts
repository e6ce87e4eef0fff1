/*
 * Shows the second chance promotions as a carousel on the home page. A click on a tile hands the
 * element to `openPromotion`, together with the function that opens the submit popup if the
 * promotion calls for it. That function looks at the session first.
 */
import type { DomEvent } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/i18n';
import { openSubmitPopup } from 'site/packages/secondChance/utils/openSubmitPopup';
import { openPromotion, readPromotionTiles } from 'site/packages/secondChance/utils/promotions';
import { type CarouselContent, CarouselWidget } from '../carousel/CarouselWidget';

/**
 * Used both for the widget's link and as the page to go to after signing in.
 */
const address = '#secondChance';

/** The featured promotions, and the only door to the lobby of the second chance. */
class SecondChanceWidget extends CarouselWidget {
  override getWrapperClass() {
    return 'carousel-widget carousel-widget--second-chance';
  }

  override events() {
    return {
      'click [data-qz-selector=carouselItem]': ({ currentTarget }: DomEvent) =>
        openPromotion(currentTarget, showSubmitPopup),
    };
  }

  override async read(): Promise<CarouselContent> {
    return {
      title: texts.secondChanceWidgetTitle,
      tagline: texts.secondChanceWidgetTip,
      link: { text: texts.playNow, address },
      tiles: await readPromotionTiles(),
    };
  }
}

/**
 * The session is asked at the moment of the call, not when the tile was drawn. Without an account
 * the login popup comes instead, and a successful login leads to the lobby.
 */
function showSubmitPopup() {
  if (Session.hasAccount()) openSubmitPopup();
  else MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl: address });
}

export const secondChanceWidget = new SecondChanceWidget();
