import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, preview } from 'vite';

/** Builds the local run's page of widgets, which is no part of the app, and serves it. */
export async function serveWidgets() {
  const outDir = await mkdtemp(join(tmpdir(), 'widgets-'));
  const rolldownOptions = { input: 'standin/gallery/widgets.html' };
  await build({ logLevel: 'error', build: { outDir, rolldownOptions } });
  const server = await preview({ build: { outDir }, preview: { port: 0, host: '127.0.0.1' } });
  const { port } = server.httpServer.address() as { port: number };
  return {
    address: `http://127.0.0.1:${port}/standin/gallery/widgets.html`,
    async close() {
      await server.close();
      await rm(outDir, { recursive: true });
    },
  };
}
