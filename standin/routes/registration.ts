import { createPlayer } from '../data/players';
import { refuse } from '../refuse';
import { issueTokens, playerOf } from '../tokens';
import type { AddRoutes } from './index';

const REQUIRED = ['firstName', 'lastName', 'dateOfBirth'];

export const registration: AddRoutes = (app, world) => {
  const isTaken = (name = '') =>
    world.players.some(({ profile }) => profile.userName?.toLowerCase() === name.toLowerCase());

  const checkPerson = (personalInfo: Record<string, unknown>) => {
    const missing = REQUIRED.filter((name) => !personalInfo[name]);
    const fieldErrors = missing.map((name) => ({
      code: 'INVALID_NULL',
      field: name,
      fieldPath: `personalInfo.${name}`,
    }));
    if (missing.length) refuse(400, 'INPUT_VALIDATION_FAILED', { fieldErrors });
  };

  app.get('/api/v1/players/get-key-availability', (context) =>
    context.json({ available: !isTaken(context.req.query('value')) }),
  );

  app.post('/api/v2/players', async (context) => {
    const { password, personalInfo } = await context.req.json();
    checkPerson(personalInfo);
    const email = personalInfo.emails.PERSONAL.address;
    if (isTaken(email)) refuse(409, 'EMAIL_ALREADY_REGISTERED');
    const { firstName, lastName } = personalInfo;
    const draft = { id: 100_700 + world.players.length, firstName, lastName, email, password };
    const player = createPlayer({ ...draft, emailVerified: false, firstLoginDone: false }, world.startedAt);
    Object.assign(player.personalInfo, personalInfo);
    world.players.push(player);
    return context.json({ id: player.id });
  });

  // The link in the player's mail carries a token; here the player's number stands for it.
  app.post('/api/v1/players/activate-account/:token', (context) => {
    const player = world.players.find(({ id }) => String(id) === context.req.param('token'));
    const email = player?.personalInfo.emails?.PERSONAL ?? refuse(400, 'TOKEN_INVALID');
    if (email.verified) refuse(400, 'TOKEN_ALREADY_ACTIVATED');
    email.verified = true;
    return context.body(null, 204);
  });

  app.put('/api/v1/players/kvs/notifications-preferences', async (context) => {
    const name = context.req.query('username');
    const player = world.players.find(({ profile }) => profile.userName === name);
    if (!player || context.req.header('Authorization') !== `Password ${player.password}`)
      return refuse(401, 'NOT_AUTHORIZED');
    player.notificationPreferences = await context.req.json();
    return context.body(null, 204);
  });

  app.put('/api/v2/players/self/upgrade', async (context) => {
    const player = playerOf(context, world);
    const { personalInfo, profile, password } = await context.req.json();
    checkPerson({ dateOfBirth: true, ...personalInfo });
    Object.assign(player.personalInfo, personalInfo);
    Object.assign(player.profile, profile);
    player.account.type = 'FINANCIAL';
    player.password = password ?? player.password;
    return context.json({ id: player.id });
  });
  app.get('/api/v2/players/self/integration-token/PLAYER_UPGRADE', (context) => {
    const [{ token } = {}] = issueTokens(world, playerOf(context, world).id, 'oneTime');
    return context.json({ token });
  });

  app.get('/api/v2/players/self/data/accuracy', (context) =>
    context.json({ dataAccuracyStatus: playerOf(context, world).dataAccuracy }),
  );
  app.put('/api/v2/players/self/data/accuracy', async (context) => {
    const player = playerOf(context, world);
    player.dataAccuracy = (await context.req.json()).newDataAccuracyStatus;
    return context.json({ dataAccuracyStatus: player.dataAccuracy });
  });
};
