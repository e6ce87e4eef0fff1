/*
 * Answers the app's requests for web content: JSON documents, small HTML pages and SVG pictures.
 * The maintenance state, the published app version and the clock are read from the world on each
 * request, so a change there shows in the next reply. Some replies come from files below site/,
 * read when asked for by relative paths, so the process must run from the folder that holds site/.
 */
import { readFile } from 'node:fs/promises';
import type { Context } from 'hono';
import { avatars } from '../data/avatars';
import { bannerPicture } from '../data/banners';
import { documents } from '../data/documents';
import type { AddRoutes } from './AddRoutes';

const SHIPPED = 'site/packages/cms/mock/en/1.0.0';
/**
 * Reads and parses anew on each call, so an edited file shows without a restart. A missing or
 * malformed file rejects the promise and fails the request.
 */
const readShipped = async (name: string): Promise<object[]> => JSON.parse(await readFile(`${SHIPPED}/${name}`, 'utf8'));

const picture = (context: Context, svg: string) => context.body(svg, 200, { 'Content-Type': 'image/svg+xml' });

/** The lottery's web site, as far as the app reads it. */
export const content: AddRoutes = (app, world) => {
  // Registers one route per entry of documents. The record is spread after active: true, so a
  // record with its own active value keeps it.
  for (const [path, records] of Object.entries(documents)) {
    app.get(`/content/${path}`, (context) =>
      context.json(records(context.req.query()).map((record) => ({ active: true, ...record }))),
    );
  }

  app.get('/content/dam/portal/json/maintenancePageControl.json', (context) => {
    // Maintenance is on as long as one refusal of that kind is in the world's list. The polling
    // time sent along is 20 seconds.
    const maintenance = world.refusals.some(({ kind }) => kind === 'maintenance');
    return context.json([{ status: maintenance ? 'MAINTENANCE_MODE' : 'off', pollingTimeInMilliseconds: 20_000 }]);
  });

  // The site holds these two as the app ships them, with the day of today.
  app.get('/content/mobile/services/deviceBlackList.json', async (context) =>
    context.json(await readShipped('deviceBlackList.json')),
  );
  app.get(`/${SHIPPED}/appLaunchData.json`, async (context) => {
    const records = await readShipped('appLaunchData.json');
    return context.json(records.map((record) => ({ ...record, currentDate: world.clock.now() })));
  });

  // The pattern covers both the android and the ios file name, and both get the same object.
  app.get('/content/portal/services/:file{session\\.(android|ios)Version\\.json}', (context) =>
    context.json(world.publishedApp),
  );
  // Merges into the object that the route above returns, so fields that aren't sent keep their
  // values.
  app.post('/stand-in/published-app', async (context) =>
    context.json(Object.assign(world.publishedApp, await context.req.json())),
  );

  app.get('/en-us/lottery/termsconditions.html', (context) =>
    context.html('<title>Terms and Conditions</title><h1>Terms and Conditions</h1>'),
  );

  app.get('/content/dam/portal/pdfs/*', (context) =>
    context.html('<title>Official rules</title><h1>Official rules</h1>'),
  );

  app.get('/content/mobile/lottery/:page{gambling-[a-z]+\\.html}', (context) =>
    context.html('<title>Responsible play</title><h1>Responsible play</h1>'),
  );

  app.get('/content/second-chance', (context) => context.html('<title>Second Chance</title><h1>Second Chance</h1>'));

  // The three folders are served from the same images. The name may hold only lowercase letters
  // and hyphens before .svg, so no slash or parent folder can get into the file path.
  for (const folder of ['pictures', 'portal/images/teglund-club/glf', 'portal/images/brmpromo']) {
    app.get(`/content/dam/${folder}/:name{[a-z-]+\\.svg}`, async (context) =>
      picture(context, await readFile(`site/skin/images/${context.req.param('name')}`, 'utf8')),
    );
  }
  app.get('/content/interactive/roziruro/en/group-play/create-a-group/*', (context) =>
    context.json([{ imageList: avatars.map(({ name, imagePath }) => ({ name, imagePath })) }]),
  );
  // Whatever follows the avatar's path is ignored; the same picture is sent for any ending.
  for (const { path, svg } of avatars) app.get(`/${path}/*`, (context) => picture(context, svg));
  app.get('/content/dam/banners/:name{[a-z]+\\.svg}', (context) =>
    picture(context, bannerPicture(context.req.param('name').replace('.svg', ''))),
  );
};
