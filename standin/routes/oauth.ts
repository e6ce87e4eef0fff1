/*
 * Signs in players, phones and e-instant servers, and exchanges one kind of token for another. A
 * login with a password yields an access token, a refresh token and a one-time code, which can
 * later be exchanged for tokens of its own. A refresh token is noted in world.endedTokens when it
 * is exchanged or signed out. Ownership of tokens is asked through ownerOf, so an exchange needs
 * no password.
 */
import type { Context } from 'hono';
import { MAXIMUM_DEVICES } from '../data/devices';
import type { Player } from '../data/players';
import { refuse } from '../refuse';
import { issueTokens, ownerOf, playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

// The e-instant servers share this address with the platform; their calls name themselves by this header.
const isForEinstants = (context: Context) => context.req.header('x-site-id') === '25';

const WRONG_CREDENTIALS = 3;

export const oauth: AddRoutes = (app, world) => {
  app.post('/api/v1/oauth/login', async (context) => {
    const { resourceOwnerCredentials: credentials = {} } = await context.req.json();
    if (isForEinstants(context)) {
      // The word 'anonymous' stands for itself as the owner; any other token must be a one-time
      // token with an owner.
      const player = credentials.token === 'anonymous' ? 'anonymous' : ownerOf(world, 'oneTime', credentials.token);
      return context.json(issueTokens(world, player ?? refuse(401, 'NOT_AUTHORIZED'), 'einstant'));
    }
    // A phone that signs in by push id gets tokens owned by 'phone', the owner that the
    // notification preferences look for.
    if (credentials.PUSH_ID) return context.json(issueTokens(world, 'phone'));
    // User names are compared without regard to case, passwords exactly.
    const name = String(credentials.USERNAME ?? '').toLowerCase();
    const player = world.players.find(({ profile }) => profile.userName?.toLowerCase() === name);
    // The second test is needed when neither a player nor a password is there: undefined equals
    // undefined, and the first test alone would let that through. An unknown name and a wrong
    // password get the same answer.
    if (player?.password !== credentials.PASSWORD || !player) return refuse(401, WRONG_CREDENTIALS);
    // Comes before the lines that note the sign-in, so a refused player's time and devices stay
    // unchanged.
    if (player.refusal) refuse(401, player.refusal);
    // The session check counts the time left from this moment.
    player.signedInAt = world.clock.now();
    noteDevice(player, context, world.clock.now());
    // With the remote game server in charge, the app takes the code and exchanges it.
    const [access, refresh] = issueTokens(world, player.id);
    return context.json([{ ...access, authCode: issueTokens(world, player.id, 'oneTime')[0]?.token }, refresh]);
  });

  app.post('/api/v1/oauth/loginOneTime', (context) =>
    context.json(issueTokens(world, playerOf(context, world).id, 'oneTime')),
  );

  app.post('/api/v1/oauth/SSOTokenLogin', async (context) => {
    const { authCode } = await context.req.json();
    return context.json(issueTokens(world, ownerOf(world, 'oneTime', authCode) ?? refuse(401, 'NOT_AUTHORIZED')));
  });

  app.post('/api/v1/oauth/reauthorize', (context) => {
    const [{ authCode } = {}] = issueTokens(world, playerOf(context, world).id, 'oneTime') as { authCode?: string }[];
    return context.json([{ authCode }]);
  });

  app.post('/api/v1/oauth/self/tokens', async (context) => {
    const { authCode } = await context.req.json();
    return context.json(issueTokens(world, ownerOf(world, 'oneTime', authCode) ?? refuse(401, 'NOT_AUTHORIZED')));
  });

  app.put('/api/v1/oauth/self/tokens', async (context) => {
    const { token } = await context.req.json();
    // The owner is found before the old token is ended, and a token without an owner is refused
    // without being noted.
    const owner = ownerOf(world, 'refresh', token) ?? refuse(401, 'NOT_AUTHORIZED');
    world.endedTokens.add(token);
    return context.json(issueTokens(world, owner, isForEinstants(context) ? 'einstant' : 'access'));
  });

  app.delete('/api/v1/oauth/self/tokens', async (context) => {
    const { token } = await context.req.json();
    world.endedTokens.add(token);
    return context.body(null, 204);
  });
};

/** A sign-in adds the phone to the player's devices, where the oldest makes room for it. */
function noteDevice(player: Player, context: Context, now: number) {
  // The header holds the name and the uid with a colon between, as in "Phone:ab12". If either is
  // missing, the sign-in goes on without noting a device.
  const [name, uid] = context.req.header('X-DEVICE-NAME')?.split(':') ?? [];
  if (!name || !uid) return;
  const biometric = context.req.header('X-FINGERPRINT-LOGIN') === 'true';
  // A known device is updated where it stands in the list, so its place depends on when it was
  // added, not on its last use.
  const known = player.devices.find((device) => device.uid === uid);
  const device = known ?? {
    id: crypto.randomUUID(),
    uid,
    name,
    authenticationEnabled: false,
    lastPasswordLogin: null,
    lastFingerPrintLogin: null,
    dateCreated: now,
    dateUpdated: now,
  };
  // New devices go to the end and the slice keeps the last ones, so the device added first drops
  // out once the maximum is passed.
  if (!known) player.devices = [...player.devices, device].slice(-MAXIMUM_DEVICES);
  // Changes the same object that is in the list, so it works for new and known devices alike; the
  // other kind of login keeps its time.
  device[biometric ? 'lastFingerPrintLogin' : 'lastPasswordLogin'] = now;
}
