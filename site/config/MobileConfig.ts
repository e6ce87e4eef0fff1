import { addresses } from 'site/config/addresses';
import { analytics } from 'site/config/analytics';
import { carriedKeys } from 'site/config/carriedKeys';
import { choices } from 'site/config/choices';
import { documents } from 'site/config/documents';
import { identifiers } from 'site/config/identifiers';
import { limits } from 'site/config/limits';
import { modes } from 'site/config/modes';
import { push } from 'site/config/push';
import { session } from 'site/config/session';
import { switches } from 'site/config/switches';
import { times } from 'site/config/times';
import type { TestRecord } from 'site/core/utils/bluetooth/TestRecord';

const shipped = {
  ...modes,
  ...switches,
  ...limits,
  ...times,
  ...session,
  ...addresses,
  ...identifiers,
  ...documents,
  ...choices,
  ...push,
  ...analytics,
  ...carriedKeys,
};

/** Keys that a deployment or a debug page may add; a missing switch counts as off. */
interface AddedKeys {
  rgsMode?: boolean;
  disableEinstantsWagering?: boolean;
  eInstantsODRMode?: boolean;
  allowOrientationUnlock?: boolean;
  games?: { apiName: string; displayName: string }[];

  secondChanceHost?: string;
  secondChanceApiKey?: string;
  secondChanceEnv?: string;

  bleTestPageMode?: 'PERIPHERAL_MODE' | 'CENTRAL_MODE' | 'HYBRID_MODE';
  disableNoNetworkOnTestPage?: boolean;
  /** While it is on, each purchase by Bluetooth adds a record to `testData`, numbered by `currentIteration`. */
  enableLogInIntegrationMode?: boolean;
  testData?: TestRecord[];
  currentIteration?: number;
  deviceBlacklisted?: boolean;
  [feature: `deviceBlacklistedFeature-${string}`]: boolean | undefined;
}

export type MobileConfigTable = typeof shipped & AddedKeys;

/** Shared and writable: read a key when it is needed, so that a change made while the app runs counts. */
export const MobileConfig: MobileConfigTable = shipped;
