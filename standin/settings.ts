import { existsSync, readFileSync } from 'node:fs';

/** What the app was given for its services: they know it by the same keys. */
export const settings = Object.fromEntries(
  ['.env', '.env.local']
    .filter((file) => existsSync(file))
    .flatMap((file) =>
      [...readFileSync(file, 'utf8').matchAll(/^(\w+)=(.*)$/gm)].map(([, name, value]) => [name, value]),
    ),
) as Record<string, string>;
