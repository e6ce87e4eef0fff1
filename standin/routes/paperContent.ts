/*
 * Registers GET routes that answer with game records, SVG pictures, detail texts and a short list
 * of retailers, built from the data modules. The two list routes give picture and detail addresses
 * for each game, and the loops over the same data register the routes behind those addresses. A
 * client therefore goes from a list to a game's linkAction and its pictures. Nothing is kept
 * between requests.
 */
import type { Context } from 'hono';
import { brisktabGames } from '../data/brisktabGames';
import { retailersAround } from '../data/retailers';
import { scratchGames } from '../data/scratchGames';
import { barcodePicture, type TicketLook, ticketPicture } from '../data/ticketPictures';
import type { AddRoutes } from './AddRoutes';

const SERVICES = '/content/portal/services';
/**
 * Records quote this prefix and addPictures registers routes under it, so the addresses handed out
 * and the ones served change together.
 */
const PICTURES = '/content/dam/tickets';

/**
 * Takes cents and gives whole dollars no decimals: 250000 becomes "$2,500".
 */
const inDollars = (cents: number) => `$${(cents / 100).toLocaleString('en-US')}`;
/**
 * The record is spread after the flag, so one that brings its own "active" would override true.
 */
const records = (context: Context, list: object[]) => context.json(list.map((each) => ({ active: true, ...each })));
const svg = (context: Context, picture: string) => context.body(picture, 200, { 'Content-Type': 'image/svg+xml' });
/**
 * With no ids in the query every game is asked for. Ids are compared as text: "12,7" matches the
 * number 7, but "07" would not.
 */
const isAsked = (ids: string | undefined, id: string | number) => !ids || ids.split(',').includes(String(id));

/** What the lottery's web site has on scratch games and Brisktab. */
export const paperContent: AddRoutes = (app) => {
  // Scratch games and Brisktab games share these addresses, so an id must not occur in both: Hono
  // would answer with the route registered first. The picture is drawn at each request, not when
  // the route is added.
  function addPictures(id: string | number, look: TicketLook) {
    for (const shape of ['square', 'ticket'] as const) {
      app.get(`${PICTURES}/${id}/${shape}.svg`, async (context) => svg(context, await ticketPicture(look, shape)));
    }
  }

  app.get(`${SERVICES}/session.getInstantGameInfo.json`, (context) =>
    records(
      context,
      scratchGames
        .filter(({ gameId }) => isAsked(context.req.query('gameIds'), gameId))
        .map(({ gameId }) => ({
          gameId,
          imageThumbSquareURL: `${PICTURES}/${gameId}/square.svg`,
          imageTicketURL: `${PICTURES}/${gameId}/ticket.svg`,
          linkAction: `/content/portal/scratch-offs/${gameId}.json`,
        })),
    ),
  );

  // The index chooses the tint, so the order of the data matters: moving a game across the sixth
  // place changes how its ticket is drawn.
  scratchGames.forEach(({ gameId, gameName: name, ticketPrice, motif, prizeTiers }, index) => {
    // The last tier counts as the top prize, so the tiers have to run from the smallest to the
    // largest.
    const top = prizeTiers?.at(-1)?.prizeDescription;
    addPictures(gameId, {
      name,
      dollars: ticketPrice / 100,
      motif,
      tint: index < 6 ? 0 : 20,
      slogan: `WIN UP TO ${top}`,
    });
    // The folder name has at least five digits: game "123" is found under 00123. The redirect
    // leaves a single route that draws the square picture.
    app.get(`/content/dam/portal/images/instant-games/${gameId.padStart(5, '0')}/thumb-sq.png`, (context) =>
      context.redirect(`${PICTURES}/${gameId}/square.svg`),
    );
    // A single game still travels as a list of one, since records takes a list.
    app.get(`/content/portal/scratch-offs/${gameId}.json`, (context) => records(context, [scratchDetails(name, top)]));
  });

  app.get('/api/v1/locations/luckylocations/page.json', (context) => {
    // The remainder gives different games a different starting point: 1234 starts at 2, 1236 at 0.
    // A missing number makes NaN, which falls back to 0.
    const first = Number(context.req.query('game-id')) % 4 || 0;
    const lucky = retailersAround().filter((retailer) => retailer.lucky);
    // The index counts within the slice, so the prizes run from $5,000 down to $2,000 and the
    // third retailer is the inactive one. Fewer than four come back when the list ends early.
    const luckyLocations = lucky.slice(first, first + 4).map(({ name, address1, city, country }, index) => {
      return { name, address1, city, country, prize: `$${5 - index},000`, status: index === 2 ? 'Inactive' : 'Active' };
    });
    return context.json({ luckyLocations, nextPageUrl: null });
  });

  // The site writes a grid's number as a text.
  app.get(`${SERVICES}/session.getBrisktabGameInfo.json`, (context) =>
    records(
      context,
      brisktabGames
        .filter(({ gridId }) => isAsked(context.req.query('gridIds'), gridId))
        .map(({ gridId, name }) => ({
          gridId: String(gridId),
          contentId: name.toLowerCase().replace(' ', '-'),
          imageThumbSquareURL: `${PICTURES}/${gridId}/square.svg`,
          imageThumbURL: `${PICTURES}/${gridId}/square.svg`,
          imageTicket2XURL: `${PICTURES}/${gridId}/ticket.svg`,
          linkAction: `/content/portal/brisktab/${gridId}.json`,
        })),
    ),
  );
  // Unlike the list above, this one takes no filter and leaves gridId in the type the data has.
  app.get(`${SERVICES}/session.getBrisktabGameDetails.json`, (context) =>
    records(
      context,
      brisktabGames.map(({ gridId, name }) => ({ gridId, name })),
    ),
  );

  // The whole game is kept at hand because brisktabDetails also needs its odds and prize tiers.
  brisktabGames.forEach((game, index) => {
    const { gridId, name, ticketPrice, motif } = game;
    const tint = index < 6 ? -30 : 100;
    addPictures(gridId, {
      name,
      dollars: ticketPrice / 100,
      motif,
      tint,
      slogan: 'PROGRESSIVE JACKPOT',
      isPrinted: true,
    });
    app.get(`${PICTURES}/${gridId}/barcode.svg`, (context) => svg(context, barcodePicture(gridId)));
    app.get(`/content/portal/brisktab/${gridId}.json`, (context) => records(context, [brisktabDetails(game)]));
  });
};

/**
 * The tags are written as entities, so the reader has to unescape these texts once before they
 * work as markup. The Brisktab details carry plain tags instead.
 */
const scratchDetails = (name: string, top = '') => ({
  gameTitle: `&lt;h3&gt;Win up to ${top} with ${name}&lt;/h3&gt;`,
  gameDescription:
    '&lt;p&gt;Scratch off the silver spots. Match any of your numbers to the winning number, and win the prize below it. Find a star, and win that prize twice.&lt;/p&gt;',
  gameSubTitle: '&lt;h3&gt;No luck this time?&lt;/h3&gt;',
  gameSubTitleDescription: '&lt;p&gt;Keep the ticket: it can still win in a Second Chance drawing.&lt;/p&gt;',
  gameLocationsTitle: 'Lucky Locations',
  gameLocationsDescription: 'These retailers sold a winning ticket. ** No longer sells lottery games.',
});

function brisktabDetails({ gridId, name, overallOdds, prizeTiers }: (typeof brisktabGames)[number]) {
  // Matched to the prize tiers by position, so the order has to be the same and each tier needs an
  // entry here: the first tier gets 1 in 120,000.
  const odds = ['120,000', '800', '25', '5'];
  const rows = prizeTiers.map(
    ({ prizeAmount }, tier) => `<tr><th>${inDollars(prizeAmount)}</th><td>1 in ${odds[tier]}</td></tr>`,
  );
  // The image points at the barcode route registered for the same grid, and toFixed shows odds of
  // 4.5 as 4.50.
  return {
    btGameBarCodeDescription: `<img class="brisktab-barcode" src="${PICTURES}/${gridId}/barcode.svg" alt="Barcode of ${name}"><h4>Show this code at the counter to buy ${name}.</h4><a id="printBarCode" href="#">Print</a>`,
    howToPlayTitle:
      '<p>The terminal prints your ticket: there is nothing to scratch, and no drawing to wait for. Match any of your numbers to a winning number, and win the prize beside it. Match the jackpot number, and win the progressive jackpot.</p>',
    howToPlayDescription: `<table class="table"><thead><tr><th>Prize</th><th>Odds</th></tr></thead><tbody>${rows.join('')}</tbody></table><p>About 1 in ${overallOdds.toFixed(2)} tickets wins.</p>`,
  };
}
