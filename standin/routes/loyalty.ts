import { playerOf } from '../tokens';
import type { AddRoutes } from './index';

const LEVELS = [
  { idLevel: 1, level: 'Bronze', from: 0 },
  { idLevel: 2, level: 'Silver', from: 1000 },
  { idLevel: 3, level: 'Gold', from: 5000 },
];

export const loyalty: AddRoutes = (app, world) => {
  app.get('/api/v2/players/self/loyalty', (context) => {
    const points = playerOf(context, world).account.balances?.points?.balance ?? 0;
    const next = LEVELS.find(({ from }) => from > points);
    const current = LEVELS.findLast(({ from }) => from <= points);
    return context.json({
      status: 'ACTIVE',
      points,
      allTimePoints: points + 1300,
      pointsToChangeLevel: next ? next.from - points : 0,
      idLevel: current?.idLevel,
      level: current?.level,
      idNextLevel: next?.idLevel ?? null,
      nextLevel: next?.level ?? null,
    });
  });
};
