import { type EventCallback, history, Router } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isOfNewBuild } from 'site/core/utils/common/newBuild';
import { isScriptFailure } from 'site/core/utils/common/scriptFailure';
import { awaitScript } from 'site/core/utils/loader/awaitScript';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import type { BasePanelView } from 'site/core/views/BasePanelView';
import type { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/firstTexts';
import { mayRun } from './routeGate';

/** What every router and, through it, every screen is made with. */
export interface StartOptions {
  panels: BasePanelView[];
}

/** Route pattern to the module of its screen. */
export type Pages = Record<string, () => Promise<object>>;

type ScreenClass = new (options: StartOptions) => BaseView;

let latest: { parameters: unknown[] } = { parameters: [] };
/** A screen may hold what it has read of a player: the next one gets new screens. */
const kept = ofPlayer(() => ({ screens: new Map<ScreenClass, BaseView>() }));

/** Of all routers, by pattern. */
const loaders: Pages = {};

/** Loads the screen of a page before it is shown. The page is named by its route's pattern. */
export async function loadScreen(pattern: string) {
  const script = loaders[pattern]?.();
  if (script) await awaitScript(script);
}

/** Lets a route run only when nothing stands in its way, and opens screens as they are needed. */
export class BaseRouter extends Router {
  declare options: StartOptions;

  override initialize(options: StartOptions) {
    this.options = options;
    for (const [pattern, load] of Object.entries(this.pages())) this.route(pattern, pattern, () => this.show(load));
    Object.assign(loaders, this.pages());
  }

  /** The routes that only show a screen. Of two patterns that know an address the later wins, and any over `routes`. */
  pages(): Pages {
    return {};
  }

  /** The words of which the player needs one for this router's routes: "View" (everybody), "Edit", "full". */
  get permission() {
    return 'View';
  }

  /** The routes that need other words than `permission`, by their pattern. */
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

  /** An address from outside may hold a percent sign that stands for nothing. */
  override _extractParameters(pattern: RegExp, fragment: string) {
    try {
      return super._extractParameters(pattern, fragment);
    } catch {
      return super._extractParameters(pattern, fragment.replaceAll('%', '%25'));
    }
  }

  /**
   * Opens a screen with the route's parameters, or with those given. Its module is imported on first use and the screen
   * made once; when another route was taken meanwhile, that one wins.
   */
  async show(load: () => Promise<object>, parameters: unknown[] = latest.parameters) {
    const route = latest;
    const isWanted = () => route === latest;
    let screen: BaseView;
    try {
      screen = this.screenOf(await awaitScript(load()));
    } catch (error) {
      console.warn('[BaseRouter] a screen could not be loaded', error);
      if (isWanted()) void offerAnotherTry(error);
      return;
    }
    if (isWanted()) await screen.open(parameters, isWanted);
  }

  private screenOf(loaded: object): BaseView {
    const made = Object.values(loaded).find((each) => typeof each?.prototype?.handlePageChange === 'function');
    if (!made) throw new Error(`No screen among ${Object.keys(loaded)}`);
    const screenClass = made as ScreenClass;
    // One that is still busy with an earlier visit is given up, so that a late reply can't mix into this one.
    const known = kept.screens.get(screenClass);
    const screen = known && !known.isOpening && !known.tasks ? known : new screenClass(this.options);
    kept.screens.set(screenClass, screen);
    return screen;
  }
}

async function offerAnotherTry(error: unknown) {
  const route = NavigationUtils.getCurrentRoute();
  const { title, body, tryAgain } = texts.pageNotLoaded;
  const reason = error instanceof ErrorForPlayer || isScriptFailure(error) ? failureText(error) : body;
  const data = { header: title, body: reason, confirmButtonLabel: tryAgain };
  const knowsMore = isScriptFailure(error) && (await isOfNewBuild());
  if (!knowsMore && (await GlobalMessageNotifier.askToConfirm(data))) return history.loadUrl();
  // The browser's way back has closed the question, too.
  if (route !== NavigationUtils.getCurrentRoute()) return;
  const isFirst = !document.querySelector('#pageContent > *');
  if (isFirst) NavigationUtils.replace('#');
  else window.history.back();
}
