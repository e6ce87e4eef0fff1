import { afterStart } from 'site/core/utils/afterStart';

/** For screens that must open without network: their modules load as soon as the first screen is there. */
export const loadAfterStart = (load: () => Promise<unknown>) =>
  afterStart.then(load).catch((error) => console.warn('[start] a screen for times without network is missing', error));
