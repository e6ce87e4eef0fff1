import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { Id } from 'site/externalServices/qz/models/Id';

export const ClaimTicketTypeEnum = { ONLINE: 1, SCRATCH: 2 } as const;

/** A prize that the player has claimed; amounts are in cents, times in milliseconds. */
export interface Claim {
  id: Id;
  /** The claims service's own number. */
  mceClaimId?: Id;
  /** The number that the player sees. */
  capId: Id | null;
  ticketCode: string;
  ticketType: number | null;
  claimState: string | null;
  gameName: string;
  grossPrize: number | string | null;
  paidPrize: number | null;
  taxes: number | null;
  additionalWithholdingAmount?: number | null;
  /** Debts to the state that are taken off the prize, and the letter about them. */
  setOffs: number | null;
  setOffsUrl: string | null;
  /** Above 0 for claims made on the web site. */
  webClaim?: number;
  totalPrizeValue?: number;
  claimCreationDate?: number;
  claimPaidDate?: number | null;
  drawStartDate?: number | null;
  drawEndDate?: number | null;
  /** For the form of a web claim: the back office's number, how many tickets it covers, and when it was made. */
  trelvoClaimId?: Id;
  numberOfTickets?: number;
  claimDate?: number;
}

export class MyClaimsModel extends BaseModel<Claim> {
  override defaults(): Partial<Claim> {
    return {
      id: '',
      ticketCode: '',
      ticketType: null,
      claimState: null,
      capId: null,
      gameName: '',
      grossPrize: null,
      paidPrize: null,
      taxes: null,
      setOffs: null,
      setOffsUrl: null,
    };
  }

  isWebClaim() {
    return Number(this.get('webClaim')) > 0;
  }

  /** The ticket's game, which its code holds: a product number, or the number of a scratch game. */
  getProductId(): Id | undefined {
    const code = this.get('ticketCode');
    const type = this.get('ticketType');
    if (!code) return undefined;
    if (type === ClaimTicketTypeEnum.SCRATCH) return code.slice(0, 5);
    return type === ClaimTicketTypeEnum.ONLINE ? productOf(code) : undefined;
  }
}

/** Terminals of several generations print codes of their own. */
function productOf(code: string): Id | undefined {
  const inSerial = (serial: string) => Number.parseInt(serial.slice(13, 15), 10);
  if (code.length <= 22) return inSerial(code.replaceAll('-', '')) || undefined;
  if (code.length === 65) return inSerial(code.slice(11, 30)) || undefined;
  if (code.length === 56) return code.split(';')[1]?.slice(15, -4) || undefined;
  if (code.length === 63) return Number(code.slice(6, 8)) === 1 ? '14' : '15';
  return undefined;
}

export class MyClaimsCollection extends BaseCollection<MyClaimsModel> {
  override get model() {
    return MyClaimsModel;
  }

  override parse(claims: Claim[]) {
    return claims;
  }

  getClaimForTicket(ticketCode: string) {
    return this.find((claim) => claim.get('ticketCode') === ticketCode);
  }

  getModelByClaimId(id: Id) {
    return this.find((claim) => String(claim.get('id')) === String(id));
  }

  getModelByMCEClaimId(id: Id) {
    return this.find((claim) => String(claim.get('mceClaimId')) === String(id));
  }
}
