import { MobileConfig } from 'site/config/MobileConfig';
import { inDollars } from 'site/core/utils/common/money';
import type { TicketInquiry } from 'site/externalServices/qz/models/TicketInquiryModel';
import { texts } from 'site/nls/i18n';

/** What the player is told of a ticket. */
export interface Verdict {
  /** "waiting": it may still win. "unknown": the app can't say whether it has won. */
  kind: 'won' | 'lost' | 'waiting' | 'settled' | 'unknown';
  /** Markup, as is `message`. */
  title: string;
  message: string;
  /** Plain: an amount, a thing, or both. */
  prizes?: string[];
  /** The prize can be claimed from the phone. */
  isClaimable?: boolean;
}

/** Only a clear "no" of the platform reads as a loss: a player throws such a ticket away. */
export function verdictOn(inquiry: TicketInquiry): Verdict {
  const words = texts.BarcodeScanner;
  const { status, ticketStatus, rejectReason, resultCode, error } = inquiry;
  if (error || status === 'REJECTED' || resultCode === 'REJECTED') {
    const known = [error?.code, rejectReason, ticketStatus].map(verdictOnReason).find(Boolean);
    return known ?? unknown(words.inquiryNotAccepted);
  }
  if (ticketStatus === 'WINNER' || ticketStatus === 'CLAIM_AT_LOTTERY') return won(inquiry);
  if (ticketStatus === 'NOT_A_WINNER') return { kind: 'lost', title: words.notWinner, message: words.notAWinner };
  return verdictOnReason(ticketStatus) ?? unknown(words.cannotProcess);
}

/** For the reasons that say something of the ticket, whether they come in an answer or with a refusal. */
export function verdictOnReason(reason: unknown): Verdict | undefined {
  const words = texts.BarcodeScanner;
  switch (reason) {
    case 'NOT_A_WINNER_DRAWS_REMAINING':
      return { kind: 'waiting', title: texts.ticketCheck.keepTicket, message: words.NOT_A_WINNER_DRAWS_REMAINING };
    case 'DRAW_NOT_CLOSED':
      return { kind: 'waiting', title: texts.ticketCheck.keepTicket, message: words.RESULTS_NOT_IN };
    case 'ALREADY_PAID':
    case 'ALREADY_CLAIMED':
      return { kind: 'settled', title: words[reason], message: texts.ticketCheck.settled };
    case 'TICKET_NOT_FOUND':
      return unknown(words.UNRECOGNIZED_BARCODE);
    case 'INVALID_BARCODE':
      return unknown(words.INVALID_BARCODE);
    default:
      return undefined;
  }
}

export const unknown = (message: string): Verdict => ({
  kind: 'unknown',
  title: texts.BarcodeScanner.cannotProcessTitle,
  message,
});

function won(inquiry: TicketInquiry): Verdict {
  const words = texts.BarcodeScanner;
  const { allowClaims, minAllowedMobileClaimAmount: least, maxAllowedMobileClaimAmount: most } = MobileConfig;
  const { ticketStatus, jackpot, freeTicket, merchandise, merchandiseDescription } = inquiry;
  const amount = inquiry.claimAmount || inquiry.cashAmount || inquiry.wonCashAmount || 0;
  const isClaimable = allowClaims && !jackpot && !merchandise && amount >= least && amount <= most;
  const otherwise = ticketStatus === 'WINNER' ? words.TAKE_TICKET_TO_RETAILER : words.FILE_CLAIM_ONLY_HOW_TO;
  return {
    kind: 'won',
    title: jackpot ? words.jackpotWinner : freeTicket && !amount ? words.winnerFreeTicket : words.youAreWinner,
    message: isClaimable ? words.FILE_CLAIM_INSTRUCTIONS : otherwise,
    prizes: [
      ...(amount > 0 ? [inDollars(amount)] : []),
      ...(merchandiseDescription ? [merchandiseDescription] : []),
      ...(freeTicket && amount ? [words.FREE_TICKET] : []),
    ],
    isClaimable,
  };
}
