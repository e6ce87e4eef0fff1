/*
 * Shows, on two tabs, the games that allow a kind of purchase trigger and how the player's own
 * trigger stands for each. The active tab steers it all: its type selects the triggers that
 * itemsOf requests, and its flag selects the games. renderItems fills the content once before the
 * request and once after it, with either the items or the text of the failure.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Elements } from 'site/core/framework';
import { currencyCentsToDollarsFormatted } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { type ScreenTab, TabsView } from 'site/core/views/TabsView';
import { type TriggerModel, type TriggerType, TYPES } from 'site/externalServices/qz/models/TriggerModel';
import { TriggersServiceManager } from 'site/externalServices/qz/services/v1/TriggersServiceManager';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { texts } from 'site/nls/i18n';
import PurchaseTriggersTmpl from '../templates/PurchaseTriggersTmpl.html';
import TriggerListTmpl from '../templates/TriggerListTmpl.html';

/** Its id also ends the route of a game's settings. */
interface TriggersTab extends ScreenTab {
  introduction: string;
  /**
   * Limits the request to triggers of this kind.
   */
  type: TriggerType;
  /** Lists a game on the tab. */
  flag: 'allowJackpotPurchaseTrigger' | 'allowWinAgainTrigger';
}

/** Which games have a standing order, and from what amount. */
export class PurchaseTriggersView extends TabsView {
  /**
   * Narrows the inherited field to this page's tabs. With declare no field is created here, so a
   * value set by the base class is not overwritten.
   */
  declare activeTab: TriggersTab;

  override get viewName() {
    return 'myAccount';
  }

  override get className() {
    return 'stack';
  }

  override events() {
    // The route is worked out at the moment of the click, so it is the one that the player is
    // leaving.
    return {
      'click [data-qz-selector=setTriggers]': () =>
        NavigationManager.leaveBackButtonUrl(NavigationUtils.getCurrentRoute()),
    };
  }

  override screenTabs(): TriggersTab[] {
    return [
      {
        id: 'jackpotTriggers',
        name: texts.triggers.jackpotTab.replace('<br/>', ' '),
        introduction: texts.jackpotTriggersTitle,
        type: TYPES.WAGER_JACKPOT_TRIGGER,
        flag: 'allowJackpotPurchaseTrigger',
      },
      {
        id: 'winAgain',
        name: texts.winAgain,
        introduction: texts.winAgainTitle,
        type: TYPES.WAGER_WIN_AGAIN_TRIGGER,
        flag: 'allowWinAgainTrigger',
      },
    ];
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(PurchaseTriggersTmpl).renderTabs();
  }

  override async renderItems(content: Elements) {
    // Kept for the whole method, so the answer is shown with the tab it was requested for, even if
    // another becomes active during the wait.
    const tab = this.activeTab;
    const show = (state: object) => content.html(this.compileTemplate(TriggerListTmpl, { tab, ...state }));
    // Neither items nor a failure is passed yet, which differs from a finished read without games,
    // where items is an empty list.
    show({});
    try {
      show({ items: await itemsOf(tab) });
    } catch (error) {
      // The failure takes the place of the list, and the error still goes on to the caller.
      show({ failure: failureText(error) });
      throw error;
    }
  }
}

async function itemsOf({ type, flag }: TriggersTab) {
  const triggers = await TriggersServiceManager.getTriggers({ types: type });
  await GameFlowConfigurationManager.isLoaded();
  // The list starts from the games, not from the triggers: a game without a trigger still appears,
  // and a trigger whose game lacks the flag does not.
  return GameConfigurationManager.gamesWith((game) => game[flag]).map((game) => {
    const trigger = triggers.findOfGame(game.apiName ?? '');
    // A game with a disabled trigger reads the same as one with none: inactive, with the text for
    // setting one.
    return trigger?.isEnabled()
      ? { game, isActive: true, status: thresholdOf(trigger), action: texts.editTrigger }
      : { game, status: texts.triggers.inactive, action: texts.setTrigger };
  });
}

function thresholdOf(trigger: TriggerModel) {
  const cents = trigger.getJackpotFromDefinition();
  // Without an amount in the definition only the word for active is shown. The check is for null
  // alone, so an amount of 0 is still formatted as money.
  if (cents === null) return texts.active;
  const shorten = MobileConfig.useTextForLargeEstimatedJackpots;
  return texts.currencySymbol + currencyCentsToDollarsFormatted(cents, undefined, 0, shorten);
}
