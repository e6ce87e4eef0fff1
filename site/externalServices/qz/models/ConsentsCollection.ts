import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';
import type { PlayerConsent } from './PlayerConsentsCollection';

export const CONSENT_LANGUAGE = 'en_US';

/** One version of a consent's text. */
export interface ConsentDescription {
  version: string | number;
  language: string;
  /** From when the version holds, in milliseconds. */
  coolOffDate?: number | null;
  body: string;
  shortDescription: string;
  /** Some of the platform's records spell it so. */
  shortDesciption?: string;
}

/** Something that the lottery asks its players to agree to. */
export interface Consent {
  id: string;
  name: string;
  enabled: boolean;
  mandatory: boolean;
  lastUpdateTime: number;
  /** The purposes for which the consent is needed. */
  processes: { id: string }[];
  descriptions: ConsentDescription[];
  /** Added here: what the player answered. */
  playerConsent?: PlayerConsent;
}

const address = () => `${MobileConfig.playersServiceHost}/players/consents`;

export class ConsentModel extends BaseModel<Consent> {
  override get urlRoot() {
    return address();
  }

  isPublic() {
    return !this.has('playerConsent');
  }

  hasUpdate() {
    return !!this.get('playerConsent')?.requiresConsent;
  }

  getLatestVersion(): ConsentDescription | undefined {
    let latest: ConsentDescription | undefined;
    for (const description of this.get('descriptions') ?? []) {
      const { coolOffDate, language } = description;
      const isNewer = language === CONSENT_LANGUAGE && (coolOffDate ?? 0) >= (latest?.coolOffDate ?? 0);
      if (!coolOffDate || isNewer) latest = description;
    }
    return latest;
  }

  getCurrentVersion() {
    return this.inVersion(this.get('playerConsent')?.version);
  }

  getNextVersion() {
    return this.inVersion(this.get('playerConsent')?.nextVersion);
  }

  /** Texts of the platform mark their lines and columns as plain text does. */
  convertDelimiters(text: string): string {
    return text.replace(/\r?\n/g, '<br>').replaceAll('\t', '&nbsp;&nbsp;');
  }

  private inVersion(wanted: PlayerConsent['version'] | undefined) {
    return this.get('descriptions')?.find(
      ({ version, language }) => String(version) === String(wanted) && language === CONSENT_LANGUAGE,
    );
  }
}

export class ConsentsCollection extends BaseCollection<ConsentModel> {
  override get model() {
    return ConsentModel;
  }

  override url() {
    return address();
  }

  areConsentsWithProcessesIdsAccepted(ids: string | string[]): boolean {
    const wanted = [ids].flat();
    return this.some(
      (consent) =>
        consent.get('playerConsent')?.enabled && consent.get('processes')?.some(({ id }) => wanted.includes(id)),
    );
  }

  getConsentByProcessId(wanted: string): ConsentModel | undefined {
    return this.find((consent) => consent.get('processes')?.some(({ id }) => id === wanted));
  }
}
