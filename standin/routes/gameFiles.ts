/*
 * Answers the file requests of a game's frame. Scripts are mostly redirected to local paths, while
 * the key, settings, theme and language files are sent as JSON. serveGames sets up one folder
 * route per host, each with its own rule for finding the game from the folder's name. The fixed
 * paths must be registered before it, since its pattern matches several of them and would answer
 * with a 404.
 */
import type { Hono } from 'hono';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { hueOf } from '../data/banners';
import { currencyFormats, languageFile } from '../data/gameTexts';
import { refuse } from '../refuse';
import type { AddRoutes } from './AddRoutes';
import { GAME_KEY } from './einstants';

const REVEALS = '/content/dam/einstants/reveals';
const REMOTE = '/eInstant';
const LIBRARIES = '/site/game/einstants/libs';

/** The hosts from which a game's frame loads. The controllers there are the app's own, and every game is "three alike". */
export const gameFiles: AddRoutes = (app, world) => {
  // Maps the requested path to a file in LIBRARIES. The newHarnwick folder gets the same file as
  // harnwick2, despite the different name in its path.
  const libraries = {
    [`${REVEALS}/harnwick1/Harnwick.js`]: 'Harnwick.js',
    [`${REVEALS}/harnwick2/Harnwick2.js`]: 'Harnwick2.js',
    [`${REMOTE}/newHarnwick/Harnwick.js`]: 'Harnwick2.js',
    [`${REMOTE}/pruvel/pruvelRGS.js`]: 'pruvel.js',
  };
  for (const [path, file] of Object.entries(libraries)) {
    app.get(path, (context) => context.redirect(`${LIBRARIES}/${file}`));
  }
  app.get(`${REVEALS}/harnwick2/PruvelJYOnPremise.js`, (context) =>
    context.redirect('/local-run/standin/game/onPremise.js'),
  );
  app.get(`${REMOTE}/pruvel/customjs/portal/custom.js`, (context) =>
    context.body('', 200, { 'Content-Type': 'text/javascript' }),
  );
  for (const folder of [`${REVEALS}/harnwick2`, `${REMOTE}/newHarnwick`]) {
    app.get(`${folder}/lang/currency-format-configuration.json`, (context) => context.json(currencyFormats));
  }
  app.get(`${REVEALS}/harnwick1/lang/language_file_en_us.json`, (context) => context.json(languageFile));

  // A function, so that each request sees the world's current lists. Under REVEALS a folder
  // matches by id and version, or by a name prefix: a game called Berrypatch is found for any
  // folder starting with reveal-berrypatch-.
  const games = () => [...world.einstantGames, ...world.withdrawnGames];
  // The packages of the pretend iPhone lie here, too.
  serveGames(app, REVEALS, (folder) =>
    games().find(
      ({ id, versionId, name }) =>
        folder === `${id}-${versionId}` || folder.startsWith(`reveal-${name.toLowerCase()}-`),
    ),
  );
  // Here the folder is the game's externalId, or its id as text where it has no externalId.
  serveGames(app, REMOTE, (folder) => games().find(({ id, externalId }) => folder === (externalId || String(id))));

  // What a developer loads into the test page
  app.get('/content/dam/einstants/test-page.json', (context) =>
    context.json({
      urlGameFolder: `${REVEALS}/9013-90131`,
      urlHarnwickFolder: `${REVEALS}/harnwick1`,
      revealVersionId: 90131,
      siteId: '4',
    }),
  );
};

function serveGames(app: Hono, host: string, find: (folder: string) => EinstantReveal | undefined) {
  app.get(`${host}/:folder/:file`, (context) => {
    // The game is looked up before the file name, so an unknown folder gives a 404 even for files
    // that don't depend on the game.
    const game = find(context.req.param('folder')) ?? refuse(404, 'NOT_FOUND');
    switch (context.req.param('file')) {
      case 'game.js':
        return context.redirect('/local-run/standin/game/main.js');
      case 'apikey.json':
        // The same constant that the e-instant routes compare the apikey query with. If the two
        // differed, calls made with this key would be refused.
        return context.json({ apikey: GAME_KEY });
      case 'game_settings.json':
        return context.json({
          gameNamespace: 'threeAlike',
          harnwickUISkinImplementer: 'game',
          orientationSupported: 'ORIENTATION_PORTRAIT_ONLY',
          supportedPricePoints: game.availablePrices,
        });
      // Name and hue are what differs here from game to game, as the same script serves all of
      // them. The hue is worked out from the id.
      case 'theme.json':
        return context.json({ name: game.name, hue: hueOf(Number(game.id)) });
      default:
        return refuse(404, 'NOT_FOUND');
    }
  });
}
