/*
 * Shows the player's card with name and barcode, and raises the screen's brightness for the
 * barcode. The card is read before the page is drawn, because render takes it from the field. Only
 * after drawing does the view either tell the objection or brighten the screen, and its removal
 * resets the brightness.
 */
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { BrightnessPlugin } from 'site/core/utils/plugins/BrightnessPlugin';
import { Session } from 'site/core/utils/session/Session';
import { BaseView } from 'site/core/views/BaseView';
import { CardsServiceManager } from 'site/externalServices/qz/services/v2/CardsServiceManager';
import { PersonalInfoServiceManager } from 'site/externalServices/qz/services/v2/PersonalInfoServiceManager';
import { texts } from 'site/nls/i18n';
import { type CardBarcode, cardBarcode, isBarredFromCard } from '../cardBarcode';
import VirtualCardTmpl from '../templates/VirtualCardTmpl.html';
import './virtualCard.css';

type ShownCard = CardBarcode & { id?: string | number; name: string };

/** The player's card, for a retailer's terminal to read from the screen. */
export class VirtualCardView extends BaseView {
  declare private card: ShownCard;

  override get viewName() {
    return 'virtualCard';
  }

  override get className() {
    return 'stack';
  }

  override get failureUrl() {
    return '#myAccount';
  }

  override async handlePageChange() {
    this.card = await readCard();
    await this.changePage();
    if (this.card.objection) this.showFailure(this.card.objection);
    else void BrightnessPlugin.setMaxBrightness();
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(VirtualCardTmpl, { ...this.card });
  }

  override onViewRemove() {
    super.onViewRemove();
    // Runs on each removal, also where an objection kept the brightness from being raised.
    void BrightnessPlugin.setDeviceBrigthness();
  }
}

async function readCard(): Promise<ShownCard> {
  // The three reads run side by side. If one fails, the whole card fails with the general error,
  // even when only the name could not be read.
  const [{ model: cards }, { model: person }, isBarred] = await Promise.all([
    CardsServiceManager.getCards(),
    PersonalInfoServiceManager.getPlayerPersonalInfo(),
    isBarredFromCard(),
  ]).catch(() => Promise.reject(new ErrorForPlayer(texts.generalError)));
  const card = cards.first();
  // Empty parts drop out, so a first name alone leaves no trailing blank; with neither part, the
  // user name stands in below.
  const fullName = [person.get('firstName'), person.get('lastName')].filter(Boolean).join(' ');
  // The spread adds either a barcode or an objection, not both, and handlePageChange relies on
  // that to choose its branch.
  return {
    id: card?.id,
    name: fullName || (Session.getPlayerData()?.userName ?? ''),
    ...cardBarcode(card?.get('number'), isBarred),
  };
}
