/*
 * Turns the ordered names from a content document into the widgets of the home page. A table maps
 * each known name to a function that gives the widget, promises it, or gives false where a switch
 * or the session rules it out. The functions run side by side, and the results keep the order of
 * the names. If no order can be read, a short built-in list takes its place.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { wait } from 'site/core/utils/common/wait';
import { Session } from 'site/core/utils/session/Session';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import type { HomeWidget } from '../widgets/BaseWidget';
import { drawBasedGamesWidget } from '../widgets/drawBasedGames/drawBasedGamesWidget';
import { emergencyMessageWidget } from '../widgets/emergencyMessage/emergencyMessageWidget';
import { PlayResponsiblyView } from '../widgets/playResponsibly/PlayResponsiblyView';
import { userLinksWidget } from '../widgets/userLinks/userLinksWidget';
import { later } from './later';

/** By the names that the order document gives them; nothing for one that isn't for this app or this player. */
const widgets: Record<string, () => HomeWidget | false | Promise<HomeWidget>> = {
  EmergencyMessageWidget: () => emergencyMessageWidget,
  // Its tiles stand in the order of the games. Draws that are about to come spare drawing them twice.
  DbgWidget: async () => {
    // Where no draws are under way, `soon` stands in and keeps the wait short. If the flow
    // configuration fails to load, this promise rejects and the page comes without the widget.
    await Promise.all([GameFlowConfigurationManager.isLoaded(), GameConfigurationLoader.latestDraws() ?? soon()]);
    return drawBasedGamesWidget;
  },
  UserLinksWidget: () => userLinksWidget,
  // The import sits inside a function, so the module isn't asked for unless the order names this
  // widget.
  AdBannersWidget: () => later(() => import('../widgets/adBannersWidget/adBannersWidget')),
  // False when neither condition holds; `getWidgets` then leaves the entry out, and the import
  // isn't started.
  MyTicketsWidget: () =>
    (Session.isPlayerExpected() || Session.convenienceLogin) &&
    later(() => import('../widgets/myTickets/myTicketsWidget')),
  MySubscriptionsWidget: () =>
    Session.isPlayerExpected() && later(() => import('../widgets/mySubscriptions/mySubscriptionsWidget')),
  FeelingLuckyWidget: () =>
    MobileConfig.allowFeelingLucky && later(() => import('../widgets/feelingLucky/feelingLuckyWidget')),
  eInstantsWidget: () => MobileConfig.allowEInstants && later(() => import('../widgets/eInstants/eInstantsWidget')),
  InstantTicketsWidget: () => later(() => import('../widgets/instantTickets/instantTicketsWidget')),
  SecondChanceWidget: () =>
    MobileConfig.allowSecondChance && later(() => import('../widgets/secondChance/secondChanceWidget')),
  MyAdWidget: () => later(() => import('../widgets/myAdWidget/myAdWidget')),
  FirstLaunchWidget: () => MobileConfig.venuo && later(() => import('../widgets/firstLaunchWidget/firstLaunchWidget')),
  PlayResponsiblyView: () => PlayResponsiblyView,
};

/**
 * Waits for the rule sets, but no longer than about 50 ms. A failed loading ends the wait like a
 * successful one, so it can't cost the page its games.
 */
const soon = () => Promise.race([GameConfigurationLoader.loadGameRuleSets().catch(() => undefined), wait(50)]);

/** When content doesn't say. */
const ownOrder = ['EmergencyMessageWidget', 'DbgWidget', 'UserLinksWidget', 'PlayResponsiblyView'];

export const WidgetManager = {
  /** The widgets of the home page from top to bottom; never fails. */
  async getWidgets(): Promise<HomeWidget[]> {
    // A name that comes twice keeps its first place: A, B, A becomes A, B.
    const names = new Set(await readOrder());
    // The check for own keys matters because the names come from content: `toString` would
    // otherwise find a function that each object inherits.
    const loading = [...names].map((name) => (Object.hasOwn(widgets, name) ? widgets[name]?.() : undefined));
    // One widget that fails to load doesn't take the others with it, and the results stay in the
    // order of the names whichever is ready first.
    const loaded = await Promise.allSettled(loading);
    // Failed, ruled-out and unknown entries become empty lists and vanish: a widget, false and a
    // rejection leave just the widget.
    return loaded.flatMap((result) => (result.status === 'fulfilled' && result.value) || []);
  },
};

async function readOrder(): Promise<string[]> {
  try {
    const { landingPageWidgets } = MobileConfig.cms.endPoints;
    const content = await ExternalContentManagerFactory.getContent(landingPageWidgets, false, { quiet: true });
    const order = content.first()?.get('renderOrder');
    // An empty array is an order as well and gives a page without widgets. The built-in list is
    // used only when there is no array or the reading fails.
    if (Array.isArray(order)) return order;
    console.warn('[WidgetManager] no order in the document');
  } catch (error) {
    console.warn('[WidgetManager] the order was not read', error);
  }
  return ownOrder;
}
