/*
 * Lets a player choose a prize amount and one of the offered wagers, which a standing order then
 * buys as quick picks after such a win. getData turns the offers into priced wagers, settings
 * lists them, and standingOrder finds the chosen one again by its position in that list. The field
 * counts in dollars, the rule in cents.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { currencyCentsToDollarsFormatted, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import { TYPES } from 'site/externalServices/qz/models/TriggerModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { fillWithQuickPicks } from 'site/game/common/utils/wager/quickPicks';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import TriggerLevelsTmpl from '../templates/TriggerLevelsTmpl.html';
import WinAgainTmpl from '../templates/WinAgainTmpl.html';
import { createOfferedWager, isOrdered, type Level, type Offer, readEntries } from '../utils/triggers';
import { type TriggerKind, TriggerView } from './TriggerView';

/** In dollars, the highest prize that is paid into the account. */
const LOW_TIER_PRIZE = 600;

/** "5,50" is $5.50: amounts up to the highest prize have no thousands. */
const withPoint = (typed: string) => typed.trim().replace(',', '.');

/** Buys quick picks for the next draw whenever the player wins at least an amount. */
export class WinAgainView extends TriggerView {
  /**
   * The form's choice is an index into this array, so its order must not change between settings
   * and standingOrder.
   */
  declare private wagersModels: WagerModel[];
  declare private prizes: Level[];

  /**
   * The normalizer turns a comma into a point for the check: "5,50" passes as 5.50, while "1,000"
   * becomes 1.000 and fails for its three decimals rather than counting as one dollar.
   */
  override get kind(): TriggerKind {
    return {
      type: TYPES.WAGER_WIN_AGAIN_TRIGGER,
      title: texts.triggers.winAgainSettings,
      question: texts.triggers.doYouWantToEnableWinAgain,
      amountField: 'maxJackpotAmount',
      validation: {
        rules: {
          maxJackpotAmount: { required: true, regex: /^\d+(\.\d{0,2})?$/, min: 1, max: LOW_TIER_PRIZE },
          selectedWager: { required: true },
        },
        messages: { maxJackpotAmount: { regex: texts.formValidateNumber } },
        normalizer: withPoint,
      },
    };
  }

  override async getData() {
    const { triggerReinvestAmount, triggerPrizeLevels } = MobileConfig.cms.endPoints;
    const [offers, prizes] = await Promise.all([
      readEntries<Offer>(triggerReinvestAmount, this.game, 'wagers'),
      readEntries<Level>(triggerPrizeLevels, this.game, 'prizes'),
    ]);
    this.prizes = prizes;
    // An offer whose wager comes to no price is dropped here, before settings numbers the rest, so
    // the indexes match what the player sees.
    this.wagersModels = offers
      .map((offer) => createOfferedWager(this.game, offer, WagerManager.getWagerModel()))
      .filter((wager) => wager.get('price'));
  }

  /**
   * Where no offer matches the stored wager, the selected index is -1, which belongs to no offer.
   */
  override settings() {
    const stored = this.triggerModel?.get('actions')[0]?.wager;
    const { winAgainInstructionPickgamesStep2, winAgainInstructionStep2 } = texts.triggers;
    return this.compileTemplate(WinAgainTmpl, {
      levels: TriggerLevelsTmpl({ levels: this.prizes }),
      highest: LOW_TIER_PRIZE,
      secondStep: this.game.isPickGame ? winAgainInstructionPickgamesStep2 : winAgainInstructionStep2,
      offers: this.wagersModels.map((wager) => this.labelOf(wager)),
      selected: this.wagersModels.findIndex((wager) => isOrdered(wager, stored)),
    });
  }

  /**
   * The field counts in dollars: 5050 cents become 50.5.
   */
  override toAmount(cents: number) {
    return cents / 100;
  }

  override async standingOrder() {
    // The cast relies on the form's check: without a chosen offer the index would be NaN and the
    // wager undefined.
    const offered = this.wagersModels[Number(this.$('[name=selectedWager]:checked').val())] as WagerModel;
    // Number("4,35") is NaN, so the comma has to be replaced here as well. The result, 4.35 * 100,
    // is 434.99999999999994 and is rounded to 435 for the rule.
    const dollars = Number(withPoint(this.field('maxJackpotAmount').value));
    const definition = `prizeAmount >= ${Math.round(dollars * 100)}`;
    // The picks go into a clone, as many rows as the offer has, so the offer stays unfilled for
    // another Save.
    const wager = await fillWithQuickPicks(offered.clone(), this.game, offered.get('rows').length);
    return { rule: { name: `${this.game.apiName} ${definition}`, definition }, wager: wager.toJSON() };
  }

  private labelOf(wager: WagerModel) {
    const { priceOfWager, priceOfWagerWithMultiplier } = texts.triggers;
    const price = stripDecimalsIfZeros(currencyCentsToDollarsFormatted(wager.get('price')));
    if (!wager.get('multiplier')) return format(priceOfWager, price);
    return format(priceOfWagerWithMultiplier, price, this.getMultiplierName());
  }

  private getMultiplierName() {
    const names: Record<string, string> = { powerball: texts.powerplay, mega: texts.megaplier, keno: texts.multiplier };
    // Keyed by the game's classname; a game that isn't listed gets an empty name in its label.
    return names[this.game.classname] ?? '';
  }
}
