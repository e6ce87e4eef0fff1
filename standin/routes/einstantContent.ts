/*
 * Serves the descriptions and pictures of the e-instant games under both host prefixes. The list
 * route gives each game links that lead to the details and picture routes, and all of them
 * identify a game by the key that keyOf builds. The texts are assembled as markup by the functions
 * at the end and go out encoded.
 */
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { einstantPicture } from '../data/einstantPictures';
import { encoded, paragraphs } from '../data/markup';
import { refuse } from '../refuse';
import type { AddRoutes } from './AddRoutes';

/** Where the app looks when its deployment names no host for this content, and where it looks on such a host. */
const HOSTS = ['/site/packages/cms/mock/en/1.0.0', ''];
const DOCUMENTS = '/en-us/einstantgames';
const PICTURES = '/content/dam/einstants/reveals';

/** The editors haven't got to this game yet. */
const WITHOUT_CONTENT = 'Berrypatch';

/**
 * Game 9013 in version 90131 has the key 9013-90131. Links, pictures and the gameIds query all
 * rely on this form.
 */
const keyOf = ({ id, versionId }: EinstantReveal) => `${id}-${versionId}`;

/** What the content site says of the e-instant games, and their pictures. It writes ids as texts. */
export const einstantContent: AddRoutes = (app, world) => {
  // Also finds withdrawn games, so their details and pictures stay reachable although the list
  // below leaves them out.
  const gameOf = (key: string) =>
    [...world.einstantGames, ...world.withdrawnGames].find((game) => keyOf(game) === key) ?? refuse(404, 'NOT_FOUND');
  const entryOf = ({ id, versionId }: EinstantReveal) => ({ active: true, id: `${id}`, versionId: `${versionId}` });

  for (const host of HOSTS) {
    // Must be registered before the wildcard route below, which matches these paths too and would
    // answer them with a list. A file name other than keno.json gets the general text.
    app.get(`${host}${DOCUMENTS}/games/:game/:file`, (context) => {
      const game = gameOf(context.req.param('game'));
      const hasSpots = context.req.param('file') === 'keno.json';
      return context.json([{ ...entryOf(game), gameOverview: overviewOf(game), howToPlay: stepsOf(hasSpots) }]);
    });

    app.get(`${host}${DOCUMENTS}/*`, (context) => {
      // Expects keys separated by commas. Unknown keys are passed over instead of giving a 404,
      // and without gameIds the reply is an empty list.
      const keys = context.req.query('gameIds')?.split(',') ?? [];
      const games = world.einstantGames.filter((game) => keys.includes(keyOf(game)) && game.name !== WITHOUT_CONTENT);
      return context.json(
        games.map((game) => ({
          ...entryOf(game),
          imageLargeURL_v2: `${PICTURES}/${keyOf(game)}/en_us/game-image-large.png`,
          linkAction: `${DOCUMENTS}/games/${keyOf(game)}/details.json`,
          kenoLinkAction: `${DOCUMENTS}/games/${keyOf(game)}/keno.json`,
        })),
      );
    });

    // The picture's name isn't looked at. The links end in .png, but the content is SVG, so the
    // browser depends on the content type set here.
    app.get(`${host}${PICTURES}/:game/en_us/:picture`, (context) =>
      context.body(einstantPicture(gameOf(context.req.param('game'))), 200, { 'Content-Type': 'image/svg+xml' }),
    );
  }
};

const overviewOf = ({ name }: EinstantReveal) =>
  encoded(
    paragraphs(
      `<b>${name}</b> hides nine prizes under nine fields. Find three alike, and that prize is yours.`,
      'A game takes less than a minute, and what you win is in your balance when it ends.',
    ),
  );

function stepsOf(hasSpots: boolean) {
  // Only the first step differs between the two kinds of instructions.
  const steps = [
    hasSpots ? 'Choose how many numbers to play, and your price.' : 'Buy a ticket, or try the game for free.',
    'Tap the fields one by one, or have them all opened at once.',
    'Three equal prizes win that prize.',
  ];
  const list = `<ol>${steps.map((step) => `<li>${step}</li>`).join('')}</ol>`;
  // Encoding comes last and covers the list and the closing paragraph as one text.
  return encoded(list + paragraphs('The outcome is settled when you buy. A game that you leave waits for you.'));
}
