/*
 * Holds the records of games that players start and of recent winners. Both kinds of model begin
 * with the same blank wager, a try on a mobile device in US dollars, with only the type changed
 * for winners. The collections unwrap their lists from the reply, and a reply without a list gives
 * an empty one.
 */
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

/** A game that a player starts; the amount is in cents. */
export interface EinstantWager {
  wagerType: 'TRY' | 'BUY' | 'winning-games';
  channel: string;
  subChannel: string;
  currency: string;
  revealId: number | string;
  revealVersionId: number | string;
  organizationName: string;
  productId: number | string;
  revealName: string;
  amount: number | string;
  clientWagerId: string;
  lotteryGridNumber?: number | string;
  spots?: number;
  externalId?: string;
  locale?: string;

  /** Names the ticket to the game that plays it. */
  externalTransactionId?: string;
  /** Of a refusal alone. */
  status?: string;
  error?: { code: string | number } | null;
  gameSystem?: string;
  externalRevealId?: string;
  prizeValue?: number;
}

/**
 * A function, so that each model gets an object of its own and a change to one can't reach
 * another.
 */
const unfilled = (): EinstantWager => ({
  wagerType: 'TRY',
  channel: 'Mobile',
  subChannel: 'handheld terminal',
  currency: 'USD',
  revealId: '',
  revealVersionId: '',
  organizationName: '',
  productId: '',
  revealName: '',
  amount: '',
  clientWagerId: '',
});

export class EinstantWagerModel extends BaseModel<EinstantWager> {
  override get idAttribute() {
    return 'externalTransactionId';
  }

  override defaults() {
    return unfilled();
  }

  isTryType() {
    return this.get('wagerType') === 'TRY';
  }
}

export class EinstantWagerCollection extends BaseCollection<EinstantWagerModel> {
  override get model() {
    return EinstantWagerModel;
  }

  override parse({ wagers = [] }: { wagers?: EinstantWager[] }) {
    return wagers;
  }
}

interface EinstantWinner {
  /**
   * A plain record, not a model, so its fields are read directly and isTryType isn't at hand.
   */
  wagerDTO: EinstantWager;
  playerDTO: { nickName: string };
}

export class EinstantRecentWinnerModel extends BaseModel<EinstantWinner> {
  override defaults(): EinstantWinner {
    // The type must follow the spread, or the blank wager's "TRY" would replace it.
    return { wagerDTO: { ...unfilled(), wagerType: 'winning-games' }, playerDTO: { nickName: '' } };
  }
}

export class EinstantRecentWinnerCollection extends BaseCollection<EinstantRecentWinnerModel> {
  override get model() {
    return EinstantRecentWinnerModel;
  }

  override parse({ winning = [] }: { winning?: EinstantWinner[] }) {
    return winning;
  }
}
