import type { Game } from './records';

// The scripts of a frame come from different hosts and in any order: they find each other by these names.

interface AnyController {
  initialize(parameters?: object, backend?: object): void;
  shutdown?(): void;
}

declare global {
  interface Window {
    vbq?: {
      lib?: { Harnwick?: new () => AnyController };
      harnwick?: AnyController;
      /** A purchase for money is on its way. */
      isBuying?: boolean;
      /** A ticket that was played to its end, until the server has confirmed that: only then is its win paid. */
      endingTicket?: string;
    };
    korvel?: { lib?: { Pruvel?: new (parameters: never) => object }; pruvel?: object };
    game?: Record<string, { lib?: { Main?: new () => Game }; main?: Game } | undefined>;
  }
}

export function publishController(Harnwick: new () => AnyController) {
  window.vbq ??= {};
  window.vbq.lib = { ...window.vbq.lib, Harnwick };
}
