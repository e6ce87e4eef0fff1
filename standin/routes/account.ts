/*
 * Serves a signed-in player's account, personal details, profile and services straight from the
 * shared `world`. Each handler finds the player with `playerOf`, and those that write change that
 * player's object in place, so later reads see the change without a save step. The login name is
 * part of the profile while the mail address is part of the personal details; the personal-info
 * route copies a changed address into the former.
 */
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/** Who the player is, and what is in the account. */
export const account: AddRoutes = (app, world) => {
  app.get('/api/v2/players/self/account', (context) => context.json(playerOf(context, world).account));
  app.put('/api/v2/players/self/account', async (context) => {
    const player = playerOf(context, world);
    // Just `type` is taken over; other fields in the body leave the account as it is.
    player.account.type = (await context.req.json()).type;
    return context.json(player.account);
  });
  app.post('/api/v2/players/self/account/transfers', async (context) => {
    playerOf(context, world);
    return context.json(await context.req.json());
  });

  for (const path of ['/api/v2/players/self/personal-info', '/api/v1/players/self/personal-info']) {
    app.get(path, (context) => context.json(playerOf(context, world).personalInfo));
    app.on(['PUT', 'POST'], path, async (context) => {
      const player = playerOf(context, world);
      // `for` and `verifications` steer the request and are split off here, or the `Object.assign`
      // below would store them among the personal details.
      const { for: purpose = '', verifications: _verifications, ...changed } = await context.req.json();
      const email = changed.emails?.PERSONAL?.address;
      if (email && email !== player.personalInfo.emails?.PERSONAL?.address) {
        // The search ignores case while the test above does not. A player who merely changes the
        // capitals of the address therefore finds himself as its owner and is let through.
        const owner = world.players.find(({ profile }) => profile.userName?.toLowerCase() === email.toLowerCase());
        const fieldErrors = [{ code: 'UNIQUENESS', fieldPath: 'emails[PERSONAL].address' }];
        if (owner && owner !== player) refuse(400, 'INPUT_VALIDATION_FAILED', { fieldErrors });
        player.profile.userName = email;
      }
      if (purpose.includes('claims')) {
        // An upgrade for claims names its own address only, and earns a role.
        changed.addresses = { ...player.personalInfo.addresses, ...changed.addresses };
        context.header('x-roles-updated', '1');
      }
      // A shallow merge: a field such as `emails` replaces the stored one whole, which is why the
      // claims branch joins the addresses by hand first.
      Object.assign(player.personalInfo, changed);
      return context.json(player.personalInfo);
    });
  }

  app.put('/api/v2/players/self/personal-info/ssn', async (context) => {
    const { personalInfo } = playerOf(context, world);
    const { socialSecurityNumber } = await context.req.json();
    // `refuse` throws, so nothing is stored unless the number is nine bare digits; one written
    // with dashes is turned down.
    if (!/^\d{9}$/.test(socialSecurityNumber)) refuse(400, 'INPUT_VALIDATION_FAILED');
    personalInfo.nonpublicPersonalInfo = { socialSecurityNumber };
    return context.body(null, 204);
  });

  app.get('/api/v2/players/self/profile', (context) => context.json(playerOf(context, world).profile));
  app.put('/api/v2/players/self/profile', async (context) => {
    const player = playerOf(context, world);
    return context.json(Object.assign(player.profile, await context.req.json()));
  });

  app.get('/api/v2/players/self/verification-needed', (context) => {
    const { emails } = playerOf(context, world).personalInfo;
    // Compared with `false` itself, so a player with no address, or an address without the flag,
    // needs no verification.
    return context.json(emails?.PERSONAL?.verified === false);
  });

  app.get('/api/v1/players/self/services', (context) => context.json(playerOf(context, world).services));
  app.put('/api/v1/players/self/services/:id', async (context) => {
    const service = playerOf(context, world).services.find(
      ({ serviceId }) => String(serviceId) === context.req.param('id'),
    );
    // For an unknown id the body is merged into a fresh object and sent back, and no service
    // changes.
    return context.json(Object.assign(service ?? {}, await context.req.json()));
  });
  app.post('/api/v1/players/self/login/first', (context) => {
    for (const service of playerOf(context, world).services) service.firstLoginDone = true;
    return context.body(null, 204);
  });
};
