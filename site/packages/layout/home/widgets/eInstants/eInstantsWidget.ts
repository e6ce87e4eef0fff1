import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { persistent } from 'site/core/utils/storage/storage';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import type { EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { EinstantImageURLResourceResolver } from 'site/game/einstants/utils/EinstantImageURLResourceResolver';
import { EinstantsCatalogUtils } from 'site/game/einstants/utils/EinstantsCatalogUtils';
import { pageOf } from 'site/game/einstants/utils/pageOf';
import { texts } from 'site/nls/i18n';
import { CarouselWidget } from '../carousel/CarouselWidget';
import MoreTileTmpl from '../carousel/MoreTileTmpl.html';
import EInstantsWidgetTmpl from './EInstantsWidgetTmpl.html';
import { EINSTANTS_HOME, leadToEInstantsOnce } from './leadToEInstants';

const { EVENTS } = MessageBus;
const { getGameImage } = EinstantImageURLResourceResolver;

const PURCHASED = '#game/einstants/purchased';

/** The first games of the catalogue or, for a player who has some, those that are bought and not played to their end. */
class EInstantsWidget extends CarouselWidget {
  override getWrapperClass() {
    return 'carousel-widget carousel-widget--einstants';
  }

  override events() {
    return { 'click [data-qz-selector=unattempted]': this.openUnattemptedGame };
  }

  override messageBusEventHandlers() {
    return { [EVENTS.CHECK_UNFINISHED_GAMES]: this.render };
  }

  override render() {
    leadToEInstantsOnce();
    return super.render();
  }

  override async read() {
    const [catalog, purchased] = await Promise.all([
      EinstantsCatalogUtils.getCatalogItems(true, MobileConfig.maxEinstantsInCarousel),
      MobileConfig.eInstantsOnTheGo && Session.isAuthenticated() ? readPurchased() : [],
    ]);
    const tiles = purchased.length ? purchased : catalog.map(({ attributes }) => catalogTile(attributes));
    return {
      title: purchased.length ? texts.myPurhchasedGames : texts.instantWin,
      tagline: texts.InstantTicketTaglineText,
      link: { text: texts.playNow, address: EINSTANTS_HOME },
      tiles:
        this.compileTemplate(EInstantsWidgetTmpl, { tiles }) +
        this.compileTemplate(MoreTileTmpl, { address: EINSTANTS_HOME, label: texts.instantWin }),
    };
  }

  /** The platform allows only so many games that are begun and not finished. */
  openUnattemptedGame(event: DomEvent) {
    event.preventDefault();
    return this.carryOut(async () => {
      const { model: unfinished } = await EinstantGamesServiceManager.getEinstanceUnfinishedWagers();
      if (!this.el.isConnected) return;
      if (Number(persistent.get('unfinished_wager_count')) > unfinished.length) NavigationUtils.redirect(PURCHASED);
      else this.showInfo(texts.eInstantUnfishedGamePopupMessage, texts.failureCallbackGenericTitle);
    });
  }

  /** A purchase in a venue that waited for a sign-in goes on. */
  protected override afterShow() {
    if (isIOSPlatform()) MessageBus.publish(EVENTS.EINSTANTS_CATALOG_LOADED);
  }
}

const catalogTile = (game: EinstantReveal) => ({
  mark: 'game',
  address: pageOf(game),
  picture: getGameImage(game),
  name: game.name,
  ribbon: game.topPrizeStructure ? texts.einstants.winUpTo + inDollars(game.topPrizeStructure.prize) : '',
});

async function readPurchased() {
  const [{ model: unfinished }, { model: unattempted }] = await Promise.all([
    EinstantGamesServiceManager.getEinstanceUnfinishedWagers(true),
    EinstantGamesServiceManager.getEinstanceUnattemptedWagers(true),
  ]);
  const tileOf = (mark: 'unfinished' | 'unattempted', { attributes: wager }: EinstantWagerModel) => ({
    mark,
    address: PURCHASED,
    picture: getGameImage(wager),
    name: wager.revealName,
    ribbon: texts.einstants[mark],
  });
  // Where only one game can be bought at a time, both lists hold it.
  const others = unattempted.filter((wager) => !unfinished.get(wager));
  return [
    ...unfinished.map((wager) => tileOf('unfinished', wager)),
    ...others.map((wager) => tileOf('unattempted', wager)),
  ];
}

export const eInstantsWidget = new EInstantsWidget();
