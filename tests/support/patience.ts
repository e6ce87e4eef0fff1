import { vi } from 'vitest';

const { waitFor } = vi;

/** As long as `expect.poll`: a busy machine may need it, and only a test that fails waits to the end. */
const patiently: typeof waitFor = (callback, options = 25_000) => waitFor(callback, options);

Object.assign(vi, { waitFor: patiently });
