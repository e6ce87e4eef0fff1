import { MobileConfig } from 'site/config/MobileConfig';
import { callAddress } from 'site/externalServices/qz/services/callService';

export const LoginServiceManager = {
  /** Opens the platform's services to a player who has never signed in before. */
  firstLogin: () =>
    callAddress(
      `${MobileConfig.drawGamesServiceHost}/players/self/login/first`,
      'create',
      'ERROR.OVK.Player.FirstLogin',
    ),
};
