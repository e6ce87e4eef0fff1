// What every command needs before it can start: the packages of the lock file and, for browser tests, Chromium.
// Only Node.js's own modules are used here, since nothing else may be installed yet.
import { execFileSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

// The bundler's settings are TypeScript, which Node.js 20 can't load by itself: the bundler does it, and needn't say so.
process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true';

const STAMP = 'node_modules/.lock-file-installed';

export function installPackages() {
  const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === wanted) return;
  console.log('Installing the packages of the lock file …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) process.exit(status ?? 1);
  writeFileSync(STAMP, wanted);
}

/** The shell without a window comes first: it does the same for a third less of the processor's time. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function findOnPath() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
}

/** The browser's path: the setting CHROMIUM_PATH, else the PATH, else a fresh install where this user may do that. */
export function findChromium() {
  const set = process.env.CHROMIUM_PATH;
  if (set) return set;
  const found = findOnPath();
  if (found) return found;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium for the browser tests …');
    const options = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    };
    execFileSync('apt-get', ['update', '-qq'], options);
    execFileSync('apt-get', ['install', '-y', '-qq', 'chromium-headless-shell'], options);
    const installed = findOnPath();
    if (installed) return installed;
  }
  console.error('The browser tests need Chromium: install it, or give its path in CHROMIUM_PATH.');
  process.exit(1);
}
