import { texts } from 'site/nls/i18n';
import { clubRoute } from '../utils/routes';
import type { Door } from './PromotionHomeView';

/** The pages of a promotion that takes scratch tickets on the lottery's own platform. */
export function ticketDoors(context: 'brm' | 'glf'): Door[] {
  const words = texts.tolvernClubSection;
  return [
    [words.myEntries, 'receipt', clubRoute(context, 'my-entries'), 'my entries'],
    [words.drawingInfo, 'calendar', clubRoute(context, 'drawinginfo'), 'drawing information'],
    [words.resultsAndWinners, 'trophy', clubRoute(context, 'resultsandwinners'), 'results & winners'],
    [words.eligibleGames, 'cards', clubRoute(context, 'eligible-games'), 'eligible games'],
  ];
}
