import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { getRequestListener } from '@hono/node-server';
import { memoize } from 'underscore';
import type { Connect, Plugin } from 'vite';
import { createStandIn, isServicePath } from '../standin/server';
import { bundleScript } from './bundleScript';

/** How the local run differs from what ships; set by `npm start` and by the browser flows. */
interface LocalRun {
  features: 'shipped' | 'sales' | 'all' | 'venue';
  platform: '' | 'Android' | 'iOS';
}

const SWITCHES: Record<LocalRun['features'], Record<string, unknown>> = {
  shipped: {},
  sales: {
    allowWagering: true,
    allowShoppingCart: true,
    wagerPurchaseProtocol: 'HTTP',
    convenience: false,
    conveniencePlus: false,
    enablePlayslip: false,
  },
  all: {
    allowWagering: true,
    allowShoppingCart: true,
    wagerPurchaseProtocol: 'HTTP',
    convenience: false,
    conveniencePlus: false,
    enablePlayslip: true,
    allowEInstants: true,
    allowGroupPlay: true,
    allowYondles: true,
    allowMultiWagerQRCode: true,
    allowNickNameUpdate: true,
    allowFeelingLucky: true,
    allowSSN: true,
    enableFeatureTour: true,
    debugMode: true,
  },
  venue: {
    venuo: true,
    showVenuoFirstLaunchInstructions: true,
    allowWagering: true,
    allowShoppingCart: true,
    allowEInstants: true,
    allowSSN: true,
    convenience: false,
    conveniencePlus: false,
    enablePlayslip: false,
  },
};

/** A browser has no radio for the way to a venue's terminal. */
const WITHOUT_RADIO = { wagerPurchaseProtocol: 'MOCK_BLE' };

const LOCAL = {
  /** Only a clear "no" silences the app. */
  debugMode: null,
  /** A browser can't sign inquiries. */
  mockTicketInquiry: true,
  mockTicketInquiryHost: '/api/v1',
  /** The stand-in draws the map. */
  mapHost: '',
  directionsHost: '',
  /** The pretend phone can't be a server. */
  phoneServerUrl: '/content/dam/einstants/reveals/',
  cashierURL: '/stand-in/cashier',
  cashierRedirectorBase: '/stand-in/cashier',
};

const settingsOf = (): LocalRun => ({
  features: 'shipped',
  platform: '',
  ...JSON.parse(process.env.LOCAL_RUN ?? '{}'),
});

// The app hands its configuration to `mobileapp.mobileConfig` as it starts; a setter placed before that changes the
// switches, so that the built app needs no code for it. An address may name other settings: "/?features=sales".
const OPTIONS_SCRIPT = '/local-run/options.js';

/** "/local-run/standin/phone/main.js" is that module of the stand-in, with all it imports, as one classic script. */
const STAND_IN_SCRIPT = /^\/local-run\/(standin\/[\w/]+)\.js$/;

type Bundle = (entry: string) => Promise<string>;

async function optionsScript(query: URLSearchParams, bundle: Bundle): Promise<string> {
  const settings = { ...settingsOf(), ...Object.fromEntries(query) } as LocalRun;
  const switches = {
    ...LOCAL,
    ...(settings.features === 'venue' && !settings.platform && WITHOUT_RADIO),
    ...SWITCHES[settings.features],
    ...JSON.parse(query.get('switches') ?? '{}'),
  };
  const needsPlugins = settings.platform || settings.features !== 'shipped';
  return `document.documentElement.dataset.platform = ${JSON.stringify(settings.platform)};
${needsPlugins ? await bundle('standin/phone/main.ts') : ''}
${await bundle('standin/map/position.ts')}
// What the app reports can be read on the console.
window.ga = (...command) => console.log('[analytics]', JSON.stringify(command));
let config;
window.mobileapp = Object.defineProperty({}, 'mobileConfig', {
  configurable: true, enumerable: true,
  get: () => config,
  set: (table) => {
    config = Object.assign(table, ${JSON.stringify(switches)});
    config.analytics.GAnalytics.disabled = false;
  },
});`;
}

function serve(middlewares: Connect.Server, bundle: Bundle) {
  const listener = getRequestListener(createStandIn().fetch, { overrideGlobalObjects: false });
  middlewares.use((request, response, next) => {
    const url = new URL(request.url ?? '/', 'http://local');
    const sendScript = (script: string) =>
      response
        .writeHead(200, { 'Content-Type': 'text/javascript; charset=utf-8', 'Cache-Control': 'no-store' })
        .end(script);
    const [, module] = STAND_IN_SCRIPT.exec(url.pathname) ?? [];
    if (url.pathname === OPTIONS_SCRIPT) {
      const page = new URL(request.headers.referer ?? '/', 'http://local');
      optionsScript(page.searchParams, bundle).then(sendScript, next);
    } else if (module) {
      bundle(`${module}.ts`).then(sendScript, next);
    } else if (isServicePath(url.pathname)) {
      void listener(request, response);
    } else {
      next();
    }
  });
}

const withOptions = (page: string) => page.replace('<head>', `<head>\n<script src="${OPTIONS_SCRIPT}"></script>`);

/** Serves the stand-in of the lottery's services and the local options beside the app; no trace of it is in a build. */
export function localRun(): Plugin {
  return {
    name: 'local-run',
    configureServer(server) {
      serve(server.middlewares, bundleScript);
    },
    configurePreviewServer(server) {
      serve(server.middlewares, memoize(bundleScript));
      server.middlewares.use(async (request, response, next) => {
        const { pathname } = new URL(request.url ?? '/', 'http://local');
        if (pathname !== '/' && pathname !== '/index.html') return next();
        response.setHeader('Content-Type', 'text/html; charset=utf-8');
        response.end(withOptions(await readFile(join(server.config.build.outDir, 'index.html'), 'utf8')));
      });
    },
    transformIndexHtml: {
      order: 'pre',
      // The other pages are frames, in which the app doesn't run.
      handler: (page, { server, path }) =>
        server && /^\/(index\.html|standin\/)/.test(path) ? withOptions(page) : page,
    },
  };
}
