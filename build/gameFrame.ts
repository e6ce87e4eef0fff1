import { resolve } from 'node:path';
import type { Plugin, ResolvedConfig } from 'vite';
import { gameFolders } from '../site/game/einstants/frame/gameFolders';
import { bundleScript } from './bundleScript';

/** The frame finds them by these names, as classic scripts; a deployment copies the controllers to its content host. */
const LIBRARIES = ['Harnwick', 'Harnwick2', 'pruvel'].map((name) => `site/game/einstants/libs/${name}`);

/** Builds the libraries of an e-instant game's frame, and writes the game folders into that page's content policy. */
export function gameFrame(): Plugin {
  let config: ResolvedConfig;
  const bundle = (library: string) => bundleScript(resolve(config.root, `${library}.ts`));
  return {
    name: 'game-frame',
    configResolved(resolved) {
      config = resolved;
    },
    transformIndexHtml(page) {
      // Those on the app's own host are covered by 'self'.
      const folders = gameFolders(config.env as Parameters<typeof gameFolders>[0]);
      return page.replace('%GAME_FOLDERS%', folders.filter((folder) => !folder.startsWith('/')).join(' '));
    },
    configureServer({ middlewares }) {
      middlewares.use((request, response, next) => {
        const library = LIBRARIES.find((each) => request.url === `/${each}.js`);
        if (!library) return next();
        bundle(library).then(
          (script) => response.writeHead(200, { 'Content-Type': 'text/javascript' }).end(script),
          next,
        );
      });
    },
    async generateBundle() {
      // They come with the pages for frames, which have a run of their own.
      if (!config.build.rolldownOptions.input) return;
      for (const library of LIBRARIES) {
        this.emitFile({ type: 'asset', fileName: `${library}.js`, source: await bundle(library) });
      }
    },
  };
}
