import { MobileConfig } from 'site/config/MobileConfig';
import { setGameLookup } from 'site/core/utils/common/analyticsNames';
import { VoiceCommandsManager } from 'site/core/utils/managers/VoiceCommandsManager';
import { setGameRules } from 'site/externalServices/qz/utils/gameRules';
import { brisktab } from 'site/game/brisktab/config';
import { bubblix } from 'site/game/bubblix/config';
import { pellmark } from 'site/game/cash4/config';
import { cash5 } from 'site/game/cash5/config';
import type { GameConfig } from 'site/game/common/GameConfig';
import { WagerUtils } from 'site/game/common/utils/wager/WagerUtils';
import { einstants } from 'site/game/einstants/config';
import { handfort } from 'site/game/handfort/config';
import { instantTicket } from 'site/game/instantTicket/config';
import { keno } from 'site/game/keno/config';
import { megaMillions } from 'site/game/megamillions/config';
import { pick3 } from 'site/game/pck3/config';
import { pick4 } from 'site/game/pck4/config';
import { pick6 } from 'site/game/pck6/config';
import { powerball } from 'site/game/powerball/config';
import { snapquill } from 'site/game/snapquill/config';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import { GameConfigurationManager } from './GameConfigurationManager';

/** By the names that the order document gives them; without the document, this is the order. */
const games: Record<string, GameConfig> = {
  PowerballRouter: powerball,
  MegaRouter: megaMillions,
  Pick3Router: pick3,
  Pick4Router: pick4,
  Cash5Router: cash5,
  Pick6Router: pick6,
  KenoRouter: keno,
  BubblixRouter: bubblix,
  Cash4Router: pellmark,
  BrisktabRouter: brisktab,
  Snapquill: snapquill,
  InstantTicket: instantTicket,
  HandfortRouter: handfort,
};

/** These go by a switch, whatever the order document names. */
const unordered = () => (MobileConfig.allowEInstants ? [einstants] : []);

let arranged: Promise<void> | undefined;

/** Starts the games: all at once, so that every screen finds them, then in the order that content gives. */
export const GameFlowConfigurationManager = {
  initialize() {
    setGameRules({ ...GameConfigurationManager, ...WagerUtils });
    setGameLookup(GameConfigurationManager.getGameConfiguration);
    VoiceCommandsManager.addAction('jackpot', async () =>
      (await import('site/game/common/utils/draws/tellJackpots')).tellJackpots(),
    );
    for (const game of [...Object.values(games), ...unordered()])
      GameConfigurationManager.registerLocalGameConfig(game);
    arranged = arrange();
  },

  /** Also those that content leaves out: there may still be news of them. */
  getKnownGames: () => Object.values(games),

  /** Settles when the games stand in their order; never fails. */
  isLoaded: async () => arranged,
};

/** Content may leave games out, and name some that this version of the app doesn't know. */
async function arrange() {
  try {
    const content = await ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.gameCarouselOrder);
    const names: string[] = [content.first()?.get('renderOrder') ?? []].flat();
    const wanted = names.flatMap((name) => (Object.hasOwn(games, name) ? (games[name] as GameConfig) : []));
    if (wanted.length) GameConfigurationManager.arrange([...wanted, ...unordered()]);
  } catch (error) {
    console.warn('[GameFlowConfigurationManager] the games keep their own order', error);
  }
}
