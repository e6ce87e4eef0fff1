import type { Plugin } from 'vite';

/** A module that this many screens need is worth having before any of them is opened. */
const MANY_SCREENS = 6;

const isForPlayers = (id: string) => !/\/site\/(packages\/debug|core\/debugManager)\//.test(id);

/**
 * Cuts the app into the start, one script that most screens share, and the screens' own. Left to itself the bundler makes
 * dozens of the second, and a phone takes longer to fetch them than to run them.
 */
export function chunks(): Plugin {
  return {
    name: 'chunks',
    apply: (given, { command }) => command === 'build' && !given.build?.rolldownOptions?.input,
    config: () => ({
      build: {
        rolldownOptions: {
          output: {
            codeSplitting: {
              groups: [
                { name: 'start', tags: ['$initial'] },
                { name: 'shared', minShareCount: MANY_SCREENS, test: isForPlayers },
              ],
            },
          },
        },
      },
    }),
  };
}
