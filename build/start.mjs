// `npm start`: the app and the stand-in of the lottery's services behind one address.
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { installPackages } from './setup.mjs';

const HELP = `npm start -- [options]
  --port N              the port to listen on (default 5173)
  --host                answer other machines too, such as a phone in the same network
  --sales               online sales on: wagering and cart
  --all                 every feature on that can run in a browser
  --venue               as in a venue: guests pay by voucher, and carts go to a terminal
  --platform NAME       run as on a phone: Android or iOS
  --bypass-lock         start although another server runs in this folder`;

/**
 * Runs before anything is installed, so it may use Node.js's own modules only. HELP has to stand
 * above it, because a wrong option prints that text.
 */
const options = readOptions();

function readOptions() {
  try {
    const { values } = parseArgs({
      options: {
        port: { type: 'string', default: '5173' },
        host: { type: 'boolean' },
        sales: { type: 'boolean' },
        all: { type: 'boolean' },
        venue: { type: 'boolean' },
        platform: { type: 'string', default: '' },
        'bypass-lock': { type: 'boolean' },
        help: { type: 'boolean', short: 'h' },
      },
    });
    if (!/^\d+$/.test(values.port)) throw new Error(`'${values.port}' is no port`);
    if (!['', 'Android', 'iOS'].includes(values.platform)) throw new Error(`'${values.platform}' is no platform`);
    return values;
  } catch (error) {
    console.error(`${error.message}\n\n${HELP}`);
    process.exit(1);
  }
}

if (options.help) {
  console.log(HELP);
  process.exit(0);
}

installPackages();

const LOCK = 'node_modules/.server-running';
/**
 * Signal 0 reaches nobody: the call merely checks the process and throws when there is none with
 * that number.
 */
const isAlive = (pid) => {
  try {
    process.kill(pid, 0);
    return true;
  } catch {
    return false;
  }
};
if (!options['bypass-lock']) {
  // A missing lock gives 0 and one without a number gives NaN; both count as no owner. A lock left
  // by a process that has ended is overwritten below.
  const owner = existsSync(LOCK) ? Number(readFileSync(LOCK, 'utf8')) : 0;
  if (owner && isAlive(owner)) {
    console.error(`A server of this folder is running already (process ${owner}). Use it, or add --bypass-lock.`);
    process.exit(1);
  }
  writeFileSync(LOCK, String(process.pid));
  // Registered only by the server that wrote the lock, so one started with --bypass-lock leaves
  // the other's lock in place.
  process.on('exit', () => rmSync(LOCK, { force: true }));
}
// By default these signals end the process without its 'exit' handlers, and the lock would stay
// behind; process.exit runs them.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));

// The local run's plugin reads this setting as JSON. The first name in the list wins: --sales with
// --all gives 'all', and none of them gives 'shipped'.
process.env.LOCAL_RUN = JSON.stringify({
  features: ['venue', 'all', 'sales'].find((name) => options[name]) ?? 'shipped',
  platform: options.platform,
});
/**
 * Loaded only here, since an import at the top would be resolved before installPackages has run.
 */
const { createServer } = await import('vite');
const server = await createServer({ server: { port: Number(options.port), host: options.host } });
await server.listen();
server.printUrls();
console.log('  Sign in as sam@example.com with the password Lottery1');
if (options.venue) console.log('  or scan the voucher X-7204418800-000000KEY');
