import { MobileConfig } from 'site/config/MobileConfig';
import { type Expectation, isRecord, recordWith } from 'site/core/utils/http/expectations';
import type { QueryValue } from 'site/core/utils/http/requests';
import { Session } from 'site/core/utils/session/Session';
import { persistent } from 'site/core/utils/storage/storage';
import {
  EinstantCatalogCollection,
  type EinstantReveal,
  EinstantRevealSummary,
} from 'site/externalServices/qz/models/EinstantCatalogCollection';
import {
  EinstantRecentWinnerCollection,
  type EinstantWager,
  EinstantWagerCollection,
  EinstantWagerModel,
} from 'site/externalServices/qz/models/EinstantWagerModel';
import {
  callAddress,
  callService,
  refusedCall,
  ServiceError,
  toServiceError,
} from 'site/externalServices/qz/services/callService';
import { endingTickets } from 'site/externalServices/qz/utils/endingTickets';
import { unfinishedGame } from 'site/externalServices/qz/utils/unfinishedGame';
import { EinstantsOAuthServiceManager } from './EinstantsOAuthServiceManager';

const GET_EINSTANTS = 'ERROR.OVK.Einstants.getEinstants';
const SYSTEM_ERROR = 'ERROR.OVK.SYSTEM_ERROR';
/** The spots of a game's usual price. */
const USUAL_SPOTS = 4;
const ALL_OPEN = { 'unfinished-only': true, 'unattempted-only': true };
const GAME_SYSTEMS: Record<string, string> = { 1: 'gis', 2: 'rgs' };

const address = (path: string) => {
  const { rgsMode, rgsEinstanceHost, einstanceHost } = MobileConfig;
  return `${rgsMode ? rgsEinstanceHost : einstanceHost}v2/einstant-games/${path}`;
};

/** The games' servers know players by a token of their own. When they refuse it, the call is sent again with another. */
async function asPlayer<Result>(
  call: (headers: Record<string, string>) => Promise<Result>,
  fresh = false,
): Promise<Result> {
  const { token } = await EinstantsOAuthServiceManager.getEinstantsOAuthToken(fresh);
  try {
    return await call(headersWith(token));
  } catch (error) {
    if (!refusesToken(error)) throw error;
    return call(headersWith((await EinstantsOAuthServiceManager.replaceToken(token)).token));
  }
}

const headersWith = (token: string) => ({
  Authorization: `OAuth ${token}`,
  'x-site-id': MobileConfig.siteId,
  'x-display-type': MobileConfig['x-display-type'],
});

/** The same status refuses a purchase for the player's location. */
const refusesToken = (error: unknown) =>
  error instanceof ServiceError && error.reply.status === 401 && !String(error.code).startsWith('GEO_COMPLIANCE');

/** A ticket without an id could be played, but never finished. */
const ticketOrRefusal: Expectation = (body, status) =>
  recordWith('externalTransactionId')(body, status) || (isRecord(body) && body.status === 'REJECTED');

/** What a ticket costs that the app buys itself, in cents. */
export const priceOf = ({ price, prizeDetails, defaultPrice }: EinstantReveal) =>
  price || prizeDetails?.find(({ spots }) => Number(spots) === USUAL_SPOTS)?.price || defaultPrice;

/** The games that are played in the app, and what players do with them. */
export const EinstantGamesServiceManager = {
  /** A copy of the last minutes serves. */
  async getEinstants(quiet = false) {
    const catalog = new EinstantCatalogCollection();
    const result = await asPlayer((headers) =>
      callService(catalog, 'read', GET_EINSTANTS, {
        url: address('catalog'),
        query: MobileConfig.rgsMode
          ? { channel: 'Mobile', locale: 'en_US', currencycode: 'USD' }
          : {
              channel: 'Mobile',
              'sort-by': 'releaseDate',
              'game-system': MobileConfig.aggregatoGameSystem || undefined,
            },
        headers,
        quiet,
        localstorage: {
          key: 'eInstants-catalog-items',
          maxRefresh: MobileConfig.apiCacheTTL.eInstantsCatalogApi,
          personal: true,
        },
      }),
    ).catch((error) => {
      // A sign-on that failed has words of its own, which say nothing of games.
      throw error instanceof ServiceError && error.model === catalog
        ? error
        : toServiceError(error, catalog, GET_EINSTANTS);
    });
    for (const kind of ['unattempted', 'unfinished']) {
      const count = result.options.reply?.headers.get(`x-${kind}-wager-count`);
      if (count) persistent.set(`${kind}_wager_count`, count);
    }
    return result;
  },

  /** A game in full, by its version. With `includeAll` games count that aren't offered any more. */
  async getEinstantResource(
    versionId: string | number,
    gridNumber?: string | number,
    externalId?: string,
    includeAll = false,
    quiet = false,
  ) {
    const path = ['reveal', versionId, ...(gridNumber && !MobileConfig.rgsMode ? [gridNumber] : [])];
    return asPlayer((headers) =>
      callService(new EinstantRevealSummary(), 'read', GET_EINSTANTS, {
        url: address(path.map(encodeURIComponent).join('/')),
        query: {
          ...(externalId && {
            channel: 'Mobile',
            subChannel: 'handheld terminal',
            currencycode: 'USD',
            locale: 'en_us',
            externalId,
          }),
          'include-all': includeAll || undefined,
        },
        headers: { ...headers, 'x-game-system': externalId ? 'rgs' : 'gis' },
        quiet,
      }),
    );
  },

  /** Starts a game, for money or to try it. */
  async placeEinstanceWager(reveal: EinstantRevealSummary, isTry = false) {
    const game = reveal.attributes;
    const wager = new EinstantWagerModel({
      wagerType: isTry ? 'TRY' : 'BUY',
      revealId: Number(game.id),
      revealVersionId: Number(game.versionId),
      organizationName: game.organizationName,
      productId: game.productId,
      revealName: game.name,
      amount: priceOf(game),
      ...(game.lotteryGridNumber && { lotteryGridNumber: game.lotteryGridNumber }),
      ...(game.spots && { spots: Number(game.spots) }),
      ...(game.externalId && { externalId: game.externalId, locale: 'en_us' }),
    });
    const gameSystem = game.gameSystem ?? '';
    return asPlayer(
      (headers) =>
        callService(wager, 'create', 'ERROR.OVK.DrawGames.Wagers.placeWager', {
          url: address(`wager/${isTry ? 'try' : 'buy'}`),
          headers: { ...headers, 'x-game-system': GAME_SYSTEMS[gameSystem] ?? String(gameSystem).toLowerCase() },
          profiled: true,
          refusable: true,
          expects: ticketOrRefusal,
        }),
      !isTry,
    );
  },

  /** Puts a game into a cart, to be paid with everything else there. */
  addEinstantWagerToCart: (cartId: string | number, wager: Partial<EinstantWager>) =>
    callAddress(
      `${MobileConfig.serviceHostExact}/api/v2/carts/${encodeURIComponent(cartId)}/einstant-games/wagers`,
      'create',
      'ERROR.OVK.Player.ADDTOCART',
      { body: wager },
    ),

  /** Also finds out whether the first of them can still be played. */
  async getEinstanceUnfinishedWagers(quiet = false) {
    unfinishedGame.suspended = false;
    const result = await readOpenWagers('unfinished-only', quiet);
    const game = result.model.first()?.attributes;
    if (game) {
      const [exists, isOffered] = await Promise.all([isFound(game, true, quiet), isFound(game, false, quiet)]);
      unfinishedGame.suspended = exists && !isOffered;
    }
    return result;
  },

  /** Bought, and not begun. */
  getEinstanceUnattemptedWagers: (quiet = false) => readOpenWagers('unattempted-only', quiet),

  /** Whatever may still win, by the platform's word alone. */
  getOpenWagers: () => readHistory(ALL_OPEN, true),

  /** Each game once. */
  getInstantRecentPlayedGames: (quiet = false) =>
    readHistory({ 'uniquely-played': true, size: MobileConfig.einstantsRecentGamesCount }, quiet),

  /** Whoever won last, if anybody did. */
  async getRecentWinnersList(quiet?: boolean) {
    const { model, body, options } = await asPlayer((headers) =>
      callService(new EinstantRecentWinnerCollection(), 'read', SYSTEM_ERROR, {
        url: address('wager/winning-games'),
        query: { size: MobileConfig.eInstantsWinnersCount },
        quiet,
        headers,
      }),
    );
    return { model: model.first(), body, options };
  },
};

/** What the player has to play. Where only one game can be bought at a time, both kinds come together. */
async function readOpenWagers(kind: keyof typeof ALL_OPEN, quiet: boolean) {
  const result = await readHistory(MobileConfig.multipleEinstantsCheckout ? { [kind]: true } : ALL_OPEN, quiet);
  result.model.remove([...endingTickets.ids]);
  return result;
}

async function readHistory(query: Record<string, QueryValue>, quiet = false) {
  const wagers = new EinstantWagerCollection();
  if (!Session.isAuthenticated()) throw refusedCall({ status: 0, body: undefined }, wagers, SYSTEM_ERROR);
  return asPlayer((headers) =>
    callService(wagers, 'read', SYSTEM_ERROR, { url: address('wager/wager-history'), query, headers, quiet }),
  );
}

const isFound = ({ revealVersionId, lotteryGridNumber }: EinstantWager, includeAll: boolean, quiet: boolean) =>
  EinstantGamesServiceManager.getEinstantResource(
    revealVersionId,
    lotteryGridNumber,
    undefined,
    includeAll,
    quiet,
  ).then(
    () => true,
    () => false,
  );
