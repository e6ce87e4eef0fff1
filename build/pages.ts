import { readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Plugin } from 'vite';

const POLICY = /<meta\s[^>]*http-equiv="Content-Security-Policy"/i;

/** Builds, beside the start page, every page under `site/`, at the path that it has there. */
export function pages(): Plugin {
  return {
    name: 'pages',
    config({ root = '.', build }) {
      if (build?.rolldownOptions?.input) return undefined;
      const input = findPages(root);
      // The policy of the app's page doesn't reach into a frame, though the frame's scripts reach the app.
      const unguarded = input.filter((page) => !POLICY.test(readFileSync(page, 'utf8')));
      if (unguarded.length) throw new Error(`A page must state its content policy: ${unguarded.join(', ')}`);
      return { build: { rolldownOptions: { input } } };
    },
  };
}

function findPages(root: string): string[] {
  const others = readdirSync(join(root, 'site'), { recursive: true, encoding: 'utf8' })
    .filter((path) => path.endsWith('.html') && !path.endsWith('Tmpl.html'))
    .map((path) => resolve(root, 'site', path));
  return [resolve(root, 'index.html'), ...others];
}
