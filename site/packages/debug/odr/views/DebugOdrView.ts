import { MobileConfig } from 'site/config/MobileConfig';
import { inDollars } from 'site/core/utils/common/money';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { OnDemandResourcesPlugin, UNKNOWN_GAME } from 'site/core/utils/plugins/OnDemandResourcesPlugin';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { EinstantsCatalogUtils } from 'site/game/einstants/utils/EinstantsCatalogUtils';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { DebugPageView } from '../../views/DebugPageView';
import DebugOdrTmpl from '../templates/DebugOdrTmpl.html';
import OptionsTmpl from '../templates/OptionsTmpl.html';

const GAME_PICKER = '[data-qz-selector=odrGameTitlePicker]';
const PRICE_PICKER = '[data-qz-selector=odrGamePricePicker]';

/** Switches on-demand resources for this run, and lends a game's package to another of its prices. */
export class DebugOdrView extends DebugPageView {
  declare private odrGameCollection: EinstantReveal[];
  declare private failure: string | undefined;

  override get header() {
    return { backUrl: '#debug', hideShoppingCartButton: true };
  }

  override events() {
    return { [`change ${GAME_PICKER}`]: this.offerPrices, 'click #addToOdr': this.addToOdr, 'click #save': this.save };
  }

  override async handlePageChange() {
    this.odrGameCollection = [];
    this.failure = undefined;
    try {
      const catalog = await EinstantsCatalogUtils.getCatalogItems();
      this.odrGameCollection = catalog.map((game) => game.attributes as EinstantReveal);
    } catch (error) {
      this.failure = failureText(error);
    }
    await this.changePage();
  }

  override render() {
    const gameOptions = OptionsTmpl({
      prompt: 'Supported Games!',
      values: new Set(this.odrGameCollection.map(({ name }) => name)),
    });
    return this.renderPage(texts.onDemandResources.shortTitle, DebugOdrTmpl, { gameOptions, failure: this.failure });
  }

  offerPrices() {
    const game = this.pickedGame();
    const options = OptionsTmpl({ prompt: 'Available Price Points (In Cents)', values: game?.availablePrices ?? [] });
    this.$(PRICE_PICKER).html(options).parent().prop('hidden', !game);
  }

  addToOdr() {
    const game = this.pickedGame();
    const price = Number(this.$(PRICE_PICKER).val());
    if (!game || !price) return this.showAlert('Please select a game and corresponding price point value');
    const { name } = game;
    const tag = OnDemandResourcesPlugin._getTagName(game);
    if (tag === UNKNOWN_GAME)
      return this.showAlert(format("{0} has no resource pack and can't be served from ODR", name));
    MobileConfig.odrGamesMap[OnDemandResourcesPlugin.getODRGameFolderName({ name, defaultPrice: price })] = tag;
    this.showDone(format('All Set! Now {0} with defaultPrice {1} is served from ODR', name, inDollars(price)));
  }

  save() {
    MobileConfig.odr.enabled = this.isChecked('eInstantsODRMode');
    this.showDone(MobileConfig.odr.enabled ? 'ODR ON' : 'ODR OFF');
  }

  private pickedGame() {
    const picked = this.$(GAME_PICKER).val();
    return this.odrGameCollection.find(({ name }) => name === picked);
  }
}
