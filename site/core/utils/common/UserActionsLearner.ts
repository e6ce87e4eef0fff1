import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { playerStore } from 'site/core/utils/session/ofPlayer';
import { inDollars } from './money';

interface Lesson {
  type: string;
  timestamp: number;
}

interface LearnedWager extends Lesson {
  gameName: string;
  duration: number;
  /** In cents. */
  price: number;
  boards: { quickpick?: boolean }[];
}

const STORAGE_KEY = 'lessons';
const KEPT = 3;

const readLessons = () => playerStore.get<Record<string, Lesson[]>>(STORAGE_KEY) ?? {};

function learn(action: Omit<Lesson, 'timestamp'>) {
  const lessons = readLessons();
  const newestFirst = (lessons[action.type] ?? []).sort((a, b) => b.timestamp - a.timestamp);
  lessons[action.type] = [...newestFirst.slice(0, KEPT - 1), { ...action, timestamp: Date.now() }];
  playerStore.set(STORAGE_KEY, lessons);
}

/** Remembers the player's latest actions of each kind, so that they can be offered again. */
export const UserActionsLearner = {
  initialize() {
    MessageBus.subscribe(MessageBus.EVENTS.TEACH, UserActionsLearner, learn);
  },

  getRecentWagersLearned: (gameName: string) =>
    ((readLessons().wager ?? []) as LearnedWager[]).filter((wager) => wager.gameName === gameName),

  /** One offer for all wagers that were quick picks with the same boards, draws and price. */
  getRecentQuickPicks(gameName: string) {
    const offers = UserActionsLearner.getRecentWagersLearned(gameName)
      .filter(({ boards }) => boards.every((board) => board.quickpick))
      .map(({ boards, duration, price }) => ({
        quickPickRows: boards.length,
        quickPickDraws: duration,
        gameName,
        price: inDollars(price),
      }));
    return [...new Map(offers.map((offer) => [JSON.stringify(offer), offer])).values()];
  },
};
