/*
 * Serves a player's messages, the preferences for being told, and the register of phones that take
 * push messages. Paths for a single message share find, which searches only the signed-in player's
 * messages. Notification preferences can also belong to a phone without a player, which is why
 * they go through signedIn. Phones are kept in world.pushPhones by application id, apart from any
 * player.
 */
import type { Context } from 'hono';
import { refuse } from '../refuse';
import { ownerOf, playerOf, tokenOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

const PATH = '/api/v2/players/self/notifications';

/** What the player is told, and how the player wants to be told. */
export const messages: AddRoutes = (app, world) => {
  // Takes either the id or the uuid, and refuses when neither matches, so the callers can rely on
  // a message.
  const find = (context: Context) =>
    playerOf(context, world).messages.find(({ id, uuid }) => [id, uuid].includes(context.req.param('id') ?? '')) ??
    refuse(404, 'NOTIFICATION_NOT_FOUND');

  app.get(PATH, (context) => {
    const { channel, size = 100, 'date-from': from = 0, 'date-to': to = world.clock.now() } = context.req.query();
    // The range includes its start but not its end: a message dated exactly date-to is left out,
    // so ranges that follow on each other do not repeat it.
    const found = playerOf(context, world).messages.filter(
      (message) =>
        (!channel || message.channel === channel) && message.date >= Number(from) && message.date < Number(to),
    );
    return context.json({ notifications: found.slice(0, Number(size)), nextPageUrl: null });
  });
  app.get(`${PATH}/:id`, (context) => context.json(find(context)));
  // Changes the stored message itself; fields that are not sent stay as they were.
  app.put(`${PATH}/:id`, async (context) => context.json(Object.assign(find(context), await context.req.json())));
  app.delete(`${PATH}/:id`, (context) => {
    // Looked up first, so that an unknown id is refused instead of passing as removed.
    const removed = find(context);
    const player = playerOf(context, world);
    player.messages = player.messages.filter((message) => message !== removed);
    return context.body(null, 204);
  });

  // A token issued for a push id belongs to 'phone' and not to a player, so its preferences are
  // kept on world.phone.
  const signedIn = (context: Context) =>
    ownerOf(world, 'access', tokenOf(context)) === 'phone' ? world.phone : playerOf(context, world);

  app.get('/api/v1/players/self/notifications-preferences', (context) =>
    context.json(signedIn(context).notificationPreferences),
  );
  app.put('/api/v1/players/self/notifications-preferences', async (context) => {
    const owner = signedIn(context);
    owner.notificationPreferences = await context.req.json();
    return context.json(owner.notificationPreferences);
  });

  app.get('/api/v2/players/self/communication-preferences', (context) =>
    context.json(playerOf(context, world).communicationPreferences),
  );
  app.put('/api/v2/players/self/communication-preferences', async (context) => {
    const player = playerOf(context, world);
    const preferences = await context.req.json();
    // Checked before saving, so a refused choice leaves the former preferences in place.
    if (preferences.preferredChannel === 'SMS' && !player.personalInfo.phones?.MOBILE)
      refuse(400, 'MOBILE_PHONE_NOT_DEFINED');
    player.communicationPreferences = preferences;
    return context.json(preferences);
  });

  app.on(['POST', 'PUT'], '/api/v2/players/client-device/:operation', async (context) => {
    const { applicationId, deviceType } = await context.req.json();
    const operation = context.req.param('operation');
    // Registering gives true and deleting gives false, while any other operation keeps the state
    // the phone has. Only a phone never seen gives undefined and is refused; a deleted one is
    // still known, with false.
    const enabled = operation === 'delete' ? false : operation === 'register' || world.pushPhones.get(applicationId);
    if (enabled === undefined) return refuse(404, 'CLIENT_DEVICE_NO_CONTACT_FOUND');
    world.pushPhones.set(applicationId, enabled);
    return context.json({ applicationId, deviceType, enabled });
  });
};
