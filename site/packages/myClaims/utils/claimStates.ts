import { MobileConfig } from 'site/config/MobileConfig';
import { readDocument } from 'site/packages/player/utils/readDocument';

export const CLAIM_STATUS = { ACTIVE: 'MC_ACTIVE', COMPLETED: 'MC_COMPLETED' };

/** What the lottery says about a state that the claims service may name. */
export interface ClaimState {
  state: string;
  /** Of `CLAIM_STATUS`: the tab on which such claims stand. */
  type: string;
  mobileLabel: string;
  mobileMessage: string;
  webClaimLabel: string;
}

export async function loadClaimStateContent(): Promise<ClaimState[]> {
  const { claimStates } = await readDocument<{ claimStates: ClaimState[] }>(MobileConfig.cms.endPoints.myClaimsContent);
  return claimStates ?? [];
}
