/*
 * Derives a player's loyalty level from the points balance, lists the history of points and keeps
 * the invitations sent to friends. The level is not stored: it follows from the balance and LEVELS
 * at each request.
 */
import { ROBIN } from '../data/playerIds';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/**
 * Must stay in rising order of from, since the lookups take the first level above the points and
 * the last one reached.
 */
const LEVELS = [
  { idLevel: 1, level: 'Bronze', from: 0 },
  { idLevel: 2, level: 'Silver', from: 1000 },
  { idLevel: 3, level: 'Gold', from: 5000 },
];

const CAMPAIGNS = [
  { type: 'FRIENDS_SPRING', name: 'Bring a friend', status: 'ACTIVE' },
  { type: 'FRIENDS_WINTER', name: 'Winter friends', status: 'ENDED' },
];

export const loyalty: AddRoutes = (app, world) => {
  app.get('/api/v2/players/self/loyalty', (context) => {
    const player = playerOf(context, world);
    const points = player.account.balances?.points?.balance ?? 0;
    // With 1200 points the next level is Gold, 3800 points away, and the current one is Silver.
    // Exactly 1000 points already count as Silver. At the top there is no next level, so the
    // distance is 0 and the next fields are null.
    const next = LEVELS.find(({ from }) => from > points);
    const current = LEVELS.filter(({ from }) => from <= points).at(-1);
    return context.json({
      status: player.id === ROBIN ? 'NOT_REGISTERED' : 'ACTIVE',
      points,
      allTimePoints: points + 1300,
      pointsToChangeLevel: next ? next.from - points : 0,
      idLevel: current?.idLevel,
      level: current?.level,
      idNextLevel: next?.idLevel ?? null,
      nextLevel: next?.level ?? null,
    });
  });

  app.get('/api/v1/players/self/account/transactions', (context) => {
    // Both bounds are included; without them the range runs from 0 to now.
    const { 'date-from': from = 0, 'date-to': to = world.clock.now() } = context.req.query();
    const transactions = playerOf(context, world).pointsHistory.filter(
      ({ transactionDate }) => transactionDate >= Number(from) && transactionDate <= Number(to),
    );
    return context.json({ transactions });
  });

  app.get('/api/v1/invitations', (context) => context.json(CAMPAIGNS));
  app.get('/api/v1/players/self/invitations', (context) =>
    context.json([{ invitations: playerOf(context, world).invitations }]),
  );
  app.post('/api/v1/players/self/invitations', async (context) => {
    const { invitations } = playerOf(context, world);
    const added: typeof invitations = await context.req.json();
    // The whole list is checked before anything is added, so one refused friend means that none is
    // invited.
    for (const { email } of added) {
      if (invitations.some((known) => known.email === email)) refuse(409, 'DUPLICATED_INVITATION');
      if (world.players.some(({ profile }) => profile.userName === email)) refuse(409, 'FRIEND_ALREADY_REGISTERED');
    }
    // Status and date come after the spread and win over what the client sent. The answer below
    // returns the list as it was sent, without them.
    invitations.push(
      ...added.map((invitation) => ({ ...invitation, status: 'SENT', invitationDate: world.clock.now() })),
    );
    return context.json(added);
  });
};
