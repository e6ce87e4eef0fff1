import { DAY } from '../data/durations';
import { ROBIN } from '../data/playerIds';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './index';

const LEVELS = [
  { idLevel: 1, level: 'Bronze', from: 0 },
  { idLevel: 2, level: 'Silver', from: 1000 },
  { idLevel: 3, level: 'Gold', from: 5000 },
];

/** What earned the players points, or cost them some. */
const HISTORY = [
  { daysAgo: 1, amount: 20, comment: 'Powerball wager', product: 'DRAW_GAMES', externalId: 'I1-4410-982-17' },
  { daysAgo: 4, amount: 50, comment: 'Birthday gift', product: 'CLUB', externalId: 'C1-0001-118-02' },
  { daysAgo: 12, amount: -300, comment: 'Free Cash 5 ticket', product: 'CLUB', externalId: 'C1-0001-090-44' },
  { daysAgo: 40, amount: 10, comment: 'Pick-3 wager', product: 'DRAW_GAMES', externalId: 'I1-4398-120-71' },
  {
    daysAgo: 2,
    amount: -15,
    comment: 'Points ran out',
    product: 'CLUB',
    externalId: 'C1-0001-120-09',
    type: 'EXPIRED',
  },
  ...Array.from({ length: 22 }, (_, index) => ({
    daysAgo: 7 + Math.floor(index / 2),
    amount: 5,
    comment: 'Cash 5 wager',
    product: 'DRAW_GAMES',
    externalId: `I1-4402-300-${10 + index}`,
  })),
];

const CAMPAIGNS = [
  { type: 'FRIENDS_SPRING', name: 'Bring a friend', status: 'ACTIVE' },
  { type: 'FRIENDS_WINTER', name: 'Winter friends', status: 'ENDED' },
];

export const loyalty: AddRoutes = (app, world) => {
  app.get('/api/v2/players/self/loyalty', (context) => {
    const player = playerOf(context, world);
    const points = player.account.balances?.points?.balance ?? 0;
    const next = LEVELS.find(({ from }) => from > points);
    const current = LEVELS.findLast(({ from }) => from <= points);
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
    playerOf(context, world);
    const { 'date-from': from = 0, 'date-to': to = world.clock.now() } = context.req.query();
    const transactions = HISTORY.map(({ daysAgo, ...entry }, index) => ({
      type: entry.amount > 0 ? 'EARNED' : 'REDEEMED',
      ...entry,
      id: 7700 + index,
      originator: 'LOYALTY',
      transactionDate: world.startedAt - daysAgo * DAY,
    })).filter(({ transactionDate }) => transactionDate >= Number(from) && transactionDate <= Number(to));
    return context.json({ transactions });
  });

  app.get('/api/v1/invitations', (context) => context.json(CAMPAIGNS));
  app.get('/api/v1/players/self/invitations', (context) =>
    context.json([{ invitations: playerOf(context, world).invitations }]),
  );
  app.post('/api/v1/players/self/invitations', async (context) => {
    const { invitations } = playerOf(context, world);
    const added: typeof invitations = await context.req.json();
    for (const { email } of added) {
      if (invitations.some((known) => known.email === email)) refuse(409, 'DUPLICATED_INVITATION');
      if (world.players.some(({ profile }) => profile.userName === email)) refuse(409, 'FRIEND_ALREADY_REGISTERED');
    }
    invitations.push(
      ...added.map((invitation) => ({ ...invitation, status: 'SENT', invitationDate: world.clock.now() })),
    );
    return context.json(added);
  });
};
