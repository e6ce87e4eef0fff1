import type { Page } from 'playwright-core';

export interface Route {
  /** As a router names it: "player/messages(/:type)". */
  pattern: string;
  matcher: RegExp;
}

declare global {
  interface Window {
    knownRoutes: Route[];
  }
}

/**
 * Hears of every route that a router makes; for `prepare` of a visit. The framework isn't global, so the method that
 * reads patterns is caught as the framework puts it on its routers.
 */
export const listenForRoutes = (page: Page) =>
  page.addInitScript(() => {
    const method = '_routeToRegExp';
    window.knownRoutes = [];
    Object.defineProperty(Object.prototype, method, {
      configurable: true,
      set(toMatcher: (pattern: string) => RegExp) {
        Reflect.deleteProperty(Object.prototype, method);
        this[method] = (pattern: string) => {
          const matcher = toMatcher(pattern);
          window.knownRoutes.unshift({ pattern, matcher });
          return matcher;
        };
      },
    });
  });

/** The latest first: where two know an address, that one takes it. */
export const routesOf = (page: Page) => page.evaluate(() => window.knownRoutes);

export const NONSENSE = 'nonsense';

const GAMES = ['powerball', 'pck3', 'keno', 'bubblix'];

/**
 * By a parameter's name, or by that and what stands before it. Records need no line here where a page links to them.
 * One game stands for each family of games.
 */
const VALUES: Record<string, string[]> = {
  ':gameName': GAMES,
  ':className': ['powerball'],
  ':game': ['powerball'],
  ':step': ['0', '1', '2', '3'],
  ':tab': ['1'],
  ':tabIndex': ['1'],
  ':action': ['edit'],
  ':amount': ['20'],
  ':contextName': ['brm', 'glf'],
  ':claimId': ['88164'],
  ':token': ['100117'],
  ':expired': ['expired'],
  ':page': ['name'],
  ':member': ['true'],
  ':lotteryGrid': ['415'],
  'details/:id': ['8000'],
  'groupPlay/:id': ['G-301'],
  'mytransactions/:tab': ['transactions', 'orders', 'games'],
  'claiminstructions/:gameName': ['brm-alternate'],
  'encorra/:gameName': ['powerball'],
  'voucher/:gameName': ['powerball'],
};

const PARAMETER = /(\w+\/)?([:*]\w+)/g;
const OPTIONAL = /\([^)]*\)/g;

/** With each known value; a parameter that has none leaves the pattern without an address. */
function filled(pattern: string): string[] {
  const [found] = pattern.matchAll(PARAMETER);
  if (!found) return [pattern];
  const [place, before = '', name = ''] = found;
  return (VALUES[place] ?? VALUES[name] ?? []).flatMap((value) => filled(pattern.replace(place, before + value)));
}

/** Without its optional parts and with them, with known values and with nonsense. */
export function addressesOf({ pattern }: Route): string[] {
  const forms = [pattern.replace(OPTIONAL, ''), pattern.replace(/[()]/g, '')];
  const sensible = forms.flatMap(filled);
  const senseless = forms.map((form) => form.replace(PARAMETER, `$1${NONSENSE}`));
  // A wrong game or record at the start would keep the nonsense behind it from being read.
  const [, start = '', rest = ''] = /^([^(]*)(.*)$/.exec(pattern) ?? [];
  const [sensibleStart] = filled(start).slice(-2);
  const mixed = sensibleStart ? [sensibleStart + rest.replace(/[()]/g, '').replace(PARAMETER, `$1${NONSENSE}`)] : [];
  return [...new Set([...sensible, ...mixed, ...senseless])];
}
