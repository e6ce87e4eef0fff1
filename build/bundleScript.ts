import { resolve } from 'node:path';
import { build, type Rollup } from 'vite';

/** The oldest web views in which the app runs. Class fields as their iOS lacks them are written in another way. */
export const target = ['chrome108', 'ios16'];

/** A module with all that it imports, as one classic script for the browser. */
export async function bundleScript(entry: string): Promise<string> {
  const [bundle] = (await build({
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    resolve: { alias: [{ find: /^(site|standin)\//, replacement: `${resolve()}/$1/` }] },
    build: { target, write: false, minify: false, lib: { entry, formats: ['iife'], name: 'standIn' } },
  })) as Rollup.RollupOutput[];
  return bundle?.output[0].code ?? '';
}
