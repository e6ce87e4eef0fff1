import { MobileConfig } from 'site/config/MobileConfig';
import { callAddress } from 'site/externalServices/qz/services/callService';

/** A service of the platform to which the player belongs. */
export interface PlayerService {
  serviceId: string | number;
  serviceType: number;
  firstLoginDone?: boolean;
}

const address = () => `${MobileConfig.drawGamesServiceHost}/players/self/services`;
const withBody = <B>(body: B) => ({ model: undefined, body, options: {} });

/** A sign-in goes on without the player's services, so these calls never fail. */
export const ServicesServiceManager = {
  getPlayerSevices: () =>
    callAddress<PlayerService[]>(address(), 'read', 'ERROR.OVK.Player.Services.Get').catch(() => withBody([])),

  setPlayerSevices: (serviceId: PlayerService['serviceId'], fields: Partial<PlayerService>) =>
    callAddress<PlayerService>(
      `${address()}/${encodeURIComponent(serviceId)}`,
      'update',
      'ERROR.OVK.Player.Services.Update',
      { body: { ...fields, serviceId } },
    ).catch(() => withBody(undefined)),
};
