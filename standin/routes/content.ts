import type { AddRoutes } from './index';

/** Documents of the content site. */
export const content: AddRoutes = (app) => {
  app.get('/content/dam/portal/json/maintenancePageControl.json', (context) =>
    context.json([{ status: 'off', pollingTimeInMilliseconds: 20_000 }]),
  );
};
