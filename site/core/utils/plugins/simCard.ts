import { phonePlugin } from './phone';

/** What iOS names as the network of a phone without a card. */
const NO_NETWORK = '65535';

/** Whether an iOS device can place calls; one that doesn't say counts as one that can't. */
export function hasSimCard(): Promise<boolean> {
  return new Promise((resolve) => {
    const sim = phonePlugin('sim');
    if (!sim) return resolve(false);
    sim.getSimInfo(
      ({ mnc }) => resolve(!['', NO_NETWORK].includes(String(mnc ?? ''))),
      (error) => {
        console.warn('[simCard] Unable to load iOS SIM card info', error);
        resolve(false);
      },
    );
  });
}
