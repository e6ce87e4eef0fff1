import { countOf } from 'site/game/common/utils/countOf';
import type { DrawGameSummaryView } from 'site/game/common/views/DrawGameSummaryView';
import { texts } from 'site/nls/i18n';

/** The steps after the game's own page; one that is done says what the player chose there. */
export function drawBasedSteps(view: DrawGameSummaryView, boardsStep = 2): string[] {
  const { pickMethods } = texts.wagerWizard;
  const chosen = view.step > 1 && pickMethods[view.pickMethod as keyof typeof pickMethods];
  const plays = view.step > boardsStep ? view.getWagerModel().get('rows').length : 0;
  return [
    chosen || texts.playingOptions,
    plays ? countOf(plays, 'onePlay', 'plays') : texts.addPlays,
    texts.drawOptions,
  ];
}
