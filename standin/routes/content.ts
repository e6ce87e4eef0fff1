import type { AddRoutes } from './index';

/** Documents of the content site. */
export const content: AddRoutes = (app, world) => {
  app.get('/content/dam/portal/json/maintenancePageControl.json', (context) => {
    const maintenance = world.refusals.some(({ kind }) => kind === 'maintenance');
    return context.json([{ status: maintenance ? 'MAINTENANCE_MODE' : 'off', pollingTimeInMilliseconds: 20_000 }]);
  });
};
