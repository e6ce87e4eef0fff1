// `npm test`: style, types, unit tests, the production build, and the browser flows on what was built.
import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import { findChromium, installPackages } from './setup.mjs';

installPackages();
process.env.CHROMIUM_PATH = findChromium();

const REPORT = 'node_modules/.test-report.json';
const counts = { passed: 0, failed: 0 };

function run(title, command, ...args) {
  console.log(`\n— ${title}`);
  const { status } = spawnSync('npx', ['--no-install', command, ...args], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  return status === 0;
}

function runTests(title, project) {
  rmSync(REPORT, { force: true });
  const passed = run(
    title,
    'vitest',
    'run',
    '--project',
    project,
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${REPORT}`,
  );
  const report = JSON.parse(readFileSync(REPORT, 'utf8'));
  counts.passed += report.numPassedTests;
  counts.failed += report.numFailedTests;
  return passed;
}

const steps = [
  () => run('Style', 'biome', 'check') && run('Unused code', 'knip'),
  () => run('Types', 'tsc'),
  () => runTests('Unit tests', 'unit'),
  () => run('Build', 'vite', 'build', '--logLevel', 'warn'),
  () => runTests('Browser flows', 'flows'),
];
const succeeded = steps.every((step) => step());
console.log(`\n${counts.passed} passed, ${counts.failed} failed`);
process.exit(succeeded ? 0 : 1);
