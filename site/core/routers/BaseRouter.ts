import { type EventCallback, Router, type View } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { mayRun } from './routeGate';

/** Part of the page that stays, drawn anew by each screen with its own settings. */
export interface Panel {
  render(settings: object): unknown;
  update(settings: object): unknown;
  close(settings: object): unknown;
}

/** What every router and, through it, every screen is made with. */
export interface StartOptions {
  panels: Panel[];
}

interface Screen extends View {
  handlePageChange(...parameters: unknown[]): unknown;
}
type ScreenClass = new (options: StartOptions) => Screen;

let latest: { parameters: unknown[] } = { parameters: [] };

/** Lets a route run only when nothing stands in its way, and opens screens as they are needed. */
export class BaseRouter extends Router {
  declare options: StartOptions;
  declare private screens: Map<ScreenClass, Screen>;

  override initialize(options: StartOptions) {
    this.options = options;
    this.screens = new Map();
  }

  /** Route pattern to the words of which the player needs one: "View", "Edit", "full". */
  permissions(): Record<string, string> {
    return {};
  }

  /** Route pattern to "offline" when the route works without network. */
  network(): Record<string, 'offline' | 'online'> {
    return {};
  }

  permissionDenied() {
    NavigationUtils.permissionDeniedRedirect();
  }

  override route(pattern: string, name: string, handler?: EventCallback) {
    const run = handler ?? (this[name as keyof this] as EventCallback);
    return super.route(pattern, name, (...found: (string | null)[]) => {
      const parameters = found.map((value) => value ?? undefined);
      latest = { parameters };
      if (mayRun(this, pattern)) run.apply(this, parameters);
    });
  }

  /**
   * Opens a screen with the route's parameters, or with those given. Its module is imported on first use and the screen
   * made once; when another route was taken meanwhile, that one wins.
   */
  async show(load: () => Promise<object>, parameters: unknown[] = latest.parameters) {
    const route = latest;
    const loaded = await load();
    if (route === latest) await this.screenOf(loaded).handlePageChange(...parameters);
  }

  private screenOf(loaded: object): Screen {
    const made = Object.values(loaded).find((each) => typeof each?.prototype?.handlePageChange === 'function');
    if (!made) throw new Error(`No screen among ${Object.keys(loaded)}`);
    const screenClass = made as ScreenClass;
    const screen = this.screens.get(screenClass) ?? new screenClass(this.options);
    this.screens.set(screenClass, screen);
    return screen;
  }
}
