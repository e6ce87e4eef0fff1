import { preview } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  export interface ProvidedContext {
    address: string;
  }
}

/** Serves what was built, with the stand-in of the lottery's services, on a free port. */
export default async function serve(project: TestProject) {
  const server = await preview({
    build: { outDir: process.env.BUILD_DIR ?? 'dist' },
    preview: { port: 0, host: '127.0.0.1' },
  });
  const { port } = server.httpServer.address() as { port: number };
  project.provide('address', `http://127.0.0.1:${port}`);
  return () => server.close();
}
