import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { isSameGame } from 'site/externalServices/qz/utils/gameRules';
import { texts } from 'site/nls/i18n';

/** The wager of a paper ticket; its id is the stored ticket's. */
export type TicketWager = Partial<Wager> & {
  id: string | number;
  correlationId?: string;
  /** In cents. */
  prizes?: { drawId: number; amount: number }[];
  /** The code by which the ticket enters the second chance. */
  webCode?: string;
};

/** A paper ticket that the player keeps in the app. */
export interface PlayerTicket {
  wager: TicketWager;
  serialNumber: string;
  ticketType: string;
  sentToSecondChance?: boolean;

  // What the app adds
  draws?: DrawInfoModel[];
  /** The draw that the screen is showing. */
  draw?: Draw;
  gameClassName?: string;
}

export class PlayerTicketModel extends BaseModel<PlayerTicket> {
  override url() {
    const address = new PlayerTicketsCollection().url();
    const id = this.get('wager')?.id;
    return id === undefined ? address : `${address}/${encodeURIComponent(id)}`;
  }

  /** Keeps the draws that the ticket takes part in. */
  setDraws(draws: DrawInfoModel[]): this {
    const { gameName } = this.get('wager');
    const ids = this.drawIds;
    if (!ids.length) return this;
    return this.set(
      'draws',
      draws.filter((draw) => ids.includes(draw.get('id')) && isSameGame(draw.get('gameName'), gameName ?? '')),
    );
  }

  getDrawModel(id: number) {
    return this.get('draws')?.find((draw) => draw.get('id') === id);
  }

  isSubscription() {
    return this.get('wager').type === 'SUBSCRIPTION';
  }

  isSecondChanceAvailable() {
    return !this.get('sentToSecondChance');
  }

  isZNT() {
    return this.get('gameClassName') === 'znt';
  }

  getMultiplierName() {
    return this.get('gameClassName') === 'powerball' ? texts.powerplay : texts.multiplier;
  }

  hasMultiplier() {
    return !!this.get('wager').boards?.[0]?.multiplier;
  }

  /** The group of the first board's bet type. */
  getBetType(draw = this.get('draw')): string | undefined {
    const betType = this.get('wager').boards?.[0]?.betType;
    return draw?.gameRuleSet?.betTypes?.find(({ id }) => id === betType)?.groupId;
  }

  hasPrizes() {
    return !!this.get('wager').prizes?.length;
  }

  /** The platform may work out the draws of a ticket days apart. */
  hasPrizeOf(draw: Pick<Draw, 'id'>) {
    return this.prizesIn(draw).length > 0;
  }

  /** What the ticket won in a draw. */
  getPrize(draw = this.get('draw')): number {
    return this.prizesIn(draw).reduce((sum, { amount }) => sum + amount, 0);
  }

  getWinningPlays(draw = this.get('draw')) {
    return this.prizesIn(draw).filter(({ amount }) => amount > 0).length;
  }

  isWinner(draw = this.get('draw')) {
    return this.getWinningPlays(draw) > 0;
  }

  hasFendrel() {
    return !!this.get('wager').addonPlayed;
  }

  /** The place of a draw among the ticket's draws, from 1; 0 when it isn't one of them. */
  getDrawNumber(drawId: number) {
    return this.drawIds.indexOf(drawId) + 1;
  }

  /** One for each time of day, where the player chose several; `duration` counts the days. */
  getDrawCount() {
    const { drawIds, duration } = this.get('wager');
    return drawIds?.length || duration || 1;
  }

  private get drawIds(): number[] {
    const { drawId, drawIds = [] } = this.get('wager');
    return drawId ? [drawId] : (drawIds ?? []);
  }

  private prizesIn(draw: Pick<Draw, 'id'> | undefined) {
    return (this.get('wager').prizes ?? []).filter(({ drawId }) => drawId === draw?.id);
  }
}

export class PlayerTicketsCollection extends BaseCollection<PlayerTicketModel> {
  override get model() {
    return PlayerTicketModel;
  }

  override url() {
    return `${MobileConfig.drawGamesServiceHost}/ticket-store/draw-games/wagers`;
  }

  /** Without its wager nothing can be said of a ticket. */
  override parse({ tickets = [] }: { tickets?: PlayerTicket[] }) {
    return tickets.filter((ticket) => ticket.wager);
  }
}

/** What the platform knows of a serial number. */
export class TransactionLookupModel extends BaseModel<TicketWager> {
  override url() {
    return `${MobileConfig.drawGamesServiceHost}/draw-games/transaction-lookup`;
  }

  override parse({ wagers }: { wagers?: TicketWager[] }) {
    return wagers?.[0] ?? {};
  }
}
