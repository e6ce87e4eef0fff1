import { DAY } from '../data/durations';
import type { SpendingLimit } from '../data/limits';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './index';

/** A lower limit holds at once, a higher one from the next day on. */
function change(limits: SpendingLimit[], { type, value }: SpendingLimit, now: number): SpendingLimit[] {
  const active = limits.find((limit) => limit.type === type && limit.status === 'ACTIVE');
  if (!active || active.value === value) return limits;
  const others = limits.filter((limit) => limit.type !== type);
  if (value < active.value) return [...others, { ...active, value, valueLeft: Math.min(active.valueLeft ?? 0, value) }];
  const waiting: SpendingLimit = {
    ...active,
    id: `${active.id}w`,
    status: 'INACTIVE',
    value,
    beginTime: now + DAY,
  };
  return [...others, active, waiting];
}

export const limits: AddRoutes = (app, world) => {
  app.get('/api/v2/players/self/limits', (context) => context.json(playerOf(context, world).spendingLimits));
  app.put('/api/v2/players/self/limits', async (context) => {
    const player = playerOf(context, world);
    const wanted: SpendingLimit[] = await context.req.json();
    const amountOf = (type: string) =>
      wanted.findLast((limit) => limit.type === type)?.value ??
      player.spendingLimits.find((limit) => limit.type === type)?.value ??
      0;
    for (const [type, maximum] of [
      ['Daily Deposit', 'Max Daily Deposit'],
      ['Reserve Daily Game', 'Reserve Daily Game Max'],
    ] as const) {
      if (amountOf(type) > amountOf(maximum)) refuse(400, 'FINANCIAL_LIMIT_EXCEEDED');
    }
    if (amountOf('Weekly Deposit') < amountOf('Daily Deposit')) refuse(400, 'WEEKLY_LIMIT_TOO_LOW');
    if (amountOf('Reserve Weekly Game') < amountOf('Reserve Daily Game')) refuse(400, 'WEEKLY_LIMIT_TOO_LOW');
    player.spendingLimits = wanted.reduce((all, limit) => change(all, limit, world.clock.now()), player.spendingLimits);
    return context.json(player.spendingLimits);
  });

  app.get('/api/v2/players/self/session-limits', (context) => context.json(playerOf(context, world).sessionLimits));
  app.put('/api/v2/players/self/session-limits', async (context) =>
    context.json(Object.assign(playerOf(context, world).sessionLimits, await context.req.json())),
  );
  app.get('/session-check', (context) => {
    const { sessionLimits, selfExcluded } = playerOf(context, world);
    return context.json({
      remainingSessionLimit: sessionLimits.singleSessionLimit,
      remainingDailyLimit: sessionLimits.dailyLimit,
      remainingWeeklyLimit: sessionLimits.weeklyLimit,
      remainingMonthlyLimit: sessionLimits.monthlyLimit,
      acl: { self_excluded: selfExcluded },
    });
  });
};
