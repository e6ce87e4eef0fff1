/*
 * Lists, changes and removes a player's biometric devices, and tells the app the settings for
 * them. Changing and removing share one lookup, which searches only the devices of the requesting
 * player, so another player's device id gives the same 404 as an unknown one.
 */
import type { Context } from 'hono';
import { MAXIMUM_DEVICES } from '../data/devices';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

const PATH = '/api/v2/players/self/biometric-devices';

export const devices: AddRoutes = (app, world) => {
  const find = (context: Context) =>
    playerOf(context, world).devices.find(({ id }) => id === context.req.param('id')) ??
    refuse(404, 'MISSING_FINGERPRINT_DEVICE');

  app.get(PATH, (context) => context.json(playerOf(context, world).devices));
  app.get(`${PATH}/configuration`, (context) =>
    context.json({
      maximumDevices: MAXIMUM_DEVICES,
      reauthenticationInterval: 30,
      systemWideAuthenticationEnabled: true,
    }),
  );
  // The date is merged last, so a dateUpdated in the body is overwritten by the world's clock.
  app.put(`${PATH}/:id`, async (context) =>
    context.json(Object.assign(find(context), await context.req.json(), { dateUpdated: world.clock.now() })),
  );
  app.delete(`${PATH}/:id`, (context) => {
    const removed = find(context);
    const player = playerOf(context, world);
    player.devices = player.devices.filter((device) => device !== removed);
    return context.body(null, 204);
  });
};
