/*
 * Reads and changes a player's spending and session limits, and tells how much session time is
 * left. A save of spending limits is first checked as a whole and only then applied, so a refused
 * save changes nothing. The time left counts from signedInAt, which the login sets.
 */
import { changeLimit, type SpendingLimit } from '../data/limits';
import { refuse } from '../refuse';
import { playerOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

export const limits: AddRoutes = (app, world) => {
  app.get('/api/v2/players/self/limits', (context) => context.json(playerOf(context, world).spendingLimits));
  app.put('/api/v2/players/self/limits', async (context) => {
    const player = playerOf(context, world);
    const sent: SpendingLimit[] = await context.req.json();
    const wanted = sent.filter(({ status }) => status === 'ACTIVE');
    // The amount that would hold after the save: the last active one sent, else the player's
    // present one, else 0. If only a weekly 300 is sent and the stored daily limit is 200, the two
    // are still compared with each other.
    const amountOf = (type: string) =>
      wanted.filter((limit) => limit.type === type).at(-1)?.value ??
      player.spendingLimits.find((limit) => limit.type === type)?.value ??
      0;
    for (const [type, maximum] of [
      ['Daily Deposit', 'Max Daily Deposit'],
      ['Reserve Daily Game', 'Reserve Daily Game Max'],
    ] as const) {
      // Equal to the maximum is allowed. A maximum found nowhere counts as 0 and refuses any
      // amount above that.
      if (amountOf(type) > amountOf(maximum)) refuse(400, 'FINANCIAL_LIMIT_EXCEEDED');
    }
    if (amountOf('Weekly Deposit') < amountOf('Daily Deposit')) refuse(400, 'WEEKLY_LIMIT_TOO_LOW');
    if (amountOf('Reserve Weekly Game') < amountOf('Reserve Daily Game')) refuse(400, 'WEEKLY_LIMIT_TOO_LOW');
    // A waiting change that comes back is asked for again, also after a lowering in the same save.
    const repeated = sent.filter(({ status }) => status === 'INACTIVE');
    // Each change works on the result of the one before, starting from the present limits, so
    // active changes must come before the repeated ones.
    player.spendingLimits = [...wanted, ...repeated].reduce(
      (all, limit) => changeLimit(all, limit, world.clock.now()),
      player.spendingLimits,
    );
    return context.json(player.spendingLimits);
  });

  app.get('/api/v2/players/self/session-limits', (context) => context.json(playerOf(context, world).sessionLimits));
  // Merged into the present limits: fields that are not sent keep their value, and the answer
  // holds them all.
  app.put('/api/v2/players/self/session-limits', async (context) =>
    context.json(Object.assign(playerOf(context, world).sessionLimits, await context.req.json())),
  );
  app.get('/session-check', (context) => {
    const { sessionLimits, signedInAt, selfExcluded } = playerOf(context, world);
    // A limit of 3,600,000 with a sign-in 600,000 milliseconds ago leaves 3,000,000; once used up
    // it stays at 0.
    const leftOf = (limit: number) => Math.max(0, limit - (world.clock.now() - signedInAt));
    return context.json({
      remainingSessionLimit: leftOf(sessionLimits.singleSessionLimit),
      remainingDailyLimit: leftOf(sessionLimits.dailyLimit),
      remainingWeeklyLimit: leftOf(sessionLimits.weeklyLimit),
      remainingMonthlyLimit: leftOf(sessionLimits.monthlyLimit),
      acl: { self_excluded: selfExcluded },
    });
  });
};
