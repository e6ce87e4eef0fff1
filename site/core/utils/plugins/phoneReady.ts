const LONGEST_WAIT = 5000;

/** Settled once the phone's shell has its plug-ins in place; at once in a browser. */
export const phoneReady = new Promise<void>((resolve) => {
  if (!window.platform) return resolve();
  document.addEventListener('deviceready', () => resolve(), { once: true });
  setTimeout(resolve, LONGEST_WAIT);
});
