import { MobileConfig } from 'site/config/MobileConfig';
import { callAddress } from 'site/externalServices/qz/services/callService';

export const PlayerServiceManager = {
  /** Resolves with the body true for a player whose e-mail address awaits its confirmation. */
  isVerificationNeeded: () =>
    callAddress<boolean>(
      `${MobileConfig.serviceHost}v2/players/self/verification-needed`,
      'read',
      'ERROR.OVK.Player.VerificationNeeded',
    ),
};
