/*
 * Makes the server calls of a version-1 game through a WagerClient, and hides from the controller
 * how a game's wager data is stored. Tickets that come back pass through wagerObtained, which
 * notes whether the server has a field for that data and has the packing read the ticket.
 * updateWager chooses the form of its body by what the latest ticket showed, so a ticket should be
 * fetched or placed before it is updated.
 */
import { WagerStates } from '../shared/constants';
import { RevealPacking } from '../shared/RevealPacking';
import type { RevealDetails, Wager, WagerUpdate } from '../shared/records';
import { pick } from '../shared/utilities';
import { type Purchase, type WagerAddresses, WagerClient } from '../shared/WagerClient';

export interface ServiceSettings extends WagerAddresses {
  ovkRequestHeaders?: Record<string, string>;
  ovkTimeoutNumberOfRetries: number;
  ovkTimeoutPeriodInSeconds: number;
}

/** The calls of the version-1 controller. Each throws a `RequestFailure`. */
export class ResourceService {
  private readonly client: WagerClient;
  private readonly packing = new RevealPacking();
  /** The server has a field of its own for a game's wager data. */
  private keepsWagerData = false;

  constructor(settings: ServiceSettings, apiKey: string) {
    this.client = new WagerClient({
      ...pick(settings, 'urlOVKAccount', 'urlOVKReveal', 'urlOVKWagerBuy', 'urlOVKWagerTry'),
      timeout: 1000 * settings.ovkTimeoutPeriodInSeconds,
      retries: settings.ovkTimeoutNumberOfRetries,
      // The authorization comes last, so that it wins over a header of the same name from the
      // host.
      headers: (authorization) => ({ ...settings.ovkRequestHeaders, ...authorization }),
    });
    this.client.apiKey = apiKey;
  }

  async getRevealDetails(revealVersionId: string | number) {
    return refurbish(await this.client.getReveal(revealVersionId));
  }

  async getWager(ticketId: string, wagerType: string) {
    return this.wagerObtained(await this.client.getWager(wagerType, ticketId));
  }

  async placeWager(details: RevealDetails, purchase: Purchase) {
    const { lotteryGridNumber } = details;
    return this.wagerObtained(await this.client.placeWager(details, { ...purchase, lotteryGridNumber }));
  }

  async updateWager({ ticketId, wagerType, revealStatus, revealErrorCode, revealData, wagerData }: WagerUpdate) {
    const isPacking = !this.keepsWagerData && this.packing.parsedInfo;
    // wagerData is left out altogether for a server that has no field for it.
    const body = { revealStatus, revealErrorCode, revealData, ...(this.keepsWagerData && { wagerData }) };
    if (isPacking && revealStatus === WagerStates.SUCCESSFULLY_PLAYED) {
      // JSON.stringify gives undefined for undefined, which would drop the field from the body;
      // null keeps it there as text.
      body.revealData = JSON.stringify(this.packing.finish(ticketId, revealData) ?? null);
    } else if (isPacking && wagerData) {
      // The two states travel as one text in revealData. An update without wager data sends
      // revealData as it came.
      body.revealData = this.packing.pack(ticketId, { revealData, wagerData });
    }
    return this.wagerObtained(await this.client.updateWager(wagerType, ticketId, body));
  }

  /** In cents; nothing where the account names none. */
  async getBalance() {
    return (await this.client.getAccount()).balances?.default?.balance;
  }

  private wagerObtained(wager: Wager) {
    // The test is for the key, so a field that is there but empty counts too.
    this.keepsWagerData = 'wagerData' in wager;
    return this.packing.read(wager);
  }
}

/** Older games leave out what follows from their prizes. */
function refurbish(details: RevealDetails): RevealDetails {
  const choices = details.prizeDetails ?? [];
  // Has to come before the lists below, which would otherwise hold undefined as a number of spots.
  for (const choice of choices) choice.spots ??= 1;
  // Prices of 100, 100 and 200 give [100, 200]. Both lists are made whenever the prices are
  // missing, even if the numbers of spots were given.
  if (!details.availablePrices) {
    details.availablePrices = [...new Set(choices.map(({ price }) => price))];
    details.availableNumberOfSpots = [...new Set(choices.map(({ spots }) => spots))];
  }
  details.spots ??= choices[0]?.spots;
  return details;
}
