import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { getGameAnanyticsTag, parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';

type Game = { classname?: string };

/** In milliseconds. */
const BURST = 200;
const waiting = new Map<string, ReturnType<typeof setTimeout>>();

/** Reports a tap in one of the steps, popups and forms that several games share. */
export function countTap({ classname = '' }: Game, section: string, label: string, shortlabel = label) {
  const gamename = getGameAnanyticsTag(classname);
  SiteAnalyticsManager.execute('game_buttonClick', { gamename, label, section, shortlabel });
}

/** Reports a choice; of several in quick succession, the last. */
export function countChange(game: Game, section: string, label: string) {
  clearTimeout(waiting.get(section));
  waiting.set(section, setTimeout(countTap, BURST, game, section, label, parseAnalyticsLabel(label)));
}
