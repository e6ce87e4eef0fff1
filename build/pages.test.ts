// @vitest-environment node
import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { build, type InlineConfig, preview } from 'vite';
import { expect, onTestFinished, test } from 'vitest';
import { localRun } from './localRun';
import { pages } from './pages';

/**
 * The policy lands between double quotes, so keywords in single quotes such as 'self' fit, while a
 * double quote in it would end the attribute early.
 */
const pageWith = (policy: string, body = '') =>
  `<!doctype html><head><meta http-equiv="Content-Security-Policy" content="${policy}"></head><body>${body}</body>`;

/**
 * Writes a throwaway project that is deleted when the test finishes. The given files are spread
 * after the default start page, so a test may replace that page but needn't supply one.
 */
async function projectOf(files: Record<string, string>): Promise<InlineConfig> {
  const root = await mkdtemp(join(tmpdir(), 'pages-'));
  onTestFinished(() => rm(root, { recursive: true }));
  for (const [path, text] of Object.entries({ 'index.html': pageWith("script-src 'self'"), ...files })) {
    await mkdir(dirname(join(root, path)), { recursive: true });
    await writeFile(join(root, path), text);
  }
  // The base './' makes built pages name their scripts relative to themselves, and the prefix
  // 'APP_' lets %APP_GAME_HOST% in a page be filled from '.env'.
  return { root, base: './', envPrefix: 'APP_', configFile: false, logLevel: 'silent', plugins: [pages(), localRun()] };
}

// The template has no policy and still the build passes, since names ending in 'Tmpl.html' aren't
// taken for pages.
test('a page in the folder of a feature is built and served there, with its own policy and script', async () => {
  const project = await projectOf({
    '.env': 'APP_GAME_HOST=https://games.example',
    'site/game/frame.html': pageWith('script-src %APP_GAME_HOST%', '<script type="module" src="./frame.ts"></script>'),
    'site/game/frame.ts': 'document.title = "in the frame" as string;',
    'site/game/TileTmpl.html': '<p>{{ it.name }}</p>',
  });
  await build(project);
  const server = await preview({ ...project, preview: { port: 0, host: '127.0.0.1' } });
  onTestFinished(() => server.close());
  // Port 0 lets the system choose a free port, so the address is known only once the server
  // listens.
  const address = new URL('site/game/frame.html', server.resolvedUrls!.local[0]);

  const page = await (await fetch(address)).text();
  expect(page).toContain('script-src https://games.example');
  const script = await fetch(new URL(page.match(/src="(.+?)"/)![1]!, address));
  expect(await script.text()).toContain('in the frame');
}, 30_000);

// The default start page has a policy, so the error is about the frame alone.
test('a page without a policy stops the build', async () => {
  const project = await projectOf({ 'site/game/frame.html': '<!doctype html><body></body>' });
  await expect(build(project)).rejects.toThrow(/content policy.*frame\.html/);
});
