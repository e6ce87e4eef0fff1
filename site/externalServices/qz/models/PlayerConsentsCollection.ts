import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

type Version = string | number | null;

/** A player's answer to a consent. */
export interface PlayerConsent {
  /** The consent's own. */
  id: string | null;
  /** Those of claims go by a name instead. */
  consentName?: string;
  enabled: boolean;
  language: string;
  /** The version that the answer was given to. */
  version: Version;
  /** The player has to answer again, for `nextVersion`. */
  requiresConsent: boolean | null;
  nextVersion: Version;
  updateDate: number | null;
}

export const playerConsentDefaults: PlayerConsent = {
  id: null,
  enabled: false,
  language: 'en_US',
  version: null,
  requiresConsent: false,
  nextVersion: null,
  updateDate: null,
};

const address = () => `${MobileConfig.playersServiceHost}/players/self/consents`;

export class PlayerConsentModel extends BaseModel<PlayerConsent> {
  override get urlRoot() {
    return address();
  }

  override defaults() {
    return playerConsentDefaults;
  }
}

export class PlayerConsentsCollection extends BaseCollection<PlayerConsentModel> {
  override get model() {
    return PlayerConsentModel;
  }

  override url() {
    return address();
  }
}
