/** Browsers tell it by their words alone, each by its own; the last are the bundler's, for a script's styles. */
const WORDS = /dynamically imported module|Importing a module script failed|Unable to preload CSS/;

/** Whether an `import()` failed because its files didn't arrive. */
export const isScriptFailure = (error: unknown) => error instanceof Error && WORDS.test(error.message);
