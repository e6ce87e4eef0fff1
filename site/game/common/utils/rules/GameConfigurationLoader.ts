import { SECOND } from 'site/config/durations';
import { setAlarm } from 'site/core/utils/common/countdown';
import { isRecent } from 'site/core/utils/common/isRecent';
import { isOnline } from 'site/core/utils/common/network';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/firstTexts';
import { GameConfigurationManager } from './GameConfigurationManager';
import { GameFlowConfigurationManager } from './GameFlowConfigurationManager';

let latest: DrawInfoCollection | undefined;
let reading: Promise<DrawInfoCollection> | undefined;
/** Unknown while they are on their way. */
let readAt: number | undefined;
/** By how much the platform's clock is ahead of the phone's, which may be set to anything. */
let lead = 0;
let stopFollowing: (() => void) | undefined;
/** From then on pages may show what no longer holds: a draw has closed, or the last reading has failed. */
let outdatedFrom = Number.POSITIVE_INFINITY;
/** In milliseconds. */
const MOMENT = 3000;
const PAUSE = 10_000;

// The home page needs the draws: it gets them from their own client, without waiting for all the others to load.

export const GameConfigurationLoader = {
  /** The draws as they were read last, perhaps by an earlier run, without those that have closed since. */
  latestDraws(): DrawInfoCollection | undefined {
    latest ??= DrawGamesServiceManager.getStoredDrawInfo();
    const now = Date.now() + lead;
    latest?.remove(latest.filter((draw) => draw.get('status') === 'OPEN' && Number(draw.getCloseTime()) < now));
    return latest;
  },

  /** When this phone's clock will show a time of the platform's. */
  onThisPhone: (time: number) => time - lead,

  /**
   * Brings the games up to date with their open draws, and gives the draws, so that a screen needn't ask again. Who asks
   * while they are on their way, or a moment later, gets the same.
   */
  loadGameRuleSets(): Promise<DrawInfoCollection> {
    if (!reading || (readAt && !isRecent(readAt, MOMENT))) {
      readAt = undefined;
      reading = load();
      reading.then(handOn, () => {
        reading = undefined;
        outdatedFrom = 0;
        readAgainAt(Date.now() + PAUSE, 2 * PAUSE);
      });
    }
    return reading;
  },

  /** For screens that only name or price games: any rules that were read before will do. */
  async whenLoaded() {
    if (!latest) await GameConfigurationLoader.loadGameRuleSets();
  },

  /** For whoever can't go on without the rules of these games, and may be the first in this run to need them. The player sees the wait. */
  async requireRules(games: Partial<GameConfig>[]) {
    const areKnown = () => games.every((game) => game.isGameMatrixLoaded);
    if (!areKnown()) await whileWaiting(GameConfigurationLoader.loadGameRuleSets());
    if (!areKnown()) throw new ErrorForPlayer(texts.noOpenDraws);
  },
};

async function load() {
  const { model: draws, options } = await DrawGamesServiceManager.getDrawInfo({ quiet: true });
  // A copy of an earlier run tells nothing of the platform's clock.
  if (options.reply) lead = Date.parse(options.reply.headers.get('X-System-Date') ?? '') - Date.now() || 0;
  await GameFlowConfigurationManager.isLoaded();
  latest = draws;
  for (const name of GameConfigurationManager.getPlayableGameNames()) {
    const draw = draws.getOpenDrawByGameName(name);
    if (draw) GameConfigurationManager.setGameParams(draw.toJSON() as Draw);
  }
  GameConfigurationManager.getGamesToLoadAdditionalSubscriptionParams().forEach(loadSubscriptionParameters);
  return draws;
}

/** Pages hear of a draw that has closed when the new ones are here, whoever has asked for them. */
function handOn(draws: DrawInfoCollection) {
  readAt = Date.now();
  const areNews = outdatedFrom <= readAt;
  followNextClosing(draws);
  if (areNews) MessageBus.publish(MessageBus.EVENTS.DRAW_HAS_CLOSED, draws);
}

/** Once a draw has closed, or when the player comes back after that. */
function followNextClosing(draws: DrawInfoCollection) {
  const times = draws.filter((draw) => draw.get('status') === 'OPEN').map((draw) => Number(draw.getCloseTime()));
  outdatedFrom = GameConfigurationLoader.onThisPhone(Math.min(...times.filter(Boolean)));
  // The platform may be behind its own times, and isn't to be asked without a pause.
  if (Number.isFinite(outdatedFrom)) readAgainAt(Math.max(outdatedFrom + SECOND, Date.now() + PAUSE));
}

/**
 * Nobody has asked for this reading, nor hears of its failure: it is tried again after ever longer pauses. Without
 * network only an old copy would answer.
 */
function readAgainAt(time: number, pause = PAUSE) {
  stopFollowing?.();
  stopFollowing = setAlarm(time, async () => {
    const draws = isOnline() && (await GameConfigurationLoader.loadGameRuleSets().catch(() => undefined));
    if (!draws) readAgainAt(Date.now() + pause, 2 * pause);
  });
}

MessageBus.subscribe(MessageBus.EVENTS.NETWORK_HAS_ACCESS, undefined, function readAtOnce() {
  reading = undefined;
  readAgainAt(Date.now());
});

/** Nobody waits for these, and without them the subscription starts with its first choice. */
async function loadSubscriptionParameters(gameName: string) {
  try {
    const { services } = await import('site/externalServices/qz/utils/ExternalServiceManagerFactory');
    const { body } = await services.getSubscriptionParameters(gameName, true);
    GameConfigurationManager.setAddtionalGameSubscriptionParams(body);
  } catch (error) {
    console.warn(`[GameConfigurationLoader] no subscription rules for ${gameName}`, error);
  }
}
