import { html } from 'hono/html';
import type { AddRoutes } from './AddRoutes';

/** The map service: its library, which the local run bundles from `standin/map`, and its page of directions. */
export const maps: AddRoutes = (app) => {
  app.get('/maps/api/js', (context) => context.redirect('/local-run/standin/map/main.js'));

  app.get('/maps', (context) => {
    const { saddr, daddr } = context.req.query();
    return context.html(html`<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Directions</title>
<h1>Directions</h1>
<p>From ${saddr}</p>
<p>To ${daddr}</p>`);
  });
};
