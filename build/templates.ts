import { readFile } from 'node:fs/promises';
import { dirname, resolve } from 'node:path';
import _ from 'underscore';
import type { Plugin } from 'vite';
import { texts as firstTexts } from '../site/nls/firstTexts';

const MARKS = {
  variable: 'it',
  escape: /\{\{(?!\{)([\s\S]+?)\}\}/g,
  interpolate: /\{\{\{([\s\S]+?)\}\}\}/g,
  evaluate: /\{\[([\s\S]+?)\]\}/g,
};

// Without a suffix the bundler would take the resolved file for a page of its own.
const SUFFIX = '.compiled.js';

/** A view hands its template the table as it stands, so a template that reads more than the first texts brings the rest. */
const readsLaterTexts = (markup: string) =>
  [...markup.matchAll(/\btexts\b(?:\.(\w+))?/g)].some(([, key = '']) => !(key in firstTexts));

export function compileTemplate(source: string): string {
  const markup = source
    .replace(/<!--[\s\S]*?-->/g, '')
    .replace(/\s*\n\s*/g, '\n')
    .trim();
  const compiled = (_.template(markup, MARKS) as unknown as { source: string }).source;
  const laterTexts = readsLaterTexts(markup) ? "import 'site/nls/i18n';\n" : '';
  return `${laterTexts}import { escapeHtml } from 'site/nls/format';\nconst _ = { escape: escapeHtml };\nexport default ${compiled}`;
}

/** Turns `CartTmpl.html` into a function from data to markup, so that nothing is evaluated in the phone. */
export function templates(): Plugin {
  return {
    name: 'templates',
    enforce: 'pre',
    async resolveId(source, importer, options) {
      if (!source.endsWith('Tmpl.html') || !importer) return null;
      if ((options as { scan?: boolean }).scan) return { id: source, external: true };
      const path = source.startsWith('.')
        ? resolve(dirname(importer), source)
        : (await this.resolve(source, importer, { ...options, skipSelf: true }))?.id;
      return path ? path + SUFFIX : null;
    },
    async load(id) {
      if (!id.endsWith(`Tmpl.html${SUFFIX}`)) return null;
      const path = id.slice(0, -SUFFIX.length);
      this.addWatchFile(path);
      return compileTemplate(await readFile(path, 'utf8'));
    },
    handleHotUpdate({ file, server }) {
      if (!file.endsWith('Tmpl.html')) return;
      const compiled = server.moduleGraph.getModuleById(file + SUFFIX);
      return compiled ? [compiled] : [];
    },
  };
}
