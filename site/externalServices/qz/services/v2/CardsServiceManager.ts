/*
 * Lists the player's cards and switches a card between the financial and the non-financial type.
 * Both switches are one update that differs only in the type sent.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { callService } from 'site/externalServices/qz/services/callService';

/** A card that the player shows at the counter. */
export interface Card {
  id: string | number;
  number: string;
  type: string | number;
}

const FINANCIAL = '444';
const NON_FINANCIAL = '333';
/**
 * A function, so that the host is read from the configuration at each request, not once at
 * loading.
 */
const address = () => `${MobileConfig.playersServiceHost}/players/self/cards`;

export class CardModel extends BaseModel<Card> {
  override get urlRoot() {
    return address();
  }

  isFinancial() {
    // The type may come as number or text; 444 and "444" both match.
    return String(this.get('type')) === FINANCIAL;
  }
}

class CardsCollection extends BaseCollection<CardModel> {
  override get model() {
    return CardModel;
  }

  override url() {
    return address();
  }
}

/**
 * Sends the whole card with its type replaced; the model itself isn't touched before the call.
 */
const change = (card: CardModel, type: string) =>
  callService(card, 'update', 'ERROR.OVK.Player.Cards', { body: { ...card.attributes, type } });

export const CardsServiceManager = {
  getCards: () => callService(new CardsCollection(), 'read', 'ERROR.OVK.Player.Cards'),
  upgradeCard: (card: CardModel) => change(card, FINANCIAL),
  downgradeCard: (card: CardModel) => change(card, NON_FINANCIAL),
};
