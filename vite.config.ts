import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';
import { target } from './build/bundleScript';
import { chunks } from './build/chunks';
import { gameFrame } from './build/gameFrame';
import { localRun } from './build/localRun';
import { pages } from './build/pages';
import { shippedDocuments } from './build/shippedDocuments';
import { templates } from './build/templates';

const path = (relative: string) => fileURLToPath(new URL(relative, import.meta.url));

export default defineConfig({
  // Relative addresses, so that the build runs from any folder of a host and from a phone's file system.
  base: './',
  envPrefix: 'APP_',
  publicDir: false,
  plugins: [templates(), chunks(), pages(), gameFrame(), shippedDocuments(), localRun()],
  resolve: {
    alias: [
      { find: /^site\//, replacement: path('./site/') },
      { find: /^standin\//, replacement: path('./standin/') },
      // One copy for our imports and for the framework's `require`; animations and requests of its own aren't used.
      { find: /^jquery$/, replacement: path('./node_modules/jquery/dist-module/jquery.slim.module.js') },
      // In one piece: the framework needs it whole, and a phone puts two hundred modules together more slowly.
      { find: /^underscore$/, replacement: path('./node_modules/underscore/underscore-umd.js') },
    ],
  },
  build: { target, modulePreload: { polyfill: false }, assetsInlineLimit: 4096, chunkSizeWarningLimit: 700 },
  test: {
    // What the app logs is of interest where a test fails.
    silent: 'passed-only',
    // Only a test that fails waits this long; one on a busy machine may need most of it.
    testTimeout: 30_000,
    expect: { poll: { timeout: 25_000 } },
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{site,plugins,standin,build}/**/*.test.ts'],
          environment: 'jsdom',
          setupFiles: ['./tests/support/endTimers.ts', './tests/support/patience.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'flows',
          include: ['tests/**/*.flow.ts'],
          environment: 'node',
          globalSetup: './tests/support/serve.ts',
          testTimeout: 120_000,
          hookTimeout: 120_000,
          // Each has a browser, and the stand-in needs a core too.
          maxWorkers: Math.max(2, availableParallelism() - 2),
          // Where both are asked for, the unit tests come first.
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});
