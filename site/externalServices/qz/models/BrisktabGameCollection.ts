/*
 * Loads games from the service and puts their prices, odds and jackpots into words. The collection
 * drops games that aren't active while it reads the reply, so the models built from it are those
 * on sale. A model keeps amounts in cents as they came, and its methods work out the dollars at
 * each call.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import { formatDate } from 'site/core/utils/common/dates';
import { currencyCentsToDollarsFormatted } from 'site/core/utils/common/money';

/** Amounts are in cents. */
export interface BrisktabGame {
  gridId: string;
  gridStatus: string;
  overallOdds?: number;
  ticketPrice?: number;
  price?: number;
  startDistributionDate?: number;
  prizeTiers?: { prizeAmount: number }[];
  jackpotInfo?: { jackpotAmount?: number; time?: number } | null;
}

export class BrisktabGameModel extends BaseModel<BrisktabGame> {
  override get idAttribute() {
    return 'gridId';
  }

  getFormattedOverallOdds() {
    const odds = this.get('overallOdds');
    return typeof odds === 'number' ? `1 in ${odds.toFixed(2)}` : 'N/A';
  }

  getFormattedTicketPrice() {
    return shortPrice(this.get('ticketPrice'));
  }

  /**
   * Null without tiers, because the maximum of an empty list would be minus infinity.
   */
  getTopPrize(): number | null {
    const prizes = (this.get('prizeTiers') ?? []).map(({ prizeAmount }) => prizeAmount);
    return prizes.length ? Math.max(...prizes) : null;
  }

  getFormattedTopPrize() {
    return shortPrice(this.getTopPrize());
  }

  /**
   * A jackpot needs both an amount and a time; zero for either counts as none.
   */
  hasJackpot() {
    const { jackpotAmount, time } = this.get('jackpotInfo') ?? {};
    return !!jackpotAmount && !!time;
  }

  getFormattedJackpot() {
    return currencyCentsToDollarsFormatted(this.get('jackpotInfo')?.jackpotAmount, ',', 0);
  }

  getFormattedJackpotTime() {
    return formatDate(this.get('jackpotInfo')?.time, 'MM/DD/YYYY hh:mm a');
  }
}

/** The games on sale. */
export class BrisktabGameCollection extends BaseCollection<BrisktabGameModel> {
  override get model() {
    return BrisktabGameModel;
  }

  override url() {
    return `${MobileConfig.serviceHostExact}/api/v1/brisktab-games/games`;
  }

  override parse({ games = [] }: { games?: BrisktabGame[] }) {
    return games.filter(({ gridStatus }) => gridStatus === 'ACTIVE');
  }
}

/**
 * The test is for a number, so zero gives "$0" while null and undefined give "N/A"; 500 cents give
 * "$5".
 */
const shortPrice = (cents: number | null | undefined) => (typeof cents === 'number' ? `$${cents / 100}` : 'N/A');
