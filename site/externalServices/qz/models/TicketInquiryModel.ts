import { BaseModel } from 'site/core/models/BaseModel';

interface TicketPrize {
  type: string;
  description: string;
  gameName: string;
  valueAmount: number;
}

/** What a paper ticket has won; amounts are in cents. */
export interface TicketInquiry {
  status?: string;
  /** "WINNER", "NOT_A_WINNER", "CLAIM_AT_LOTTERY" and others. */
  ticketStatus?: string;
  winStatus?: string;
  resultCode?: string;
  rejectReason?: string | null;
  error?: { code: string | number } | null;
  cashAmount?: number | null;
  claimAmount?: number | null;
  jackpot?: boolean;
  freeTicket?: boolean;
  exchangeTicket?: boolean;
  merchandise?: boolean;
  prizeTypes?: string[];

  // Scratch tickets only
  barcode?: string | null;
  gameId?: string | null;
  packId?: string | null;
  ticketId?: string | null;
  pin?: string | null;
  virn?: string | null;
  prizeValueAmount?: number | null;
  wonCashAmount?: number | null;
  wonAmountOther?: number | null;
  prizes?: TicketPrize[];
  merchandiseDescription?: string | null;
  prizePaidDate?: number | null;
  redeemByDate?: number | null;
}

/** One ticket comes alone or as a list of one. */
export class TicketInquiryModel extends BaseModel<TicketInquiry> {
  override parse(reply: TicketInquiry | TicketInquiry[]): TicketInquiry {
    return [reply].flat()[0] ?? {};
  }
}
