import { awaitScript } from 'site/core/utils/loader/awaitScript';

/** Comes before a sign-in, which would wait for this script without a sign and without an end. */
export const readyToSignIn = () => awaitScript(import('./platformSession'));
