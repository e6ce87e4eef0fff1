import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const FOLDER = 'site/packages/cms/mock/en/1.0.0';

/** Puts the content documents that travel with the app into the build, at the address under which the app reads them. */
export function shippedDocuments(): Plugin {
  return {
    name: 'shipped-documents',
    apply: 'build',
    async generateBundle() {
      const entries = await readdir(FOLDER, { recursive: true, withFileTypes: true }).catch(() => []);
      for (const entry of entries) {
        if (!entry.isFile()) continue;
        const path = join(entry.parentPath, entry.name);
        const text = await readFile(path, 'utf8');
        const source = path.endsWith('.json') ? JSON.stringify(JSON.parse(text)) : text;
        this.emitFile({ type: 'asset', fileName: path, source });
      }
    },
  };
}
