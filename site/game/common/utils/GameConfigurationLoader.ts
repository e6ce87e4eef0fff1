import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationManager } from './GameConfigurationManager';
import { GameFlowConfigurationManager } from './GameFlowConfigurationManager';

let latest: DrawInfoCollection | undefined;

export const GameConfigurationLoader = {
  /** The draws as they were read last, for screens that only repeat what the player has seen. */
  latestDraws: () => latest,

  /** Brings the games up to date with their open draws, and gives the draws, so that a screen needn't ask again. */
  async loadGameRuleSets(): Promise<DrawInfoCollection> {
    await GameFlowConfigurationManager.isLoaded();
    const { model: draws } = await services.getDrawInfo({ quiet: true });
    latest = draws;
    for (const name of GameConfigurationManager.getPlayableGameNames()) {
      const draw = draws.getOpenDrawByGameName(name);
      if (draw) GameConfigurationManager.setGameParams(draw.toJSON() as Draw);
    }
    GameConfigurationManager.getGamesToLoadAdditionalSubscriptionParams().forEach(loadSubscriptionParameters);
    return draws;
  },
};

/** Nobody waits for these, and without them the subscription starts with its first choice. */
async function loadSubscriptionParameters(gameName: string) {
  try {
    const { body } = await services.getSubscriptionParameters(gameName);
    GameConfigurationManager.setAddtionalGameSubscriptionParams(body);
  } catch (error) {
    console.warn(`[GameConfigurationLoader] no subscription rules for ${gameName}`, error);
  }
}
