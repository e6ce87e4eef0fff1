/*
 * Gives the filters their games and the views their complete lists. The three list readers differ
 * only in the service they call; `readPages` follows the links from page to page and returns one
 * collection. A page that fails rejects the whole read, so callers get no partial list.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { SecondChanceDraw } from 'site/externalServices/qz/models/SecondChanceModels';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';

/** `value` is what the platform calls it. */
export interface Choice {
  name: string;
  value: string;
}

interface Page<List> {
  model: List;
  body: { nextItems?: number | null; nextPageUrl?: string | null };
}

/** The games of the second chance, and its lists with all their pages. */
export const SecondChanceGameManager = {
  getGames(): Choice[] {
    const names: Record<string, string> = texts.SecondChanceGames;
    // A game without a translated name shows its own value.
    return MobileConfig.secondChanceGames.map((value) => ({ name: names[value] ?? value, value }));
  },

  getDraws: (type: string, state: string) => readPages((next) => services.getSecondChanceDraws(type, state, next)),

  getWinners: (type: string, period: string) =>
    readPages((next) => services.getSecondChanceWinners(type, period, next)),

  getEntries: (type: string, period: string, options?: { quiet: boolean }) =>
    readPages((next) => services.getSecondChanceSubmissions(type, period, next, options)),

  /** By their type, in the order in which the types first appear. */
  parseDraws: (draws: SecondChanceDraw[]) =>
    [...new Set(draws.map(({ drawType }) => drawType))].map((name) => ({
      name,
      draws: draws.filter(({ drawType }) => drawType === name),
    })),
};

async function readPages<List extends { models: object[]; add(models: List['models'], options: object): unknown }>(
  read: (next?: string) => Promise<Page<List>>,
): Promise<List> {
  // The first call passes no address, which asks for the start of the list.
  let page = await read();
  const all = page.model;
  // Both conditions must hold: a link with 0, null or missing `nextItems` ends the loop.
  while (page.body.nextPageUrl && Number(page.body.nextItems) > 0) {
    page = await read(page.body.nextPageUrl);
    // Pages may overlap. Pages with drawings 1, 2 and 2, 3 give three models, the second 2
    // updating the first.
    all.add(page.model.models, { merge: true });
  }
  return all;
}
