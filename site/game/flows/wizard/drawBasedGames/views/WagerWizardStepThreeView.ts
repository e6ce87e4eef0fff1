/*
 * Puts together the last choices of a draw-based wager from the game's config, the wager and the
 * state of the session. Draws and stake come first, then the game's own switches, then the
 * fendrel.
 */
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { WagerUtils } from 'site/game/common/utils/wager/WagerUtils';
import {
  drawNameChoice,
  fendrelSwitch,
  gameSwitches,
  payoutChoice,
  stakeChoice,
} from 'site/game/common/utils/wager/wagerOptions';
import { DrawOptionsStepView } from 'site/game/common/views/DrawOptionsStepView';
import type { OptionGroup } from 'site/game/common/WagerOption';
import { texts } from 'site/nls/i18n';
import { drawBasedSteps } from '../stepNames';

export class WagerWizardStepThreeView extends DrawOptionsStepView {
  override get step() {
    return 3;
  }

  override stepNames() {
    return drawBasedSteps(this);
  }

  override optionGroups(): OptionGroup[] {
    const { game } = this;
    const wager = this.getWagerModel();
    const isSubscription = WagerManager.isSubscription();
    const isFavorite = FavoritesManager.isCreateNewOrEditExistingFavorite();
    // An option that does not apply is left out by spreading an empty list, while its group stays.
    // An `isZNT` game in a subscription, for example, offers the stake but no draw names. The
    // fendrel needs a lotto game that supports it, and is not offered while a favorite is being
    // made or edited.
    return [
      {
        options: [
          ...this.drawsOptions(),
          ...(game.isZNT ? [{ ...stakeChoice(game, wager), label: `${texts.amountPlayDraw}:` }] : []),
          ...(game.isZNT && !isSubscription ? [{ ...drawNameChoice(game, wager), label: 'Draw Names:' }] : []),
        ],
      },
      {
        title: texts.selectGameOptions,
        options: [
          ...(game.annuityCashOptionSelectable ? [payoutChoice(game, wager)] : []),
          ...gameSwitches(game, wager),
        ],
      },
      {
        title: texts.addFendrel,
        options: game.isLotto && !isFavorite && WagerUtils.supportsFendrel(game) ? [fendrelSwitch(game, wager)] : [],
      },
    ];
  }
}
