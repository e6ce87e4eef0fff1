// `npm test`: style, types, unit tests, the production build, and the browser flows on what was built.
// `npm test -- NAME`: the tests alone whose file fits the name, as the test runner understands it with its options.
import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import { findChromium, installPackages } from './setup.mjs';

installPackages();

const REPORT = 'node_modules/.test-report.json';
const counts = { passed: 0, failed: 0 };

const call = (command, args, stdio) =>
  spawnSync('npx', ['--no-install', command, ...args], { stdio, shell: process.platform === 'win32' });

function run(title, command, ...args) {
  console.log(`\n— ${title}`);
  return call(command, args, 'inherit').status === 0;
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

const build = () => run('Build', 'vite', 'build', '--logLevel', 'warn');

const chosen = process.argv.slice(2);
if (chosen.length) {
  const files = String(call('vitest', ['list', ...chosen, '--filesOnly'], ['ignore', 'pipe', 'inherit']).stdout);
  const hasFlow = files.includes('[flows]');
  if (hasFlow) process.env.CHROMIUM_PATH = findChromium();
  process.exit((!hasFlow || build()) && run('Tests', 'vitest', 'run', ...chosen) ? 0 : 1);
}

process.env.CHROMIUM_PATH = findChromium();
const steps = [
  () => run('Style', 'biome', 'check') && run('Unused code', 'knip'),
  () => run('Types', 'tsc'),
  () => runTests('Unit tests', 'unit'),
  build,
  () => runTests('Browser flows', 'flows'),
];
const succeeded = steps.every((step) => step());
console.log(`\n${counts.passed} passed, ${counts.failed} failed`);
process.exit(succeeded ? 0 : 1);
