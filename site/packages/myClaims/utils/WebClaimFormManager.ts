import { MobileConfig } from 'site/config/MobileConfig';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import type { MyClaimsModel } from 'site/externalServices/qz/models/MyClaimsModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';

const kept = ofPlayer(() => ({ claims: [] as MyClaimsModel[] }));

/** Reads the player's claims, and keeps them for the form of a web claim. */
export const WebClaimFormManager = {
  /** One that doesn't say what kind of ticket it is for can't be shown. */
  async loadMyClaimsList() {
    const { model: claims } = await services.getMyClaims({
      claimsHost: `${MobileConfig.claimsTRELVOHost}/api/`,
      oAuthToken: Session.getPlayerData()?.oAuthToken ?? '',
    });
    const list = claims.filter((claim) => claim.has('ticketType'));
    if (Session.isAuthenticated()) kept.claims = list;
    return list;
  },

  async findClaim(id: string) {
    const isWanted = (claim: MyClaimsModel) => String(claim.get('id')) === id;
    return kept.claims.find(isWanted) ?? (await WebClaimFormManager.loadMyClaimsList()).find(isWanted);
  },
};
