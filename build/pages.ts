import { readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { build, mergeConfig, type Plugin, type ResolvedConfig } from 'vite';

const POLICY = /<meta\s[^>]*http-equiv="Content-Security-Policy"/i;

/**
 * Builds, every other page beside the start page or under `site/`, at its own path. They have a run of their own:
 * beside other entries the bundler cuts the app's one start script into dozens.
 */
export function pages(): Plugin {
  let config: ResolvedConfig;
  return {
    name: 'pages',
    apply: (given, { command }) => command === 'build' && !given.build?.rolldownOptions?.input,
    configResolved(resolved) {
      config = resolved;
    },
    async writeBundle() {
      const { root, inlineConfig } = config;
      const input = findPages(root);
      // The policy of the app's page doesn't reach into a frame, though the frame's scripts reach the app.
      const unguarded = [resolve(root, 'index.html'), ...input].filter(
        (page) => !POLICY.test(readFileSync(page, 'utf8')),
      );
      if (unguarded.length) throw new Error(`A page must state its content policy: ${unguarded.join(', ')}`);
      if (input.length)
        await build(mergeConfig(inlineConfig, { build: { emptyOutDir: false, rolldownOptions: { input } } }));
    },
  };
}

const findPages = (root: string) =>
  [...readdirSync(root), ...readdirSync(join(root, 'site'), { recursive: true }).map((path) => `site/${path}`)]
    .filter((path) => path.endsWith('.html') && !path.endsWith('Tmpl.html') && path !== 'index.html')
    .map((path) => resolve(root, path));
