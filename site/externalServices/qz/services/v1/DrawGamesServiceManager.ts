import { MobileConfig } from 'site/config/MobileConfig';
import { storedCopies } from 'site/core/models/storedCopies';
import type { QueryValue } from 'site/core/utils/http/requests';
import { DrawInfoCollection, type DrawsReply } from 'site/externalServices/qz/models/DrawInfoCollection';
import { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { callService, ServiceError, type ServiceOptions } from 'site/externalServices/qz/services/callService';
import { gameRules } from 'site/externalServices/qz/utils/gameRules';
import { nextPageAddress } from 'site/externalServices/qz/utils/nextPage';
import { format } from 'site/nls/format';

const GET_DRAW = 'ERROR.OVK.DrawGames.Draws.GetDraw';

/** Which draws of which games; without names, of all games that can be played. */
export interface DrawWindow {
  previousDraws?: number;
  nextDraws?: number;
  gameNames?: string | (string | undefined)[];
  /** Only draws after this time. */
  startDate?: number;
  /** The page stays open to the player meanwhile. */
  quiet?: boolean;
}

interface DrawHistoryPage extends Required<Omit<DrawsReply, 'draws'>> {
  draws: DrawInfoModel[];
}

const queryOf = ({ nextDraws = 2, previousDraws = 2, gameNames, startDate }: DrawWindow) => ({
  'next-draws': nextDraws,
  'previous-draws': previousDraws,
  'game-names': [gameNames ?? gameRules.getPlayableGameNames()].flat().filter(Boolean).join(),
  'date-from': startDate,
});

/** What is asked for all games is kept under one name, however their list changes. */
const copyOf = (storeKey: string, { gameNames, ...window }: DrawWindow) =>
  offlineCopy(storeKey, queryOf({ gameNames: gameNames ?? 'all', ...window }));

const readDraws = (options: ServiceOptions) =>
  callService<DrawInfoCollection, DrawsReply>(new DrawInfoCollection(), 'read', GET_DRAW, {
    ...options,
    anonymous: true,
  });

const readDraw = (gameName: string, id: string | number, options: ServiceOptions) =>
  callService(new DrawInfoModel(), 'read', GET_DRAW, {
    url: `${MobileConfig.drawGamesServiceHost}/draw-games/draws/${[gameName, id].map(encodeURIComponent).join('/')}`,
    ...options,
    anonymous: true,
  });

/** Serves without network, and never instead of it. */
const offlineCopy = (name: string, query: object | string) => ({
  key: `${name}:${typeof query === 'string' ? query : Object.values(query).join()}`,
  forceRefresh: true,
});

export const DrawGamesServiceManager = {
  /** Takes its arguments one by one or as one record; the reply's headers tell the platform's clock. */
  getDrawInfo(
    previous: number | DrawWindow = {},
    nextDraws?: number,
    storeKey = 'draw-info',
    { games, cache }: { games?: (string | undefined)[]; cache?: boolean } = {},
  ) {
    const window: DrawWindow =
      typeof previous === 'object' ? previous : { previousDraws: previous, nextDraws, gameNames: games };
    const query = queryOf(window);
    return readDraws({ query, quiet: window.quiet, cacheable: cache, localstorage: copyOf(storeKey, window) });
  },

  /** The draws of all games that can be played, as the latest run with network read them. */
  getStoredDrawInfo(): DrawInfoCollection | undefined {
    const reply = storedCopies.read<DrawsReply>(copyOf('draw-info', {}));
    if (!reply) return undefined;
    const draws = new DrawInfoCollection();
    draws.reset(draws.parse(reply));
    return draws;
  },

  async getDrawByGameNameAndId(gameName: string, id: string | number, quiet?: boolean) {
    const result = await readDraw(gameName, id, { quiet });
    const headers = result.options.reply?.headers;
    result.model.set({
      ovkSystemDate: headers?.get('X-System-Date') ?? null,
      ovkGmtOffset: headers?.get('X-System-GMT-Offset') ?? null,
    });
    return result;
  },

  /** The query may name a span of time by "date-from" and "date-to". */
  getDraws: (game: { apiName?: string }, query: Record<string, QueryValue>, quiet?: boolean) =>
    readDraws({ query: { 'game-names': game.apiName, ...query }, quiet }),

  /**
   * A page of a game's closed draws, newest first. `page` is the `nextPageUrl` of the page before, and `search` what
   * the first one asks besides, as "&selections=4,17". Its lists show themselves that they wait.
   */
  async getDrawHistory(game: { apiName: string }, page = '', search = '', betType = '') {
    const drawsPage = `${MobileConfig.drawGamesServiceHost}/draw-games/draws/page`.replace('/v1/', '/v2/');
    const query =
      `order=DESC&game-names=${encodeURIComponent(game.apiName)}` +
      `&size=10&previous-draws=180&page=0&status=CLOSED${search}`;
    const { model, body, options } = await readDraws({
      ...(page
        ? { url: nextPageAddress(page), query: { betType: betType || undefined } }
        : { url: `${drawsPage}?${query}` }),
      localstorage: offlineCopy('draw-history', page ? page + betType : query),
      quiet: true,
    });
    const { nextPageUrl, nextItems, previousPageUrl, previousItems } = model;
    const draws = model.findByGameName(game.apiName);
    const history: DrawHistoryPage = { nextPageUrl, nextItems, previousPageUrl, previousItems, draws };
    return { model: history, body, options };
  },

  /** The open draw and the one before it. */
  getKenoCurrentDrawResult: (gameNames: string, quiet?: boolean) =>
    readDraws({
      url: `${MobileConfig.playersServiceHost}/draw-games/draws.json`,
      query: { 'game-names': gameNames, 'previous-draws': 1 },
      quiet,
    }),

  async getKenoWinningNumbersByDrawId(id: string | number, quiet?: boolean) {
    const { model, body, options } = await readDraw('Blinkwin', id, {
      quiet,
      localstorage: offlineCopy('draw-history', `Blinkwin ${id}`),
    });
    if (!model.hasWinningNumbers())
      throw ServiceError.unsent(format('Not Winning numbers found for Ticket {0}', id), model);
    return { model: { draws: [model] }, body, options };
  },

  getKenoSpecificDrawsResults(range: {
    gameNames?: string[];
    startDrawID: string | number;
    endDrawID: string | number;
    quiet?: boolean;
  }) {
    const names = range.gameNames?.length ? range.gameNames : ['KENO'];
    const query = { 'game-names': names.join(), 'start-draw': range.startDrawID, 'end-draw': range.endDrawID };
    return readDraws({ query, cacheable: true, quiet: range.quiet });
  },

  /** What screens add to the platform's times, in milliseconds. */
  getTimeDifferenceBetweenHost: () => 0,
};
