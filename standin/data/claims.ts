/*
 * Supplies two claims of one player, a paid one and one in review, dated back from the given
 * start. In the paid one the sums agree: 287,000 less 22,960 in taxes and 15,000 in set-offs
 * leaves 249,040. The other has null wherever nothing is settled yet.
 */
import type { Claim } from 'site/externalServices/qz/models/MyClaimsModel';
import { DAY } from './durations';
import { SAM } from './playerIds';

/**
 * The service's own fields may be missing, but a claim without its ticket code or its owner
 * doesn't compile.
 */
export type KeptClaim = Partial<Claim> & { ticketCode: string; owner: number };

/** The first player has claimed before. */
export const createClaims = (startedAt: number): KeptClaim[] => [
  {
    owner: SAM,
    id: 88_101,
    mceClaimId: 5101,
    capId: 'C-88101',
    ticketCode: '0412-309118244-174410',
    ticketType: 1,
    claimState: 'MC_PAID',
    gameName: 'PCK4',
    grossPrize: 287_000,
    totalPrizeValue: 287_000,
    taxes: 22_960,
    setOffs: 15_000,
    setOffsUrl: '/content/dam/claims/setoff-88101.pdf',
    paidPrize: 249_040,
    webClaim: 0,
    claimCreationDate: startedAt - 41 * DAY,
    claimPaidDate: startedAt - 29 * DAY,
  },
  {
    owner: SAM,
    id: 88_164,
    mceClaimId: 5164,
    capId: 'C-88164',
    ticketCode: '0170400311806510027719460342',
    ticketType: 2,
    claimState: 'MC_IN_REVIEW',
    gameName: 'High Tide',
    grossPrize: 100_000,
    totalPrizeValue: 100_000,
    taxes: null,
    setOffs: null,
    setOffsUrl: null,
    paidPrize: null,
    webClaim: 1,
    claimCreationDate: startedAt - 3 * DAY,
    claimPaidDate: null,
  },
];
