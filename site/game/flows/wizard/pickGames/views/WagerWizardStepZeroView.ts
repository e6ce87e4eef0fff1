/*
 * Gives each draw on a pick game's own page a heading with a sun for midday or a moon for any
 * other draw, its name and its date.
 */
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { isMidday } from 'site/game/common/utils/draws/latestResults';
import { getDrawDate } from 'site/game/common/utils/draws/nextDraw';
import { GamePageView } from 'site/game/common/views/GamePageView';

/** Shows the last midday draw and the last evening draw. */
export class WagerWizardStepZeroView extends GamePageView {
  override headingOf(draw: DrawInfoModel) {
    return { icon: isMidday(draw) ? 'sun' : 'moon', title: draw.get('name') ?? '', date: getDrawDate(draw) };
  }
}
